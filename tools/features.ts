import { readdirSync } from 'node:fs';
import { writeGenerated } from './generated.ts';

/**
 * Generates a file that imports all files whose path matches. Controllers and server answers register themselves when
 * they are imported.
 */
function writeImportList(target: string, folder: string, isFeature: RegExp): void {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((file) => file.replaceAll('\\', '/'))
    // Neither tests nor files of functions that nothing calls
    .filter((file) => isFeature.test(file) && !/(\.test|testing|-uncalled)\.ts$/.test(file))
    .sort();
  const from = '../'.repeat(target.split('/').length - 1);
  writeGenerated(target, files.map((file) => `import '${from}${folder}/${file}';\n`).join(''));
}

/** Folders whose controllers load at the start. The others load during the sign-in. */
const LOADED_AT_START = '(data/|guide/|login/|red-points/|ui/(?!rewards/))';

/** Files of the card game's chunk: data records first, then screens. */
const CARD_GAME = /^(data\/.*|(.*\/)?(biz-|place-)[^/]*)\.ts$/;

/** Generates the import lists: each `src/…/biz-….ts` for the client, all of `server/features` for the server. */
export function listFeatures(): void {
  const controller = '(.*/)?biz-[^/]*\\.ts$';
  writeImportList('src/start/generated/first.ts', 'src', new RegExp(`^${LOADED_AT_START}${controller}`));
  writeImportList(
    'src/start/generated/features.ts',
    'src',
    new RegExp(`^(?!${LOADED_AT_START}|card-game/)${controller}`),
  );
  writeImportList('src/card-game/generated/features.ts', 'src/card-game', CARD_GAME);
  writeImportList('server/generated/features.ts', 'server', /^(features|card-game)\/.*\.ts$/);
}
