import { readdirSync } from 'node:fs';
import { writeGenerated } from './generated.ts';

/**
 * Generates a file that imports all files whose path matches. Controllers and server answers register themselves when
 * they are imported.
 */
function bringIn(target: string, folder: string, isFeature: RegExp): void {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((file) => file.replaceAll('\\', '/'))
    // Neither tests nor files of functions that nothing calls
    .filter((file) => isFeature.test(file) && !/(\.test|testing|-uncalled)\.ts$/.test(file))
    .sort();
  const from = '../'.repeat(target.split('/').length - 1);
  writeGenerated(target, files.map((file) => `import '${from}${folder}/${file}';\n`).join(''));
}

/** Folders whose controllers load at the start. The others load during the sign-in. */
const FIRST = '(data/|guide/|login/|red-points/|ui/(?!rewards/))';

/** Files of the card game's chunk: data records first, then screens. */
const CARD_GAME = /^(data\/.*|(.*\/)?(biz-|place-)[^/]*)\.ts$/;

/** Generates the import lists: each `src/…/biz-….ts` for the client, all of `server/features` for the server. */
export function listFeatures(): void {
  const controller = '(.*/)?biz-[^/]*\\.ts$';
  bringIn('src/start/generated/first.ts', 'src', new RegExp(`^${FIRST}${controller}`));
  bringIn('src/start/generated/features.ts', 'src', new RegExp(`^(?!${FIRST}|card-game/)${controller}`));
  bringIn('src/card-game/generated/features.ts', 'src/card-game', CARD_GAME);
  bringIn('server/generated/features.ts', 'server', /^(features|card-game)\/.*\.ts$/);
}
