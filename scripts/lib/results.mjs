import { readFileSync } from 'node:fs';
import { stripVTControlCharacters } from 'node:util';

const FIRST_LINES = 15;

/**
 * What a step has noted of its tests: how many passed, and which had trouble. A step without notes counts
 * as one test.
 */
export function resultsOf(step, file, ok) {
  const { passed, failed, flaky } = readResults(file) ?? { passed: ok ? 1 : 0 };
  // It may also fail outside its tests.
  return { passed, failed: ok || failed?.length ? (failed ?? []) : [{ name: step }], flaky };
}

/** For the end of the log, which is all that some people see of it. */
export function describe({ name, reason = '' }) {
  const lines = stripVTControlCharacters(reason).trim().split('\n').slice(0, FIRST_LINES);
  return [name, ...lines].join('\n    ').trimEnd();
}

function readResults(file) {
  try {
    const results = JSON.parse(readFileSync(file, 'utf8'));
    return results.stats ? ofJourneys(results) : ofLogic(results);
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
