/*
 * Connects the tables to the rest of the game by filling in the functions of `configHost`. Files
 * loaded through it hold their tables as columns, which become rows before a caller sees them.
 */
import { configHost } from '../config/host.ts';
import { type Columns, toRows } from '../config/table-columns.ts';
import { APP } from '../core/app.ts';
import { assetLoader } from '../core/resources/asset-loader.ts';

/** Gives the tables access to bundles, the player's data and toasts, which `src/config` may not import. */
export function wireTables(): void {
  // Changes the existing object, so modules that already imported `configHost` get these functions
  // too. `APP` is read at each call, not here.
  Object.assign(configHost, {
    async loadDir(bundle, folder, progress) {
      const files = await assetLoader.loadResDir(folder, 'json', progress, bundle);
      return files.map(({ name, json }) => ({ name, json: unpacked(json as Record<string, Columns>) }));
    },
    equipStren: (part) => APP.DATA.PetData.GetCharacterEquipStren(part),
    itemCount: (id) => APP.DATA.ItemBag.GetCount(id),
    showText: (id, seconds) => APP.Tips.Show_AutoCloseById(id, seconds),
  } satisfies typeof configHost);
}

const unpacked = (tables: Record<string, Columns>) =>
  Object.fromEntries(Object.entries(tables).map(([name, columns]) => [name, toRows(columns)]));
