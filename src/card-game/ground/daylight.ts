import { assetLoader } from '../../core/resources/asset-loader.ts';
import type { Prefab } from '../../engine/assets/asset.ts';
import { assets } from '../../engine/assets/assets.ts';
import { CARD_GAME } from './views.ts';

// Views of the live game that also open in the card game, such as the settings, get its daylight colours here.
// `content/card-game/daylight.ts` lists which picture and outline replaces which.

interface Daylight {
  pictures: Readonly<Record<string, string>>;
  outlines: Readonly<Record<number, number>>;
}

let daylight: Daylight = { pictures: {}, outlines: {} };
const painted = new WeakMap<Prefab, Prefab>();

/** Views of the live game that the card game replaces by its own. */
const REPLACED = { UILoading: 'panels/UICardLoading' };
const replacements = new Map<string, Prefab>();

export async function loadDaylight(): Promise<void> {
  const [{ json }, prefabs] = await Promise.all([
    assetLoader.loadRes('daylight', 'json', null, CARD_GAME),
    assetLoader.loadResArray(Object.values(REPLACED), null, CARD_GAME, 'prefab'),
  ]);
  daylight = json as Daylight;
  for (const [i, name] of Object.keys(REPLACED).entries()) replacements.set(name, prefabs[i]!);
}

/** Returns the repainted copy of a view's prefab. Used as `ResLoadBase.look`. */
export function inDaylight(prefab: Prefab): Prefab {
  if (prefab.address.startsWith(`${CARD_GAME}:`)) return prefab;
  let day = replacements.get(prefab.name) ?? painted.get(prefab);
  if (!day) {
    day = { ...prefab, data: repaint(prefab.data) as Prefab['data'] };
    painted.set(prefab, day);
  }
  return day;
}

function repaint(value: unknown, key?: string): unknown {
  if (key === 'outlineColor') return daylight.outlines[value as number] ?? value;
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map((each) => repaint(each));
  if ('address' in value) return assets.picture(daylight.pictures[value.address as string] ?? '') ?? value;
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, repaint(each, name)]));
}
