import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync, statSync } from 'node:fs';

const MIN_NODE = [20, 19, 4];

/** Installs the packages of the lock file, unless just these are there. Runs before any package is. */
export function installPackages() {
  const version = process.versions.node.split('.').map(Number);
  const difference = MIN_NODE.map((part, index) => version[index] - part).find((it) => it !== 0);
  if (difference < 0) {
    console.error(`Node.js ${MIN_NODE.join('.')} or later is needed; this is ${process.version}.`);
    process.exit(1);
  }
  if (isInstalled()) return;
  console.log('Installing packages…');
  const { status } = spawnSync('npm', ['ci', '--loglevel=error'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) process.exit(status ?? 1);
}

/** npm notes what it has installed in a lock file of its own. Patches are put in right after it. */
function isInstalled() {
  const record = 'node_modules/.package-lock.json';
  try {
    const installedAt = statSync(record).mtimeMs;
    if (readdirSync('patches').some((it) => statSync(`patches/${it}`).mtimeMs > installedAt))
      return false;
    const installed = packagesOf(record);
    return Object.entries(packagesOf('package-lock.json')).every(
      ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
    );
  } catch {
    return false;
  }
}

function packagesOf(lockFile) {
  return JSON.parse(readFileSync(lockFile, 'utf8')).packages;
}
