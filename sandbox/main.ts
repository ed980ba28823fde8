import { parseArgs } from 'node:util';

import { proxiedPage, staticPage } from './http/page';
import { createSandbox } from './Sandbox';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '0' },
    host: { type: 'string' },
    static: { type: 'string' },
    proxy: { type: 'string' },
  },
});

async function main() {
  const page = values.static
    ? staticPage(values.static)
    : values.proxy
      ? proxiedPage(values.proxy)
      : undefined;
  const { url } = await createSandbox({ port: Number(values.port), host: values.host, page });
  console.log(JSON.stringify({ url }));
}

main().catch((error: Error) => {
  console.error(`The sandbox didn't start: ${error.message}`);
  process.exit(1);
});
