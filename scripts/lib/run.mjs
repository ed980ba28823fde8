import { spawn } from 'node:child_process';

const groups = new Set();
const isWindows = process.platform === 'win32';

/** Runs a command of the project in a process group of its own, so that nothing of it outlives us. */
export function start(command, args, { env, ...options } = {}) {
  const child = spawn(command, args, {
    stdio: 'inherit',
    detached: !isWindows,
    shell: isWindows,
    env: { ...process.env, EXPO_NO_TELEMETRY: '1', ...env },
    ...options,
  });
  groups.add(child.pid);
  return child;
}

export function run(command, args, options) {
  return new Promise((resolve) => {
    const child = start(command, args, options);
    const end = (code) => {
      stop(child.pid);
      resolve(code ?? 1);
    };
    child.on('exit', end);
    child.on('error', () => end(1));
  });
}

function stop(pid) {
  groups.delete(pid);
  try {
    process.kill(isWindows ? pid : -pid, 'SIGTERM');
  } catch {
    // It has ended by itself.
  }
}

export function stopAll() {
  for (const pid of groups) stop(pid);
}

process.on('exit', stopAll);
for (const [signal, code] of [
  ['SIGINT', 130],
  ['SIGTERM', 143],
]) {
  process.on(signal, () => process.exit(code));
}
