/*
 * Loads the prefabs that the demo views need, and puts them into the home and common prefab
 * stores. All views share one load.
 */
import { assetLoader } from '../../../src/core/resources/asset-loader.ts';
import { resourceManager } from '../../../src/core/resources/resource-manager.ts';

const VIEWS = [
  'demo/UIWidgets',
  'demo/UIWidgetGoods',
  'demo/UIWidgetGrowth',
  'demo/UIWidgetControls',
  'demo/UIWidgetTasks',
  'demo/UIWidgetPeople',
  'demo/UIWidgetPopup',
];

let loading: Promise<void> | null = null;

export function loadWidgets(): Promise<void> {
  // Keeps the promise, not its result, so views that ask while the load still runs wait for the
  // same one.
  loading ??= load();
  return loading;
}

async function load(): Promise<void> {
  const { resPrefabCommon, resPrefabHome } = resourceManager;
  const paths = ['home/UIAssets', 'home/UIRoleHead'];
  resPrefabHome.prefabPushToDic(paths, await assetLoader.loadResArray(paths, null, 'ui', 'prefab'));
  resPrefabCommon.prefabPushToDic(VIEWS, await assetLoader.loadResArray(VIEWS, null, 'common', 'prefab'));
}
