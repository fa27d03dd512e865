import type { Prefab } from '../../engine/assets/asset.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import type { Node } from '../../engine/node/node.ts';
import { Dictionary } from '../maps/custom-map.ts';
import { StringUtils } from '../text/string-utils.ts';
import { assetLoader, type ProgressObserver } from './asset-loader.ts';
import { Bundle_Name } from './bundle-name.ts';

export type Loader<T = void> = (progress?: ProgressObserver) => Promise<T>;

const nameOf = (path: string) => StringUtils.getLastString(path);

export const SAME_LOOK = (prefab: Prefab): Prefab => prefab;

/**
 * A registry knows where the prefabs of its part of the game lie. What it has loaded stands under the
 * prefab's name, the last part of its path, in one dictionary for all: names must be unique.
 */
export class ResLoadBase {
  static readonly ResPrefab = new Dictionary<Prefab>();

  /** Paints a prefab before nodes are made of it: another game than the live one shows its views in its own colours. */
  static look = SAME_LOOK;

  protected __isComplete__ = false;

  /** A new node, which belongs to the caller. */
  static getNode(name: string): Node | null {
    const prefab = ResLoadBase.getPrefab(name);
    if (prefab) return instantiate(ResLoadBase.look(prefab));
    console.error(`prefab has not loaded,it's name is ${name}`);
    return null;
  }

  static getPrefab(name: string): Prefab | undefined {
    return ResLoadBase.ResPrefab.get(name);
  }

  static deletePrefab(name: string): void {
    ResLoadBase.ResPrefab.del(name);
  }

  isExist(name: string): boolean {
    return ResLoadBase.getPrefab(name) !== undefined;
  }

  isLoadComplete(): boolean {
    return this.__isComplete__;
  }

  /** Takes the names over from whatever held them. */
  prefabPushToDic(paths: readonly string[], prefabs: readonly (Prefab | null)[]): void {
    paths.forEach((path, i) => {
      const prefab = prefabs[i];
      if (prefab) ResLoadBase.ResPrefab.add(nameOf(path), prefab, undefined, true);
    });
  }

  /** Keeps to the prefab that has the name already. */
  singlePrefabPushToDic(path: string, prefab: Prefab): void {
    ResLoadBase.ResPrefab.add(nameOf(path), prefab);
  }

  // --- The kinds of loaders that registries are made of

  /** What the registry loads as a whole, once. */
  protected bulk(bundle: string, ...paths: string[]): Loader {
    return async (progress) => {
      if (this.__isComplete__) return;
      await this.loadPrefabs(paths, progress, bundle);
      this.__isComplete__ = true;
    };
  }

  /** One prefab; if its name is taken, the one that has it. */
  protected one(path: string, bundle: string = Bundle_Name.UI): Loader<Prefab> {
    return (progress) => this.loadPath(path, progress, bundle);
  }

  /** Prefabs that are needed together, unless all are there. */
  protected group(folder: string, ...names: string[]): Loader {
    return async (progress) => {
      if (this.hasAll(names)) return;
      const paths = names.map((name) => folder + name);
      await this.loadPrefabs(paths, progress);
    };
  }

  protected hasAll(names: readonly string[]): boolean {
    return names.every((name) => this.isExist(name));
  }

  protected async loadPath(
    path: string,
    progress?: ProgressObserver,
    bundle: string = Bundle_Name.UI,
  ): Promise<Prefab> {
    const name = nameOf(path);
    if (!this.isExist(name)) {
      this.singlePrefabPushToDic(path, await assetLoader.loadRes(path, 'prefab', progress, bundle));
    }
    return ResLoadBase.getPrefab(name)!;
  }

  private async loadPrefabs(
    paths: readonly string[],
    progress?: ProgressObserver,
    bundle: string = Bundle_Name.UI,
  ): Promise<void> {
    this.prefabPushToDic(paths, await assetLoader.loadResArray(paths, progress, bundle, 'prefab'));
  }
}
