// How fast the app is, measured in a browser: prints its figures as JSON.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';

import { BROWSERS, ensureChromium } from './lib/chromium.mjs';
import { installPackages } from './lib/install.mjs';
import { run } from './lib/run.mjs';

const APP = '.cache/bench/app';
const EMPTY_APP = '.cache/bench/emptyApp';

installPackages();
const browser = ensureChromium(BROWSERS);

await expo('export', '--platform=web', `--output-dir=${APP}`);
mkdirSync(EMPTY_APP, { recursive: true });
await expo(
  'export:embed',
  '--platform=web',
  '--dev=false',
  '--minify=true',
  '--entry-file=bench/emptyApp.tsx',
  `--bundle-output=${EMPTY_APP}/app.js`,
  `--assets-dest=${EMPTY_APP}`,
);
const page = readFileSync(`${APP}/index.html`, 'utf8');
const script = '<script src="/app.js" defer></script></body>';
writeFileSync(
  `${EMPTY_APP}/index.html`,
  page.replace(/<script.*<\/script>/gs, '').replace('</body>', script),
);

process.exit(
  await run('npx', ['tsx', 'bench/measure.ts', APP, EMPTY_APP], {
    env: browser ? { CORVANE_CHROMIUM: browser } : {},
  }),
);

/** What it says belongs to the error output: the figures stand alone. */
async function expo(...args) {
  const code = await run('npx', ['expo', ...args], { stdio: ['ignore', 2, 2] });
  if (code !== 0) process.exit(code);
}
