import { readFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { build } from 'vite';
import { settings } from '../src/core/settings.ts';
import { writeManifests } from './app/manifest.ts';
import { buildMiniGame } from './minigame/build.ts';
import { prepare } from './prepare.ts';

/**
 * `--target app` makes what the phone's app carries, and finds its updates by; `--target minigame` the package for a
 * messaging platform, and the zips that it fetches. Without a target there comes the page.
 */
const { target } = parseArgs({ options: { target: { type: 'string', default: 'page' } } }).values;

const targets: Record<string, () => Promise<void>> = {
  async page() {
    await build();
  },
  async app() {
    await build({ mode: 'app' });
    const { version } = JSON.parse(readFileSync('package.json', 'utf8'));
    writeManifests('build/app', version, `${settings.downloads}/app/`);
  },
  minigame: buildMiniGame,
};

const make = targets[target];
if (!make) throw new Error(`there is no target "${target}", only ${Object.keys(targets).join(', ')}`);
await prepare();
await make();
