import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

const STAMP = 'node_modules/.corvane-installed';
const MIN_NODE = [20, 19, 4];

/** Installs the packages of the lock file, unless just these are there. Runs before any package is. */
export function installPackages() {
  const version = process.versions.node.split('.').map(Number);
  const difference = MIN_NODE.map((part, index) => version[index] - part).find((it) => it !== 0);
  if (difference < 0) {
    console.error(`Node.js ${MIN_NODE.join('.')} or later is needed; this is ${process.version}.`);
    process.exit(1);
  }
  const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === wanted) return;
  console.log('Installing packages…');
  const { status } = spawnSync('npm', ['ci', '--loglevel=error'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) process.exit(status ?? 1);
  writeFileSync(STAMP, wanted);
}
