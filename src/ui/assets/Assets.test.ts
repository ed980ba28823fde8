import { readdirSync } from 'node:fs';

const files = readdirSync('assets', { recursive: true, encoding: 'utf8' });

test('every picture is there for all screens, which ask for their own resolution', () => {
  const pictures = files.filter((file) => /^(?!app\/)[^@]+\.png$/.test(file));
  const missing = pictures
    .flatMap((file) => ['@2x', '@3x'].map((scale) => file.replace('.png', `${scale}.png`)))
    .filter((file) => !files.includes(file));
  expect(pictures).not.toEqual([]);
  expect(missing).toEqual([]);
});
