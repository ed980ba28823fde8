import type { GenericCard } from '#/contracts/cards/genericCard';

type Drawn = 'linkedCardProvider' | 'paymentProvider' | 'cardStyle' | 'currency' | 'name';

/** What a card's face shows of it. */
export type FaceCard = Pick<GenericCard, 'isPhysical'> & Partial<Pick<GenericCard, Drawn>>;
