import type { Clip } from '../../../src/engine/assets/asset.ts';
import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import { asset, component } from './component.ts';

type Track = Clip['tracks'][number];

/** One number of a node through time, in seconds: `track('ray', 'x', [0, -130], [0.8, 130])`. */
export const track = (
  path: string,
  property: Track['property'],
  ...keys: [time: number, value: number][]
): Track => ({ path, property, keys });

/** Plays a clip from the start, by its address. */
export const autoplayClip = (address: string): ComponentData =>
  component('Animation', { clips: [asset(address)], autoplay: address.split('/').pop()! });
