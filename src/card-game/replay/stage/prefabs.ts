import { assetLoader } from '../../../core/resources/asset-loader.ts';
import type { Prefab } from '../../../engine/assets/asset.ts';
import { assets } from '../../../engine/assets/assets.ts';
import { instantiate } from '../../../engine/assets/instantiate.ts';
import type { Node } from '../../../engine/node/node.ts';
import { CARD_GAME } from '../../ground/views.ts';

/** Prefabs of the battlefield, loaded before a fight starts. */
const loaded = new Map<string, Prefab>();

/** Loads prefabs by their paths, ignoring unknown ones. Rejects when a file can't be fetched. */
export async function loadPrefabs(
  paths: Iterable<string>,
  progress?: (done: number, total: number) => void,
): Promise<void> {
  const missing = [...new Set(paths)].filter(
    (path) => !loaded.has(path) && assets.has(`${CARD_GAME}:${path}`, 'prefab'),
  );
  let done = 0;
  await Promise.all(
    missing.map(async (path) => {
      loaded.set(path, await assetLoader.loadRes(path, 'prefab', null, CARD_GAME));
      progress?.(++done, missing.length);
    }),
  );
}

export function makeNode(path: string): Node | null {
  const prefab = loaded.get(path);
  if (prefab) return instantiate(prefab);
  console.error(`prefab has not loaded,it's name is ${path}`);
  return null;
}
