// Hermes has no Intl.PluralRules, which choose the plural form of a text.
import 'intl-pluralrules';
