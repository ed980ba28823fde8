import { readdirSync, readFileSync } from 'node:fs';
import { stripVTControlCharacters } from 'node:util';

const FIRST_LINES = 15;

/**
 * What a step has noted of its tests in files that begin with its name: how many passed, and which had
 * trouble. A step without notes counts as one test.
 */
export function resultsOf(step, folder, ok) {
  const notes = readdirSync(folder)
    .filter((name) => name.startsWith(`${step}.`))
    .map((name) => readResults(`${folder}/${name}`))
    .filter(Boolean);
  const passed = notes.reduce((sum, it) => sum + it.passed, 0);
  const failed = notes.flatMap((it) => it.failed);
  return {
    passed: notes.length ? passed : Number(ok),
    // It may also fail outside its tests.
    failed: ok || failed.length ? failed : [{ name: step }],
    flaky: notes.flatMap((it) => it.flaky ?? []),
  };
}

/** For the end of the log, which is all that some people see of it. */
export function describe({ name, reason = '' }) {
  const lines = stripVTControlCharacters(reason).trim().split('\n').slice(0, FIRST_LINES);
  return [name, ...lines].join('\n    ').trimEnd();
}

function readResults(file) {
  try {
    const results = JSON.parse(readFileSync(file, 'utf8'));
    if (results.stats) return ofJourneys(results);
    return results.testResults ? ofLogic(results) : results;
  } catch {
    return undefined;
  }
}

function ofJourneys({ stats, suites }) {
  const specs = suites.flatMap(specsIn);
  const having = (status) =>
    specs
      .filter(({ tests }) => tests.some((it) => it.status === status))
      .map(({ file, title, tests }) => ({
        name: `${file} › ${title}`,
        reason: tests.flatMap((it) => it.results).find((it) => it.error)?.error.message,
      }));
  return {
    passed: stats.expected + stats.flaky,
    failed: having('unexpected'),
    flaky: having('flaky'),
  };
}

const specsIn = ({ specs = [], suites = [] }) => [...specs, ...suites.flatMap(specsIn)];

function ofLogic({ numPassedTests, testResults }) {
  const failed = testResults.flatMap(({ name, status, message, assertionResults }) => {
    const tests = assertionResults.filter((it) => it.status === 'failed');
    return tests.length || status !== 'failed'
      ? tests.map((it) => ({ name: it.fullName, reason: it.failureMessages[0] }))
      : [{ name, reason: message }];
  });
  return { passed: numPassedTests, failed };
}
