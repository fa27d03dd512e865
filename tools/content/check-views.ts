import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { TOUCH } from '../../content/style.ts';
import { assets } from '../../src/engine/assets/assets.ts';
import { instantiate } from '../../src/engine/assets/instantiate.ts';
import type { NodeData } from '../../src/engine/assets/node-data.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { folderFiles } from '../../src/engine/platform/node-files.ts';
import { pass, resetEngine } from '../../src/engine/testing.ts';
import type { KnownAssets } from './known-assets.ts';

/** Names that two views share on purpose. Code opens these by their full address. */
const SHARED_NAMES = ['ItemUnit', 'UIGetItemNew', 'UIAssets', 'UIRename'];
const SCREENS = ['card-game', 'common', 'login', 'ui'];

/**
 * Creates every view without a display and runs it for a frame. Returns all errors, missing assets, and buttons too
 * small to tap.
 */
export async function checkViews(known: KnownAssets, folder: string): Promise<string[]> {
  await importComponents();
  resetEngine(folderFiles(folder));
  const problems: string[] = [];
  const write = console.error;
  let shown = '';
  console.error = (...what) => problems.push(`${shown}: ${what.map(String).join(' ')}`);
  for (const [address, data] of known.views) {
    shown = address;
    const missing = referencesOf(data).filter((reference) => !known.hasAny(reference));
    problems.push(...missing.map((reference) => `${address}: there is no ${reference}`));
    problems.push(...smallTargets(data).map((path) => `${address}: ${path} is too small for a finger`));
    if (missing.length) continue;
    try {
      const loading = assets.load(address, 'prefab');
      await pass(0);
      runScene(instantiate(await loading));
      await pass(1 / 60);
    } catch (error) {
      problems.push(`${address}: ${error}`);
    }
  }
  console.error = write;
  return problems;
}

/** Each folder of `src` with components imports them in its `components.ts`. */
async function importComponents(): Promise<void> {
  for (const folder of readdirSync('src')) {
    const file = join('src', folder, 'components.ts');
    if (existsSync(file)) await import(pathToFileURL(file).href);
  }
}

function referencesOf(value: unknown): string[] {
  if (typeof value !== 'object' || value === null) return [];
  if ('asset' in value && typeof value.asset === 'string') return [value.asset];
  return Object.values(value).flatMap(referencesOf);
}

function smallTargets(node: NodeData, path = node.name): string[] {
  const { components = [], children = [], scaleX = 1, scaleY = 1, width = 0, height = 0 } = node;
  const isTarget = components.some(([name]) => name === 'Button' || name === 'Toggle');
  const isSmall = Math.min(width * Math.abs(scaleX), height * Math.abs(scaleY)) < TOUCH;
  const own = isTarget && isSmall ? [path] : [];
  return [...own, ...children.flatMap((child) => smallTargets(child, `${path}/${child.name}`))];
}

/** Finds views of the same name: code opens screens by the last part of their path. */
export function checkNames(known: KnownAssets): string[] {
  return [...known.viewNames].flatMap(([name, addresses]) => {
    const screens = addresses.filter((address) => SCREENS.includes(address.split(':')[0]!));
    if (screens.length < 2 || SHARED_NAMES.includes(name)) return [];
    return [`views share the name ${name}: ${screens.join(', ')}`];
  });
}
