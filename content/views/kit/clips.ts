import type { Clip } from '../../../src/engine/assets/asset.ts';
import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import { asset, component } from './component.ts';

type Track = Clip['tracks'][number];

/**
 * Keyframes of one property of a node, in seconds. `path` leads to the node:
 *
 *     track('ray', 'x', [0, -130], [0.8, 130])
 */
export const track = (
  path: string,
  property: Track['property'],
  ...keys: [time: number, value: number][]
): Track => ({ path, property, keys });

/** Component that plays an animation clip as soon as the node appears: `with: [autoplayClip('ui:home/float')]`. */
export const autoplayClip = (address: string): ComponentData =>
  component('Animation', { clips: [asset(address)], autoplay: address.split('/').pop()! });
