import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import type { Color } from '../../../src/engine/look/color.ts';
import { asset, component, ref } from './component.ts';

/** Prepared pictures of a sprite: code shows them by their places, from 0, with `ImageChange`. */
export const pictureStates = (...pictures: string[]): ComponentData =>
  component('ImageChange', { sprites: pictures.map(asset) });

/** Prepared tints of a sprite, the same way. */
export const tintStates = (...colors: Color[]): ComponentData => component('ImageChange', { colors });

/** Prepared colours of a label by its path, and of its outline: code shows them with `TextChange`. */
export const textStates = (
  label: string,
  colors: readonly Color[],
  rims: readonly Color[] = [],
): ComponentData => component('TextChange', { text: ref(label, 'Label'), colors, boarderColors: rims });
