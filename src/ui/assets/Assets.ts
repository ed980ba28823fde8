import type { ImageSourcePropType } from 'react-native';

import { CheckSvg } from '#/ui/assets/CheckSvg';
import { Undo } from '#/ui/assets/Undo';
import { X } from '#/ui/assets/X';
import { PhoneReceipt } from '#/ui/illustrations/PhoneReceipt';
import { PinOnMap } from '#/ui/illustrations/PinOnMap';

/** The app's images by name. Listing one is cheap, because it loads only when first shown. */
export const Assets = {
  Cards: {
    ...pictures({
      VisaVirtual: require('../../../assets/cards/visa_virtual.png'),
      VisaTeam: require('../../../assets/cards/visa_team.png'),
      VisaPhysical: require('../../../assets/cards/visa_physical.png'),
      VisaMetal: require('../../../assets/cards/visa_physical.png'),
      NoCards: require('../../../assets/cards/no-cards.png'),
    }),
    ActivateCard: pictures({
      Mastercard: require('../../../assets/cards/activate-card-mastercard.png'),
      Visa: require('../../../assets/cards/activate-card-visa.png'),
      Wirecard: require('../../../assets/cards/activate-card-wirecard.png'),
    }),
    Card: pictures({
      AmexBackground: require('../../../assets/cards/amex-background.png'),
      VisaBackgroundPhysical: require('../../../assets/cards/visa-background-physical.png'),
      VisaBackgroundTeam: require('../../../assets/cards/visa-background-team.png'),
      VisaBackgroundVirtual: require('../../../assets/cards/visa-background-virtual.png'),
      VisaBackgroundMetal: require('../../../assets/cards/visa-metal-background-physical.png'),
      VisaLogo: require('../../../assets/cards/visa-commercial-logo.png'),
      VisaBusinessLogo: require('../../../assets/cards/visa-business-logo.png'),
      VisaPlatinumLogo: require('../../../assets/cards/visa-platinum-logo.png'),
      VisaBusinessMetalLogo: require('../../../assets/cards/visa-business-logo.png'),
      VisaMetalLogo: require('../../../assets/cards/visa-commercial-logo.png'),
      VisaPlatinumMetalLogo: require('../../../assets/cards/visa-platinum-logo.png'),
      CorvaneLogo: require('../../../assets/cards/logo-white.png'),
      CorvaneMetalLogo: require('../../../assets/cards/logo-white.png'),
      CorvaneBackgroundLogo: require('../../../assets/cards/corvane-background-logo.png'),
      Contactless: require('../../../assets/contactless_ind_rev.png'),
      ContactlessSized: require('../../../assets/cards/contactless.png'),
      Virtual: require('../../../assets/cards/virtual.png'),
      MastercardLogo: require('../../../assets/cards/mastercard-logo.png'),
      MastercardBackgroundPhysical: require('../../../assets/cards/mastercard-background-physical.png'),
      MastercardBackgroundTeam: require('../../../assets/cards/mastercard-background-team.png'),
      MastercardBackgroundVirtual: require('../../../assets/cards/mastercard-background-virtual.png'),
    }),
  },
  Icons: {
    ...pictures({
      AddToWallet: require('../../../assets/icons/add-to-wallet.png'),
      AtmRequest: require('../../../assets/icons/atm-request.png'),
      Briefcase: require('../../../assets/icons/briefcase.png'),
      User: require('../../../assets/icons/user.png'),
      Car: require('../../../assets/icons/car.png'),
      Crosshair: require('../../../assets/icons/crosshair.png'),
      DemoAccountRibbon: require('../../../assets/icons/demo-account-ribbon.png'),
      Edit: require('../../../assets/icons/edit.png'),
      Card: require('../../../assets/icons/card.png'),
      Eye: require('../../../assets/icons/eye.png'),
      Freeze: require('../../../assets/icons/freeze.png'),
      Keypad: require('../../../assets/icons/keypad.png'),
      Request: require('../../../assets/icons/request.png'),
      NoProof: require('../../../assets/icons/no_proof.png'),
      HasProof: require('../../../assets/icons/has_proof.png'),
      ExpenseDeclined: require('../../../assets/icons/expense-declined.png'),
      Archived: require('../../../assets/icons/archived.png'),
      ReceiptsEmailPaid: require('../../../assets/icons/receipts-mailbox-email-paid.png'),
      ReceiptsEmailUnpaid: require('../../../assets/icons/receipts-mailbox-email-unpaid.png'),
      ReceiptsArrowPaid: require('../../../assets/icons/receipts-mailbox-arrow-paid.png'),
      ReceiptsArrowUnpaid: require('../../../assets/icons/receipts-mailbox-arrow-unpaid.png'),
      MoneyBag: require('../../../assets/icons/money_bag.png'),
      NextChain: require('../../../assets/icons/next-chain-request.png'),
      Check: require('../../../assets/icons/check.png'),
      CheckCircle: require('../../../assets/icons/check_circle.png'),
      CheckCircleEmpty: require('../../../assets/icons/check_circle_empty.png'),
      Delete: require('../../../assets/icons/delete.png'),
      Google: require('../../../assets/icons/google-icon.png'),
      EmailError: require('../../../assets/icons/email-error.png'),
      Plus: require('../../../assets/icons/plus.png'),
      Companies: require('../../../assets/icons/companies.png'),
      Marker: require('../../../assets/icons/marker-pinlet-1x.png'),
      MarkerBig: require('../../../assets/icons/marker-pinlet-3x.png'),
      Location: require('../../../assets/icons/current-location.png'),
      Link: require('../../../assets/icons/link.png'),
      PickOnMap: require('../../../assets/icons/pick-on-map.png'),
      PickOnMapLarge: require('../../../assets/icons/3x-pick-on-map.png'),
      Ellipse: require('../../../assets/icons/ellipse.png'),
      TripleDots: require('../../../assets/icons/triple_dots_horizontal.png'),
      SingleDot: require('../../../assets/icons/single_dot.png'),
      Subscription: require('../../../assets/icons/subscription.png'),
      PdfFilePreview: require('../../../assets/icons/pdf-file-preview.png'),
      InvalidFileTypes: require('../../../assets/expenses/document-type-not-supported.png'),
    }),
    CheckSvg,
    Undo,
    X,
    // These are indexed by a stop's position in the route. The first marker has no number.
    Pinlets: pictureList([
      require('../../../assets/icons/pinlet_marker_with_number.png'),
      require('../../../assets/icons/pinlet_marker_with_number-1.png'),
      require('../../../assets/icons/pinlet_marker_with_number-2.png'),
      require('../../../assets/icons/pinlet_marker_with_number-3.png'),
      require('../../../assets/icons/pinlet_marker_with_number-4.png'),
      require('../../../assets/icons/pinlet_marker_with_number-5.png'),
      require('../../../assets/icons/pinlet_marker_with_number-6.png'),
      require('../../../assets/icons/pinlet_marker_with_number-7.png'),
      require('../../../assets/icons/pinlet_marker_with_number-8.png'),
      require('../../../assets/icons/pinlet_marker_with_number-9.png'),
    ]),
    PinletsBig: pictureList([
      require('../../../assets/icons/pinlet_marker_3x.png'),
      require('../../../assets/icons/1_pinlet_marker_3x.png'),
      require('../../../assets/icons/2_pinlet_marker_3x.png'),
      require('../../../assets/icons/3_pinlet_marker_3x.png'),
      require('../../../assets/icons/4_pinlet_marker_3x.png'),
      require('../../../assets/icons/5_pinlet_marker_3x.png'),
      require('../../../assets/icons/6_pinlet_marker_3x.png'),
      require('../../../assets/icons/7_pinlet_marker_3x.png'),
      require('../../../assets/icons/8_pinlet_marker_3x.png'),
      require('../../../assets/icons/9_pinlet_marker_3x.png'),
    ]),
  },
  Backgrounds: pictures({
    CurvedHeader: require('../../../assets/curved_header_background.png'),
    LoginBackground: require('../../../assets/login-background-visa.png'),
  }),
  Subscriptions: pictures({
    SubscriptionFlag: require('../../../assets/subscriptions/subscription-flag.png'),
    SubscriptionFlagWhite: require('../../../assets/subscriptions/subscription-flag-white.png'),
  }),
  Illustrations: { PinOnMap, PhoneReceipt },
  ...pictures({
    ApplePayMark: require('../../../assets/apple_pay_mark.png'),
    UniversalContactlessCardSymbol: require('../../../assets/universal_contactless_card_symbol.png'),
  }),
} as const;

// `require` returns `any`, so these helpers give the images a proper type.
function pictures<Name extends string>(group: Record<Name, ImageSourcePropType>) {
  return group;
}

function pictureList(list: ImageSourcePropType[]): readonly ImageSourcePropType[] {
  return list;
}
