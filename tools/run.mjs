// Runs every npm script. It is plain JavaScript without packages, so that it works in a new clone, and installs the
// packages.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
process.chdir(root);

// The versions that Vite supports, also given in `package.json`.
const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19) || major === 21 || (major === 22 && minor < 12)) {
  console.error(`Node.js 20.19, 22.12 or a later version is needed; this is ${process.version}.`);
  process.exit(1);
}

if (!isInstalled()) {
  console.log('Installing packages …');
  run('npm', ['ci', '--no-fund', '--no-audit', '--loglevel=error']);
}

const [command, ...rest] = process.argv.slice(2);
run(process.execPath, ['--import', 'tsx', join('tools', `${command}.ts`), ...rest]);

/**
 * Compares the installed packages with `package-lock.json`. Optional packages may be missing, since some are for
 * other systems.
 */
function isInstalled() {
  const there = join('node_modules', '.package-lock.json');
  if (!existsSync(there)) return false;
  const [wanted, found] = ['package-lock.json', there].map(
    (file) => JSON.parse(readFileSync(file, 'utf8')).packages,
  );
  return Object.keys(wanted).every(
    (path) => !path || wanted[path].optional || found[path]?.version === wanted[path].version,
  );
}

function run(program, args) {
  const { status, signal, error } = spawnSync(program, args, {
    stdio: 'inherit',
    shell: process.platform === 'win32' && program === 'npm',
  });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? (signal === 'SIGINT' ? 130 : 1));
}
