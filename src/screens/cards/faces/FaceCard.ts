import type { GenericCard } from '#/contracts/cards/genericCard';

type Drawn = 'linkedCardProvider' | 'paymentProvider' | 'cardStyle' | 'currency' | 'name';

/** The fields of a card that its face needs. */
export type FaceCard = Pick<GenericCard, 'isPhysical'> & Partial<Pick<GenericCard, Drawn>>;
