import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import type { Color } from '../../../src/engine/look/color.ts';
import { asset, component, ref } from './component.ts';

/**
 * Alternative pictures of a sprite. The controller shows one by its index with `ImageChange`:
 *
 *     sprite('star', null, { with: [pictureStates('common:icon/star-off', 'common:icon/star')] })
 */
export const pictureStates = (...pictures: string[]): ComponentData =>
  component('ImageChange', { sprites: pictures.map(asset) });

/** Alternative tints of a sprite, also for `ImageChange`: `with: [tintStates(0x7f7cb0, 0xffffff)]`. */
export const tintStates = (...colors: Color[]): ComponentData => component('ImageChange', { colors });

/**
 * Alternative colours of a label, and of its outline (`rims`). `label` is its path, '' for the same node. The
 * controller shows one by its index with `TextChange`: `with: [textStates('state', [palette.text, palette.gold])]`.
 */
export const textStates = (
  label: string,
  colors: readonly Color[],
  rims: readonly Color[] = [],
): ComponentData => component('TextChange', { text: ref(label, 'Label'), colors, boarderColors: rims });
