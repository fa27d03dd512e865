/*
 * Finds the browser and checks for the Chinese font that the tests need, and installs what is
 * missing through apt.
 */
import { execFileSync, spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const BROWSERS = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];

/** Path of the browser for tests: the environment variable CHROMIUM, or the first one on PATH. */
export function findBrowser(): string | null {
  // The variable wins without a check that the file exists or can run.
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  // Names come before folders: `chromium` in the last folder of PATH beats `google-chrome` in the
  // first.
  for (const name of BROWSERS) {
    for (const folder of (process.env.PATH ?? '').split(delimiter)) {
      const file = join(folder, name);
      if (canRun(file)) return file;
    }
  }
  return null;
}

/** Installs the browser and font for tests if this system allows it. */
export function installSystemPackages(): void {
  const missing = [...(findBrowser() ? [] : ['chromium']), ...(hasChineseFont() ? [] : ['fonts-noto-cjk'])];
  // Windows has no `getuid`, so the call gives undefined there and nothing is installed.
  const mayInstall = process.getuid?.() === 0 && canRun('/usr/bin/apt-get');
  if (!missing.length || !mayInstall) return;
  console.log(`Installing ${missing.join(' and ')} …`);
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  execFileSync('apt-get', ['update', '-qq'], { stdio: ['ignore', 'ignore', 'inherit'], env });
  execFileSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...missing], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env,
  });
}

function hasChineseFont(): boolean {
  // Without `fc-list`, `spawnSync` doesn't throw but leaves no output, which counts as no font.
  const { stdout } = spawnSync('fc-list', [':lang=zh-cn', 'family'], { encoding: 'utf8' });
  return Boolean(stdout?.trim());
}

function canRun(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
