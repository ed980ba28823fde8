import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';

/** The shell has no window to draw, which takes half the time. */
const SHELL = 'chromium-headless-shell';
const NAMES = [SHELL, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function onPath() {
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => path.join(folder, name))).find(existsSync);
}

/**
 * The browser for the journeys: the one of CORVANE_CHROMIUM, or of the PATH; else it gets installed.
 * Without an answer the test tool takes its own.
 */
export function ensureChromium() {
  const found = process.env.CORVANE_CHROMIUM || onPath();
  if (found) return found;
  console.log('Installing a browser for the journeys…');
  if (existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    spawnSync('apt-get', ['update', '-qq'], { stdio: 'inherit', env });
    spawnSync('apt-get', ['install', '-y', '-qq', SHELL], {
      stdio: ['ignore', 'ignore', 'inherit'],
      env,
    });
    if (onPath()) return onPath();
  }
  const { status } = spawnSync('npx', ['playwright', 'install', 'chromium'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) throw new Error('No browser: name one in CORVANE_CHROMIUM.');
  return undefined;
}
