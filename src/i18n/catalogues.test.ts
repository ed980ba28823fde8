import { catalogues, type LanguageCatalogue } from '#/i18n/catalogues';
import en from '#/i18n/en';

const PLURAL_FORM = /_(one|few|many|other)$/;
const formsOf = (language: string) =>
  ['cs', 'pl'].includes(language) ? ['one', 'few', 'many', 'other'] : ['one', 'other'];

function textsOf(catalogue: object, path: string): [key: string, text: unknown][] {
  return Object.entries(catalogue).flatMap(([name, node]) =>
    typeof node === 'object' && node
      ? textsOf(node, `${path}${name}.`)
      : [[`${path}${name}`, node] as [string, unknown]],
  );
}

const allTexts = (language: LanguageCatalogue) =>
  new Map(
    Object.entries(language).flatMap(([namespace, texts]) => textsOf(texts, `${namespace}:`)),
  );
const placeholdersAndTags = (text: unknown): string[] =>
  String(text).match(/(?<={{\s*)\w+|<\/?\d+>/g) ?? [];

const english = allTexts(en);
const englishOf = (key: string) =>
  english.get(key) ?? english.get(key.replace(PLURAL_FORM, '_other'));

test.each([
  ['en', async () => ({ default: en as LanguageCatalogue })] as const,
  ...Object.entries(catalogues),
])('the texts of "%s" are whole', async (language, load) => {
  const texts = allTexts((await load()).default);

  const empty = [...texts].filter(([, text]) => typeof text !== 'string' || !text.trim());
  expect(empty).toEqual([]);

  // A translation may omit English's placeholders and tags, but must not add any except "count".
  const misnamed = [...texts].filter(([key, text]) => {
    if (englishOf(key) === undefined) return false;
    const known = placeholdersAndTags(englishOf(key));
    return placeholdersAndTags(text).some((name) => name !== 'count' && !known.includes(name));
  });
  expect(misnamed).toEqual([]);

  const incompletePlurals = [...texts.keys()]
    .filter((key) => PLURAL_FORM.test(key))
    .flatMap((key) => formsOf(language).map((form) => key.replace(PLURAL_FORM, `_${form}`)))
    .filter((key) => !texts.has(key));
  expect(incompletePlurals).toEqual([]);
});
