/** Maps characters that stripping accents can't convert. Cyrillic follows the Bulgarian rules. */
const LATIN_BY_LETTER = new Map(
  [
    'ß ss æ ae œ oe ø o đ d ð d þ th ł l ħ h ı i ŋ n',
    'а a б b в v г g д d е e ж zh з z и i й y к k л l м m н n о o п p р r с s т t у u ф f х h',
    'ц ts ч ch ш sh щ sht ъ a ь y ю yu я ya ы y э e є ye і i ґ g ђ dj ј j љ lj њ nj ћ c џ dz ѕ dz',
    'α a β v γ g δ d ε e ζ z η i θ th ι i κ k λ l μ m ν n ξ x ο o π p ρ r σ s ς s τ t υ y φ f',
    'χ ch ψ ps ω o',
    "’ ' ‘ ' – - — -",
  ].flatMap((line) => {
    const words = line.split(' ');
    return words.flatMap((letter, index) =>
      index % 2 === 0 ? [[letter, words[index + 1] ?? ''] as const] : [],
    );
  }),
);

const ACCENTS = /[\u0300-\u036f]/g;

/** Writes accented, Cyrillic and Greek letters in plain Latin ones; other characters stay. */
export function transliterate(text: string): string {
  return text.normalize('NFC').replace(/[^\x00-\x7f]/gu, toLatin);
}

function toLatin(character: string): string {
  const letter = character.toLowerCase();
  const plain = character.normalize('NFD').replace(ACCENTS, '');
  const latin = LATIN_BY_LETTER.get(letter) ?? LATIN_BY_LETTER.get(plain.toLowerCase());
  if (latin === undefined) return plain;
  return letter === character ? latin : latin.charAt(0).toUpperCase() + latin.slice(1);
}
