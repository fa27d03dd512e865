/*
 * Builds a small shop tree and binds declared parts to it, checking which nodes, components and
 * lists come back and which problems are reported. The last test runs at type level: it passes
 * only while the compiler refuses certain part names.
 */
import { expect, it } from 'vitest';
import { instantiate } from '../../engine/assets/instantiate.ts';
import type { NodeData } from '../../engine/assets/node-data.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import '../../engine/components.ts';
import { Label } from '../../engine/text/label.ts';
import { BaseComponent, withParts } from './base-component.ts';
import { at, bindParts } from './parts.ts';

const text = (name: string): NodeData => ({ name, components: [['Label', { text: name }]] });
/**
 * "num" lies under both "item" and "cost", so its bare name is ambiguous and only a path can reach
 * it. The tabs count from 0 and the stars from 1, which covers both starts that a numbered list
 * may have.
 */
const shop: NodeData = {
  name: 'UIShop',
  children: [
    { name: 'item', children: [text('num'), { name: 'btnBuy', components: [['Button']] }] },
    { name: 'cost', children: [text('num')] },
    { name: 'tabs', children: ['tab0', 'tab1', 'star1', 'star2'].map(text) },
  ],
};

it('finds parts by name, by path and by number', () => {
  const parts = {
    btnBuy: Button,
    cost: Node,
    price: at('cost/num', Label),
    tab: [Label],
    star: [Node],
  } as const;
  const bound = bindParts(instantiate(shop), parts);
  expect(bound.btnBuy.node.name).toBe('btnBuy');
  expect(bound.price.node.parent).toBe(bound.cost);
  expect(bound.tab.map((label) => label.text)).toEqual(['tab0', 'tab1']);
  expect(bound.star.map((node) => node.name)).toEqual(['star1', 'star2']);
});

// Each case must yield exactly one report. For `page`, neither "page0" nor "page1" exists, so the
// empty list is reported by the name "page1".
it.each([
  [{ btnSell: Button }, 'lacks "btnSell"'],
  [{ cost: Button }, 'lacks a Button on "cost"'],
  [{ num: Label }, `has several nodes "num": use at('path', …)`],
  [{ price: at('cost/sum', Label) }, 'lacks "cost/sum"'],
  [{ page: [Node] as const }, 'lacks "page1"'],
])('reports missing and ambiguous parts (%#)', (parts, problem) => {
  const problems: string[] = [];
  bindParts(instantiate(shop), parts, (problem) => problems.push(problem));
  expect(problems).toEqual([`view "UIShop" ${problem}`]);
});

it('rejects parts with the name of an existing field', () => {
  // @ts-expect-error
  withParts(BaseComponent, { node: Node });
  // @ts-expect-error
  withParts(BaseComponent, { title: Label, enabled: Label });
});
