import { StyleSheet } from 'react-native';

import { cardHeight, cardWidth, itemWidth, measures } from '#/screens/cards/cardGeometry';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

const { radius, fontSize, slidePadding, numberTop, numberTopBelowBrand, numberBottom } = measures;
const cardSize = { width: cardWidth, height: cardHeight };
const overFace = { position: 'absolute', top: 0, left: 0, ...cardSize } as const;
const faceFont = { color: colors.white, fontFamily: 'CourierPrime-Bold' };
const belowBrand = { marginTop: numberTopBelowBrand, marginBottom: numberBottom };
const coverBelowBrand = { marginTop: numberTopBelowBrand - 49, marginBottom: numberBottom };

/** The Cards tab and its carousel. */
export const CardStyles = StyleSheet.create({
  /** The drop shadow around a card. */
  lifted: { borderRadius: radius, boxShadow: '0px 8px 18px rgba(0, 0, 0, 0.28)' },
  cardScreen: { flex: 1, backgroundColor: colors.white },
  carousel: { paddingTop: 20, paddingBottom: 12, alignItems: 'center' },
  cardListViewItem: { width: itemWidth, paddingHorizontal: slidePadding },
  dots: { flexDirection: 'row', gap: 8, marginTop: 12 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.light_neutral_3 },
  currentDot: { position: 'absolute', left: 0, backgroundColor: colors.dark_neutral_5 },
  progress: { flexDirection: 'row', justifyContent: 'center', gap: 10, paddingVertical: 24 },
  progressText: text(15, colors.dark_neutral_6, '600'),
});

/** Styles for a card's face, its loading cover and their rows. */
export const CreditCardStyles = StyleSheet.create({
  container: {
    ...cardSize,
    borderRadius: radius,
    backgroundColor: colors.dark_neutral_6,
    padding: radius,
  },
  webContainer: {
    ...cardSize,
    borderRadius: radius,
    backgroundColor: colors.dark_neutral_6,
    elevation: 5,
    overflow: 'hidden',
  },
  cover: { ...overFace, backgroundColor: colors.dark_neutral_6, zIndex: 10, elevation: 6 },
  coverContent: { ...cardSize, padding: radius, justifyContent: 'center' },
  wirecardCoverBackgroundImage: {
    height: cardHeight,
    width: measures.wirecardCoverWidth,
    borderTopLeftRadius: radius,
    borderBottomLeftRadius: radius,
  },
  visaCoverBackgroundImage: { ...cardSize, borderRadius: radius },
  amexCoverBackgroundImage: { ...cardSize, borderRadius: radius },
  coverMiddleSection: {
    marginTop: numberTop - 49,
    marginBottom: numberBottom,
    height: 69,
    alignItems: 'center',
    justifyContent: 'center',
  },
  coverMiddleSection_Wirecard: coverBelowBrand,
  coverMiddleSection_Amex: coverBelowBrand,
  error: { color: colors.white, fontSize: 13, lineHeight: 13 },
  loadingContainer: { ...StyleSheet.absoluteFill, overflow: 'hidden', zIndex: 11, elevation: 7 },
  virtualCard: { opacity: 0.8 },
  topSection: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingLeft: radius,
    paddingTop: radius / 2,
    paddingRight: radius / 2,
  },
  topSectionWirecard: { paddingLeft: 1.5 * radius, paddingTop: radius },
  middleSection: {
    marginTop: numberTop,
    marginBottom: numberBottom,
    paddingLeft: 1.5 * radius,
  },
  middleSection_Wirecard: belowBrand,
  middleSection_Amex: belowBrand,
  bottomSection: { flexDirection: 'row', paddingLeft: 1.5 * radius },
  bottomSection_Wirecard: { paddingRight: radius / 2 },
  bottomSection_Amex: { paddingRight: radius / 2 },
  detailsSection: { paddingRight: 2 * radius },
  smallText: { ...faceFont, fontSize: radius, lineHeight: radius + 4 },
  text: { ...faceFont, fontSize, lineHeight: fontSize + 4 },
  cardNumber: { letterSpacing: 2, fontWeight: 'bold' },
  flexFill: { flex: 1 },
});

export const CreditCardImageStyles = StyleSheet.create({
  brand: measures.brand,
  logo: measures.logo,
  logoPlatinum: measures.platinumLogo,
  contactless: { width: measures.contactless, height: measures.contactless },
});

/** The name that its holder gave the card, written over the face. */
export const CardNameStyles = StyleSheet.create({
  cover: { ...overFace, backgroundColor: 'transparent', zIndex: 10, elevation: 6 },
  text: {
    ...faceFont,
    marginTop: 4.5 * radius,
    paddingHorizontal: 2.5 * radius,
    fontWeight: '600',
    fontSize: 0.9 * fontSize,
    textTransform: 'uppercase',
  },
});

export const CardBalanceStyles = StyleSheet.create({
  panel: { paddingHorizontal: 20, paddingTop: 12, paddingBottom: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 32,
  },
  label: { ...text(15, colors.dark_neutral_3), flexShrink: 1 },
  value: { ...text(15, colors.dark_neutral_6, '500'), flexShrink: 0 },
  balanceLabel: text(15, colors.dark_neutral_3),
  balance: { ...text(22, colors.dark_neutral_6, '600'), flexShrink: 1 },
  danger: { color: colors.danger_5 },
  insufficientFunds: {
    backgroundColor: colors.danger_1,
    borderRadius: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    marginVertical: 12,
  },
  progressBar: { marginVertical: 12 },
  legend: { flexDirection: 'row', alignItems: 'center', gap: 10, flexShrink: 1 },
});

export const CardActionStyles = StyleSheet.create({
  list: {
    marginHorizontal: 16,
    marginTop: 12,
    marginBottom: 32,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: colors.light_neutral_1,
  },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: TOUCH_SIZE + 20,
    paddingHorizontal: 12,
    paddingVertical: 10,
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.white },
  iconHolder: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  disabledIcon: { opacity: 0.5 },
  texts: { flex: 1, gap: 2 },
  title: text(16, colors.dark_neutral_6, '600'),
  disabledTitle: { opacity: 0.7 },
  description: text(14, colors.dark_neutral_2),
});
