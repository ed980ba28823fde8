// Hermes lacks Intl.PluralRules, which i18next needs to choose plural forms.
import 'intl-pluralrules';
