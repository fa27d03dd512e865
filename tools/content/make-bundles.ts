import { basename, join } from 'node:path';
import { type AssetTable, assetTable } from '../../content/asset-table.ts';
import { folder } from '../../content/pictures/draw/drawing.ts';
import { tableRows } from '../../content/tables/rows.ts';
import { isRowText } from '../../content/tables/texts.ts';
import { FIRST_TABLES } from '../../src/config/config-manager.ts';
import { toColumns } from '../../src/config/table-columns.ts';
import { textTableName } from '../../src/core/language/more-language-manager.ts';
import { AssetWorkers } from './asset-workers.ts';
import { TARGET } from './build.ts';
import { BundleWriter } from './bundle-writer.ts';
import { BUNDLES, collectTables, type FoundTable } from './collect.ts';
import { addPictures, type NamedDrawing } from './pages.ts';
import { placeChildren, type SizeOf } from './place-children.ts';
import { addSound } from './sound.ts';

/** Their pictures are shown until the player has signed in. */
const FIRST_BUNDLES = ['load', 'login', 'common'];
/** Files of other bundles whose pictures new players wait for, as they start with a battle. */
const FIRST_BATTLE = 'afflictions battle bullets enemies heroes impacts pets rewards'.split(' ');

const found = [...(await collectTables()), gameTables()];
const sizeOf = sizesOf(found.map(({ table }) => table));
const workers = new AssetWorkers();
const writers = BUNDLES.map((bundle) => {
  const writer = new BundleWriter(bundle, join(TARGET, bundle), workers.make);
  for (const { file, table } of found) {
    if (table.bundle === bundle) addTable(writer, basename(file, '.ts'), table, sizeOf);
  }
  return writer;
});
workers.start();
await Promise.all(writers.map((writer) => writer.write()));

/**
 * The game's own tables: code loads a whole folder in one go. The first tables contain the texts to which code refers;
 * those of other tables' rows come with these. Only the texts of the build's language are included.
 */
function gameTables(): FoundTable {
  const texts = textTableName();
  const { TableLanager, TableLanager2, TableServerRet, ...others } = tableRows();
  const all = Object.entries({ TableLanager, TableLanager2 }[texts]);
  const textsWhere = (isWanted: (id: number) => boolean) => ({
    [texts]: Object.fromEntries(all.filter(([id]) => isWanted(Number(id)))),
  });
  const first = { ...textsWhere((id) => !isRowText(id)), TableServerRet };
  const tables = {
    ...folder(`${FIRST_TABLES}/`, packed(first)),
    ...folder('table/', packed({ ...textsWhere(isRowText), ...others })),
  };
  return { file: 'content/tables', table: assetTable('config', 'json', tables) };
}

function packed(tables: Record<string, Parameters<typeof toColumns>[0]>) {
  return Object.fromEntries(
    Object.entries(tables).map(([name, rows]) => [name, { [name]: toColumns(rows) }]),
  );
}

function addTable(writer: BundleWriter, name: string, table: AssetTable, sizeOf: SizeOf): void {
  const drawings: NamedDrawing[] = [];
  // Figures of a folder are needed at different times, as `content/figures` divides them.
  if (table.bundle === 'resources') writer.closePacks();
  for (const { type, path, source } of table.sources) {
    if (type === 'picture') drawings.push({ path, drawing: source });
    else if (type === 'sound') addSound(writer, path, source);
    else if (type === 'prefab') writer.addPacked(type, path, placeChildren(source, sizeOf));
    else if (type === 'figure') writer.addPacked(type, path, source);
    else if (type === 'clip') writer.addPacked(type, path, source);
    else writer.addPacked(type, path, source);
  }
  // Views and figures need theirs together; other pictures are called by their names.
  const areSigns = table.bundle === 'resources' && drawings.length === table.sources.length;
  const isInBattle = ['resources', 'ui'].includes(table.bundle) && FIRST_BATTLE.includes(name);
  const areFirst = FIRST_BUNDLES.includes(table.bundle) || isInBattle;
  if (drawings.length) addPictures(writer, name, drawings, { areSigns, areFirst });
}

function sizesOf(tables: readonly AssetTable[]): SizeOf {
  const sizes = new Map<string, { width: number; height: number }>();
  for (const { bundle, sources } of tables) {
    for (const { type, path, source } of sources) {
      if (type === 'picture') sizes.set(`${bundle}:${path}`, source);
    }
  }
  return (address) => sizes.get(address);
}
