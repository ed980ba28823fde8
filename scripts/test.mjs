// Everything that must hold, quickest first. `npm test -- types journeys` runs only those.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';

import { installPackages } from './lib/install.mjs';
import { run } from './lib/run.mjs';

const RESULTS = '.cache/test-results';

const steps = {
  format: () => run('npx', ['prettier', '--check', '--log-level=warn', '.']),
  lint: () => run('npx', ['eslint', '.']),
  types: () => run('npx', ['tsc', '--noEmit']),
  logic: () => run('npx', ['jest', '--json', `--outputFile=${RESULTS}/logic.json`]),
  journeys: async () =>
    (await run('npm', ['run', '--silent', 'build:web'])) ||
    run('npm', ['run', '--silent', 'test:journeys'], {
      env: { PLAYWRIGHT_JSON_OUTPUT_NAME: `${RESULTS}/journeys.json` },
    }),
  phones: async () =>
    (await run('npm', ['run', '--silent', 'bundle:android'])) ||
    (await run('npm', ['run', '--silent', 'bundle:ios'])) ||
    run('node', ['--test', '--test-reporter=spec', 'scripts/phones.test.mjs']),
};

/** What a step with tests of its own counted; any other step counts as one. */
function countsOf(step, ok) {
  try {
    const result = JSON.parse(readFileSync(`${RESULTS}/${step}.json`, 'utf8'));
    const [passed, failed] = result.stats
      ? [result.stats.expected + result.stats.flaky, result.stats.unexpected]
      : [result.numPassedTests, result.numFailedTests + result.numRuntimeErrorTestSuites];
    return [passed, ok ? 0 : Math.max(failed, 1)];
  } catch {
    return ok ? [1, 0] : [0, 1];
  }
}

installPackages();
rmSync(RESULTS, { recursive: true, force: true });
mkdirSync(RESULTS, { recursive: true });

const wanted = process.argv.slice(2);
const unknown = wanted.filter((name) => !(name in steps));
if (unknown.length) {
  console.error(`No such step: ${unknown.join(', ')}. There are ${Object.keys(steps).join(', ')}.`);
  process.exit(2);
}

const total = [0, 0];
for (const name of wanted.length ? wanted : Object.keys(steps)) {
  console.log(`\n── ${name}`);
  const ok = (await steps[name]()) === 0;
  const [passed, failed] = countsOf(name, ok);
  total[0] += passed;
  total[1] += failed;
  console.log(ok ? `${name}: fine` : `${name}: FAILED`);
}

console.log(`\n${total[0]} passed, ${total[1]} failed`);
process.exit(total[1] ? 1 : 0);
