/** A reporter for Node's own tests, which writes what `results.mjs` reads. */
export default async function* noteResults(events) {
  const results = { passed: 0, failed: [] };
  for await (const { type, data } of events) {
    if (type === 'test:pass') results.passed += 1;
    if (type === 'test:fail') {
      const { message } = data.details.error.cause ?? data.details.error;
      results.failed.push({ name: data.name, reason: message });
    }
  }
  yield JSON.stringify(results);
}
