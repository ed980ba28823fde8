import i18n from '#/i18n/i18n';
import { cardTypeInSentence } from '#/screens/requests/cardTypeInSentence';

test.each([
  ['en', 'You issued a physical card'],
  ['es', 'Has emitido una tarjeta física'],
  ['pl', 'Wydano kartę fizyczną'],
])('the type of a card in a sentence in "%s"', async (language, sentence) => {
  const t = await i18n.changeLanguage(language);
  expect(t('requests:cardRequestIssued', { cardType: cardTypeInSentence(t, 'Physical') })).toBe(
    sentence,
  );
});
