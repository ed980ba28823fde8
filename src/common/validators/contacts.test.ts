import { performance } from 'node:perf_hooks';

import { validateEmail } from '#/common/validators/email';
import { validatePhoneNumber } from '#/common/validators/phone';
import { createSwiftValidator } from '#/common/validators/swift';
import { validateWebsite } from '#/common/validators/website';

describe('validateEmail', () => {
  it.each([
    'ann@example.de',
    'ann.o-neil+tag@mail.example.com',
    'дора@example.bg',
    '"ann b"@example.com',
    '"a@b"c"@example.com',
    'ann@[300.1.22.999]',
    'ann@-a-.com',
  ])('accepts %s', (text) => expect(validateEmail(text)).toBe(true));

  it.each([
    '',
    'ann',
    '@example.com',
    'ann@example',
    'ann@example.c',
    'ann@example.c0m',
    'ann@exämple.com',
    'ann@exam ple.com',
    'ann@.com',
    'ann@[1.2.3]',
    'ann..b@example.com',
    '.ann@example.com',
    'ann.@example.com',
    'ann b@example.com',
    'ann@b@example.com',
    'ann."b c"@example.com',
    '""@example.com',
    '"a\nb"@example.com',
    ' ann@example.com',
    'ann@example.com\n',
  ])('refuses %j', (text) => expect(validateEmail(text)).toBe(false));
});

describe('validateWebsite', () => {
  it.each([
    'example.com',
    'www.example.co.uk',
    'Example.COM',
    'http://example.de',
    'https://my_shop.example.io/',
    'example.com/a-b/c d?x=1&y=%20#top',
    '.com',
  ])('accepts %s', (text) => expect(validateWebsite(text)).toBe(true));

  it.each([
    undefined,
    '',
    'example',
    'example.info',
    'example.c0m',
    'HTTP://example.com',
    'ftp://example.com',
    'example.com:8080',
    'ann@example.com',
    'example.com?x=1',
    'example.com/<script>',
    ' example.com',
  ])('refuses %j', (text) => expect(validateWebsite(text)).toBe(false));
});

// A check that backtracks would take 64 times as long for a text of eight times the length.
it.each(['a', '.a', 'a.', '.', '-', '"@', 'a@', '@a.a', '/', 'http://'])(
  'judges many times %j in linear time',
  (part) => {
    const judge = (text: string) => {
      for (const input of [text, `"${text}`, `a@${text}`, `a.com/${text}`, `${text}@a.com!`]) {
        validateEmail(input);
        validateWebsite(`${input}!`);
      }
    };
    const [short, long] = [part.repeat(1000), part.repeat(8000)];
    const ratio = ratioOfTimes(
      () => judge(long),
      () => judge(short),
    );
    expect(ratio).toBeLessThan(24);
  },
);

/**
 * Compares the fastest of twenty runs of each, because a busy machine slows some of them down. They take
 * turns, because the engine also has slower spells, which would otherwise befall only one of them.
 */
function ratioOfTimes(run: () => void, other: () => void) {
  const rounds = Array.from({ length: 20 }, () => [timeOf(run), timeOf(other)] as const);
  return Math.min(...rounds.map(([time]) => time)) / Math.min(...rounds.map(([, time]) => time));
}

function timeOf(run: () => void) {
  const start = performance.now();
  run();
  return performance.now() - start;
}

it.each([
  ['+44 20 7946 0958', true],
  ['+359 2 930 1111', true],
  ['+1 (212) 736-5000', true],
  ['020 7946 0958', false],
  ['+44 20 7946', false],
  ['+999 123 456', false],
  ['', false],
  ['phone', false],
])('validatePhoneNumber(%j) is %s', (text, expected) => {
  expect(validatePhoneNumber(text)).toBe(expected);
});

describe('SwiftValidator', () => {
  const swift = createSwiftValidator();

  it.each([
    ['DEUTDEFF', 'DEUTDEFF', true],
    ['DEUTDEFF500', 'DEUTDEFF500', true],
    ['deutdeff', 'DEUTDEFF', false],
    ['DEUT DE FF', 'DEUTDEFF', false],
    ['DEUT DEFF 500', 'DEUTDEFF', false],
    ['BIC: UNCRBGSF', 'UNCRBGSF', false],
    ['Bank code DEUTDEFF', 'BANKCODE', false],
    ['NCBVXKPR', 'NCBVXKPR', true],
  ])('finds the code in %j', (text, code, originalIsValid) => {
    expect(swift.validate(text)).toEqual({
      original: text,
      originalIsValid,
      transformed: code,
      transformedIsValid: true,
    });
  });

  it.each(['', 'DEUTDEFF50', 'DEU1DEFF', 'DEUTZZFF', 'DEUTANFF', 'DEUTDEFF_'])(
    'finds none in %j',
    (text) => {
      expect(swift.validate(text)).toMatchObject({
        transformed: undefined,
        transformedIsValid: false,
        originalIsValid: false,
      });
    },
  );
});
