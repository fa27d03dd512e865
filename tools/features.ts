import { readdirSync } from 'node:fs';
import { writeGenerated } from './generated.ts';

/** Controllers and answers say themselves what they are called: they only have to be brought in. */
function bringIn(target: string, folder: string, isFeature: RegExp): void {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((file) => file.replaceAll('\\', '/'))
    // Neither tests nor files of functions that nothing calls
    .filter((file) => isFeature.test(file) && !/(\.test|testing|-uncalled)\.ts$/.test(file))
    .sort();
  const from = '../'.repeat(target.split('/').length - 1);
  writeGenerated(target, files.map((file) => `import '${from}${folder}/${file}';\n`).join(''));
}

/** Folders with what runs from the start on; the others come while the player signs in. */
const FIRST = '(data/|guide/|login/|red-points/|ui/(?!rewards/))';

/** The card game's chunk: its records, which put themselves into their slots, before its screens. */
const CARD_GAME = /^(data\/.*|(.*\/)?(biz-|place-)[^/]*)\.ts$/;

/** Lists each `src/…/biz-….ts` for the client and all of `server/features` for the server. */
export function listFeatures(): void {
  const controller = '(.*/)?biz-[^/]*\\.ts$';
  bringIn('src/start/generated/first.ts', 'src', new RegExp(`^${FIRST}${controller}`));
  bringIn('src/start/generated/features.ts', 'src', new RegExp(`^(?!${FIRST}|card-game/)${controller}`));
  bringIn('src/card-game/generated/features.ts', 'src/card-game', CARD_GAME);
  bringIn('server/generated/features.ts', 'server', /^(features|card-game)\/.*\.ts$/);
}
