/*
 * Runs the loaders of the `ResourceManager` registries against the built bundles, to find paths
 * that lead to no view. The loaders are collected from the registries' fields by their names, so a
 * new field is covered without being listed here. `ResLoadBase.ResPrefab` is shared between tests
 * and is cleared so that views are loaded afresh.
 */
import { beforeEach, expect, test } from 'vitest';
import { folderFiles } from '../../../engine/platform/node-files.ts';
import { resetEngine, until } from '../../../engine/testing.ts';
import { type Loader, ResLoadBase } from '../res-load-base.ts';
import { ResourceManager } from '../resource-manager.ts';

const built = folderFiles('build/bundles');
const manager = new ResourceManager();

/** Loaders that need a name or path as argument. */
const WITH_ARGUMENT = ['resPregabGem load'];

/**
 * `Object.entries` lists own fields and no prototype methods, so `loadBagItemDetail` is left out
 * here and has its own test below.
 */
const loaders = Object.entries(manager).flatMap(([registry, fields]) =>
  Object.entries(fields as Record<string, unknown>)
    .filter(([name, value]) => /^load/.test(name) && typeof value === 'function')
    .map(([name, load]) => [`${registry} ${name}`, load as Loader<unknown>] as const)
    .filter(([name]) => !WITH_ARGUMENT.includes(name)),
);

beforeEach(() => {
  resetEngine(built);
  ResLoadBase.ResPrefab.clear();
});

test('each loader of the registries names a view that exists', async () => {
  const missing: string[] = [];
  for (const [name, load] of loaders) {
    // A loader skips a name that another one has loaded.
    ResLoadBase.ResPrefab.clear();
    // Failures are collected rather than thrown, so one run names all the broken loaders.
    await until(load()).catch((error) => missing.push(`${name}: ${error.message}`));
  }
  expect(missing).toEqual([]);
  // Without this, a filter that matched nothing would leave `missing` empty and the test would
  // pass.
  expect(loaders.length).toBeGreaterThan(100);
});

test("a view of the card game is stored under the loader's name", async () => {
  await until(manager.resPrefabShop.loadUIBuyEmoji());
  expect(ResLoadBase.getPrefab('UIBuyEmoji')!.address).toBe('card-game:shops/UIBuyChoice');
});

test('each kind of item has a view for its details', async () => {
  const { resPrefabBag } = manager;
  // 3 and 4 are skipped because `details` has no entry for them. Kinds 0 and 9 load
  // `UIItemDetail`, and 8 loads `UIHonorItemDetail`.
  for (const kind of [0, 1, 2, 5, 6, 7, 8, 9, 10, 11]) await until(resPrefabBag.loadBagItemDetail(kind));
  expect(['UIItemDetail', 'UIHonorItemDetail'].map((name) => resPrefabBag.isExist(name))).toEqual([
    true,
    true,
  ]);
});
