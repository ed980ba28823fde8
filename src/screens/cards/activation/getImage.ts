import { Provider } from '#/contracts/payments/providers';
import { Assets } from '#/ui/assets/Assets';

const { Mastercard, Visa, Wirecard } = Assets.Cards.ActivateCard;

/** Returns the picture that shows where to find the digits on this provider's card. */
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
