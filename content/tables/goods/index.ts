import type { Folder } from '../seed.ts';
import { currencies } from './currencies.ts';
import { frames } from './frames.ts';
import { materials } from './materials.ts';
import { random } from './random.ts';

/** Items, reward groups, shops and draws. */
export const goods: Folder = { seeds: [...currencies, ...materials, ...frames, ...random] };
