import { assetLoader } from '../../../core/resources/asset-loader.ts';
import type { Prefab } from '../../../engine/assets/asset.ts';
import { instantiate } from '../../../engine/assets/instantiate.ts';
import type { Node } from '../../../engine/node/node.ts';
import { CARD_GAME } from '../../ground/views.ts';

/** What the field is made of, so that a fight never waits for it. */
const loaded = new Map<string, Prefab>();

/** By their paths. One that can't be loaded is told, and nobody waits for it. */
export async function loadPrefabs(paths: Iterable<string>, bundle = CARD_GAME): Promise<void> {
  const missing = [...new Set(paths)].filter((path) => !loaded.has(path));
  await Promise.all(
    missing.map(async (path) => {
      try {
        loaded.set(path, await assetLoader.loadRes(path, 'prefab', null, bundle));
      } catch (error) {
        console.error('replay', error);
      }
    }),
  );
}

export function makeNode(path: string): Node | null {
  const prefab = loaded.get(path);
  if (prefab) return instantiate(prefab);
  console.error(`prefab has not loaded,it's name is ${path}`);
  return null;
}
