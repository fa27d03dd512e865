/*
 * Checks how prefabs and pictures travel from small made-up bundles through the registries and
 * `ResourceManager` to nodes, with the stress on timing: repeated, failed, overtaken and outlived
 * loads. Each test starts from a reset engine, an empty prefab dictionary and a new manager. Loads
 * are started first and then given time by `after` or `pass`, so a test can act while they are
 * pending.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Sprite } from '../../engine/look/sprite.ts';
import { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { currentScene } from '../../engine/node/scene.ts';
import { type PlainBundle, pass, resetEngine } from '../../engine/testing.ts';
import { assetLoader } from './asset-loader.ts';
import { ResLoadBase } from './res-load-base.ts';
import { ResourceManager } from './resource-manager.ts';
import { resourceScene } from './resource-scene.ts';
import './asset-loader-uncalled.ts';

/**
 * The prefab's name records its bundle and path, such as `ui home/UIRename`, so a test can tell
 * from a node where it came from.
 */
const views = (prefix: string, ...paths: string[]): PlainBundle =>
  Object.fromEntries(paths.map((path) => [path, ['prefab', { name: `${prefix} ${path}` }]]));

let manager: ResourceManager;

beforeEach(() => {
  resetEngine({
    login: views('login', 'UILogin'),
    ui: views('ui', 'bases/UIBases', 'home/UIRename'),
    resources: {
      'Icon/1': ['picture', 30, 20],
      'Icon/3': ['picture', 40, 40],
      ...views('resources', 'Effect/glow'),
    },
    main: { GameScene: ['prefab', { name: 'GameScene', children: [{ name: 'Canvas' }] }] },
  });
  // The dictionary is static, so a new manager alone would still see the prefabs of the previous
  // test.
  ResLoadBase.ResPrefab.clear();
  manager = new ResourceManager();
  // Some tests make loads fail on purpose, which logs errors.
  vi.spyOn(console, 'error')
    .mockReset()
    .mockImplementation(() => {});
});

async function after<T>(load: Promise<T>): Promise<T> {
  await pass(0);
  return load;
}

test('a name keeps its first prefab, unless a whole list replaces it', async () => {
  const { resPrefabHome, resPregabGem } = manager;
  // Both calls start before either has stored `UIRename`, so both load it and the second finds the
  // name taken.
  await after(Promise.all([resPrefabHome.loadUIRename(), resPregabGem.loadUIRename()]));
  expect(ResLoadBase.getNode('UIRename')!.name).toBe('ui home/UIRename');
  const other = ResLoadBase.getPrefab('UIRename')!;
  // `x/UIRename` has the same last part, so it meets the existing entry. The single push keeps
  // that entry; the list push below overwrites it.
  resPrefabHome.singlePrefabPushToDic('x/UIRename', { ...other, address: 'late' });
  expect(ResLoadBase.getPrefab('UIRename')).toBe(other);
  resPrefabHome.prefabPushToDic(['x/UIRename'], [{ ...other, address: 'late' }]);
  expect(ResLoadBase.getPrefab('UIRename')!.address).toBe('late');
});

test('a registry loads its views once, and again after a release or a failure', async () => {
  const { resPrefabLogin, resCore } = manager;
  await after(resPrefabLogin.load());
  expect([resPrefabLogin.isLoadComplete(), ResLoadBase.getNode('UILogin')?.name]).toEqual([
    true,
    'login UILogin',
  ]);
  resPrefabLogin.releaseLoginBundle();
  expect([resPrefabLogin.isLoadComplete(), ResLoadBase.getNode('UILogin')]).toEqual([false, null]);
  await after(resPrefabLogin.load());
  expect(resPrefabLogin.isExist('UILogin')).toBe(true);

  // The `catch` is attached before `after` lets time pass, so the rejection never goes unhandled.
  // The `ui` bundle above has no `core/UICore`.
  const failing = resCore.load().catch((error) => error.message);
  expect(await after(failing)).toContain('core/UICore');
  // The flag is set only after the whole list has loaded, so a failed `load` can be tried again.
  expect(resCore.isLoadComplete()).toBe(false);
});

test('a loaded picture is set and shown if its sprite still exists', async () => {
  const [shown, gone] = [new Node(), new Node()].map((node) => node.addComponent(Sprite));
  shown!.node.active = false;
  const loads = [shown, gone].map((sprite) => manager.loadSprite$('Icon/1/spriteFrame', sprite));
  // Destroyed while its picture is still loading. The promise yields the picture all the same, but
  // `putSprite$` leaves the sprite alone because its node is no longer valid.
  gone!.node.destroy();
  const pictures = await after(Promise.all(loads));
  expect(pictures.map((picture) => picture?.width)).toEqual([30, 30]);
  expect([shown!.picture, shown!.node.active, gone!.picture]).toEqual([pictures[0], true, null]);
  const missing = manager.loadSprite('Icon/2').getComponent(Sprite)!;
  expect(await after(manager.loadSprite$('Icon/2'))).toBeNull();
  expect(missing.picture).toBeNull();
});

test('a cached picture shows at once, and an older request that finishes later is ignored', async () => {
  const sprite = new Node().addComponent(Sprite);
  const known = await after(manager.loadSprite$('Icon/1'));
  // Not awaited: the sprite's requested path is now `Icon/3`, and the next call changes it to
  // `Icon/1`. When `Icon/3` arrives, the paths differ, so the sprite keeps `Icon/1`, though the
  // older promise still yields the picture of width 40.
  const late = manager.loadSprite$('Icon/3', sprite);
  manager.loadSprite$('Icon/1', sprite);
  expect(sprite.picture).toBe(known);
  expect((await after(late))?.width).toBe(40);
  expect(sprite.picture).toBe(known);
});

test('a prefab is added to a holder node that is returned at once', async () => {
  const parent = new Node();
  const loaded: Node[] = [];
  const holder = manager.loadPrefab('Effect/glow', parent, (node) => loaded.push(node));
  const gone = manager.loadPrefab('Effect/glow', parent, (node) => loaded.push(node));
  manager.loadPrefab('Effect/no', parent, (node) => loaded.push(node));
  gone.destroy();
  // Each of the three calls adds its holder at once, even the one whose prefab doesn't exist. The
  // destroyed holder still counts here, and no content has arrived.
  expect([parent.children.length, holder.children.length]).toEqual([3, 0]);
  await pass(0);
  // The callback runs for two of the three loads. The node for the destroyed holder is created but
  // stays without a parent, and the missing prefab triggers no callback.
  expect(loaded.map((node) => node.parent)).toEqual([holder, null]);
});

test('a path may contain its bundle', async () => {
  // The part before `://` selects the bundle and the extension is dropped, which gives the address
  // `ui:bases/UIBases`.
  const asset = await after(assetLoader.loadResAsset('ui://bases/UIBases.prefab', 'prefab'));
  expect(asset.address).toBe('ui:bases/UIBases');
});

test("the component is added to the game scene's canvas", async () => {
  class Root extends Component {}
  // The scene loader gets the component as a string, so the class must be registered under that
  // name first.
  registerComponent('Root', Root);
  const component = await after(resourceScene.loadSceneBindScriptByString('GameScene', 'Root'));
  expect([component.node.name, currentScene()?.name]).toEqual(['Canvas', 'GameScene:Root']);
});
