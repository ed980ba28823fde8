import { Provider } from '#/contracts/payments/providers';
import { Assets } from '#/ui/assets/Assets';

const { Mastercard, Visa, Wirecard } = Assets.Cards.ActivateCard;

/** What the card looks like that the user searches for the digits. */
export function getImage(provider: string) {
  switch (provider) {
    case Provider.Paynetics:
      return Mastercard;
    case Provider.Wirecard:
      return Wirecard;
    default:
      return Visa;
  }
}
