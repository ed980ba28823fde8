// Builds the app for phones as a release does: one bundle for each system, and the phones' own compiler
// must take it. `phones/` plays the addresses.
import { mkdirSync } from 'node:fs';

import { run } from './lib/run.mjs';

const FOLDER = '.cache/phones';
const COMPILERS = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' };
const compiler = `node_modules/hermes-compiler/hermesc/${COMPILERS[process.platform]}/hermesc`;

mkdirSync(FOLDER, { recursive: true });
const codes = await Promise.all(['android', 'ios'].map(build));
process.exit(codes.find((code) => code !== 0) ?? 0);

async function build(system) {
  const bundle = `${FOLDER}/${system}.js`;
  const code = await run(
    'npx',
    [
      'expo',
      'export:embed',
      `--platform=${system}`,
      '--dev=false',
      '--minify=false',
      '--entry-file=index.ts',
      `--bundle-output=${bundle}`,
    ],
    {
      env: {
        EXPO_PUBLIC_SANDBOX_ORIGIN: 'http://sandbox.test',
        EXPO_PUBLIC_SENTRY_DSN: 'https://key@reports.test/1',
      },
      stdio: ['ignore', 'ignore', 'inherit'],
    },
  );
  return code || run(compiler, ['-w', '-emit-binary', `-out=${FOLDER}/${system}.hbc`, bundle]);
}
