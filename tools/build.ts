import { readFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { build } from 'vite';
import { writeManifests } from './app/manifest.ts';
import { readDeployment, type Target, warnOfDevelopmentSettings } from './deployment.ts';
import { buildMiniGame } from './minigame/build.ts';
import { prepare } from './prepare.ts';

/**
 * Builds the page. `--target app` builds the phone app's files and update manifests, `--target minigame` the package
 * for a messaging platform and the zips that it downloads.
 */
const { target, binding } = parseArgs({
  options: { target: { type: 'string', default: 'page' }, binding: { type: 'string' } },
}).values;

const targets: Record<Target, () => Promise<void>> = {
  async page() {
    await build();
  },
  async app() {
    await build({ mode: 'app' });
    const { version } = JSON.parse(readFileSync('package.json', 'utf8'));
    writeManifests('build/app', version, readDeployment().appSettings.downloads);
  },
  async minigame() {
    await buildMiniGame(binding);
  },
};

if (!Object.hasOwn(targets, target))
  throw new Error(`there is no target "${target}", only ${Object.keys(targets).join(', ')}`);
await prepare();
await targets[target as Target]();
warnOfDevelopmentSettings(target as Target);
