import type { ComponentType } from 'react';

import { LinkedCardProvider } from '#/contracts/cards/linkedCards';
import { Provider } from '#/contracts/payments/providers';
import { AmexLinkedCard, AmexLinkedCardCover } from '#/screens/cards/faces/AmexLinkedCard';
import type { CoverProps } from '#/screens/cards/faces/CardCover';
import type { FaceCard } from '#/screens/cards/faces/FaceCard';
import { PayneticsCreditCard, PayneticsCreditCardCover } from '#/screens/cards/faces/Paynetics';
import {
  VisaCreditCard,
  VisaCreditCardCover,
  VisaPlatinumCreditCard,
  VisaPlatinumCreditCardCover,
} from '#/screens/cards/faces/Visa';
import { WirecardCreditCard, WirecardCreditCardCover } from '#/screens/cards/faces/Wirecard';

interface IssuerFaces {
  Face: ComponentType<{ card: FaceCard }>;
  Cover: ComponentType<CoverProps>;
}

const visa = { Face: VisaCreditCard, Cover: VisaCreditCardCover };
const visaPlatinum = { Face: VisaPlatinumCreditCard, Cover: VisaPlatinumCreditCardCover };

export const issuerFaces: { [issuer: string]: IssuerFaces | undefined } = {
  [Provider.Paynetics]: { Face: PayneticsCreditCard, Cover: PayneticsCreditCardCover },
  [Provider.Wirecard]: { Face: WirecardCreditCard, Cover: WirecardCreditCardCover },
  [Provider.Mor]: visa,
  [Provider.MarqetaCrb]: visa,
  [Provider.MarqetaPaynetics]: visaPlatinum,
  [Provider.MarqetaEmi]: visaPlatinum,
  [LinkedCardProvider.Amex]: { Face: AmexLinkedCard, Cover: AmexLinkedCardCover },
};
