// The browser journeys against the exported app in dist/ (see build:web).
import { ensureChromium } from './lib/chromium.mjs';
import { run } from './lib/run.mjs';

const browser = ensureChromium();
process.exit(
  await run('npx', ['playwright', 'test', ...process.argv.slice(2)], {
    env: browser ? { CORVANE_CHROMIUM: browser } : {},
  }),
);
