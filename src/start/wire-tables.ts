import { configHost } from '../config/host.ts';
import { APP } from '../core/app.ts';
import { assetLoader } from '../core/resources/asset-loader.ts';

/** Gives the tables access to bundles, the player's data and toasts, which `src/config` may not import. */
export function wireTables(): void {
  Object.assign(configHost, {
    loadDir: (bundle, folder, progress) => assetLoader.loadResDir(folder, 'json', progress, bundle),
    equipStren: (part) => APP.DATA.PetData.GetCharacterEquipStren(part),
    itemCount: (id) => APP.DATA.ItemBag.GetCount(id),
    showText: (id, seconds) => APP.Tips.Show_AutoCloseById(id, seconds),
  } satisfies typeof configHost);
}
