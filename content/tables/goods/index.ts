import type { TableFolder } from '../seed.ts';
import { currencies } from './currencies.ts';
import { draws } from './draws.ts';
import { frames } from './frames.ts';
import { materials } from './materials.ts';
import { random } from './random.ts';
import { goodsRules } from './rules.ts';
import { shops } from './shops.ts';

/** Items, reward groups, shops and draws. */
export const goods: TableFolder = {
  seeds: [...currencies, ...materials, ...frames, ...random, ...shops, ...draws],
  rules: goodsRules,
};
