/*
 * Checks a price list against a bag with known contents: the owned and needed amounts in each
 * cell, the first item that falls short, and what a tap on a cell opens. The bag is filled once
 * for both tests, so neither may change it. Each test gets its own list from `list`, which puts it
 * on the stage.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { costList } from '../../../content/views/kit/growth.ts';
import { placeChildren } from '../../../tools/content/place-children.ts';
import { APP } from '../../core/app.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, tap } from '../../engine/testing.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { startGame } from '../../start/testing.ts';
import { CostList } from './cost-list.ts';

beforeAll(async () => {
  await startGame();
  APP.DATA.ItemBag.SetData({
    items: [
      { id: item.coins, num: 4_567_890_123 },
      { id: item.weaponWood, num: 11 },
    ],
  });
});
afterAll(() => {
  vi.restoreAllMocks();
});

function list(): CostList {
  const node = instantiate(placeChildren(costList('costs'), () => undefined));
  node.setPosition(375, 600);
  stage.addChild(node);
  return CostList.make(node, console.error);
}

/**
 * Cells that are switched off don't count. The tags of the rich text are cut out, so that only the
 * amounts are compared.
 */
const texts = ({ node }: CostList) =>
  node.children
    .filter((cell) => cell.active)
    .map((cell) =>
      cell
        .getChild('num')!
        .getComponent(RichText)!
        .text.replace(/<[^>]*>/g, ''),
    );

it('shows owned and needed amounts, and finds the first missing item', async () => {
  const costs = list();
  costs.Show([
    [15, item.coins, 8668],
    [3, item.weaponWood, 12],
    [15, item.diamonds, 5],
  ]);
  // 4,567,890,123 coins are cut down to 456789 times 万 (10,000), while 8668 stays as it is.
  // Diamonds are lacking too, but the wood comes first in the price.
  expect([texts(costs), costs.lacking]).toEqual([['456789万/8668', '11/12', '0/5'], item.weaponWood]);
  costs.Show([[3, item.weaponWood, 11]]);
  expect([texts(costs), costs.lacking]).toEqual([['11/11'], null]);
  costs.Show([]);
  expect([costs.node.active, costs.lacking]).toEqual([false, null]);
});

it('opens the description of a tapped item', async () => {
  const costs = list();
  costs.Show([
    [15, item.coins, 1],
    [3, item.weaponWood, 12],
  ]);
  await pass(0.1);
  const open = vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  // The second cell shows the wood. The description gets the 11 that the player owns, not the 12
  // that are needed.
  await tap(costs.node.children[1]!);
  expect(open.mock.lastCall?.slice(0, 3)).toEqual(['BIZItemDetail', item.weaponWood, 11]);
});
