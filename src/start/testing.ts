import { type ConfigHost, configHost } from '../config/host.ts';
import { APP } from '../core/app.ts';
import { Platform } from '../core/platform/platform.ts';
import { assets } from '../engine/assets/assets.ts';
import { instantiate } from '../engine/assets/instantiate.ts';
import { runScene } from '../engine/node/scene.ts';
import type { MemoryPlatform } from '../engine/platform/memory.ts';
import { folderFiles } from '../engine/platform/node-files.ts';
import { pass, resetEngine, until } from '../engine/testing.ts';
import { load, prepare } from './game.ts';
import './features.ts';
import { LoadScene } from './load-scene.ts';
import { createResidents } from './residents.ts';

const built = folderFiles('build/bundles');

/** Tables by folder, shared by all tests of a process: reading them again took half of each start. */
const tables = new Map<string, ReturnType<ConfigHost['loadDir']>>();

function cacheTables(): void {
  const { loadDir } = configHost;
  configHost.loadDir = (bundle, folder, progress) => {
    const known = tables.get(folder) ?? loadDir(bundle, folder, progress);
    tables.set(folder, known);
    return known;
  };
}

/**
 * Starts the game for tests of screens: with real views, tables and resident services, but without an open screen or
 * a server.
 */
export async function startGame(): Promise<MemoryPlatform> {
  const platform = resetEngine(built);
  // Sounds of the previous test's game would never end.
  Platform.audio.destroyAll();
  prepare(await until(LoadScene.open()));
  cacheTables();
  await until(load(() => {}));
  const scene = instantiate(await until(assets.load('main:GameScene', 'prefab')));
  runScene(scene);
  createResidents(scene.find('Canvas/GUIContainer')!);
  await until(APP.LoadFeatures());
  await pass(0.1);
  return platform;
}
