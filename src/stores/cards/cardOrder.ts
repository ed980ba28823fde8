import { partition } from '#/common/collections';
import type { GenericUserCard } from '#/contracts/records/cards';

export function physicalFirst<Card extends GenericUserCard>(cards: readonly Card[]): Card[] {
  const [physical, others] = partition(cards, ({ isPhysical }) => isPhysical);
  return [...physical, ...others];
}

export const latestFirst = (a: GenericUserCard, b: GenericUserCard) =>
  issueTimeOf(b) - issueTimeOf(a);

const issueTimeOf = ({ issuedOn }: GenericUserCard) => (issuedOn ? Number(new Date(issuedOn)) : 0);
