/*
 * Checks the bar of currencies with the real prefab in a started game. Each test fills the bag
 * through `hold`, opens a bar for a list of item ids, and reads the texts of its visible slots.
 * Bag, stage and clock are shared, so the bag is cleared and filled anew before each test.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { ItemIDEnum } from '../../core/enums/item-id.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, tap, until } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { startGame } from '../../start/testing.ts';
import { ShowAssets } from '../toolbox/cells.ts';
import { UIViewBase } from '../view/ui-view-base.ts';
import type { UIAssets } from './ui-assets.ts';

const { DIAMOND, COIN, POWER, ARENACOIN } = ItemIDEnum;

beforeAll(async () => {
  await startGame();
  const prefab = await until(assetLoader.loadRes('home/UIAssets', 'prefab', null, 'ui'));
  new ResLoadBase().singlePrefabPushToDic(prefab.name, prefab);
});
beforeEach(() => {
  APP.DATA.ItemBag.Clear();
  hold({ [DIAMOND]: 12_345_678, [COIN]: 50, [POWER]: 29, [ARENACOIN]: 7 });
});

/**
 * Sets new counts for the given items and leaves the others alone. Object keys are strings, so the
 * ids are turned back into numbers.
 */
function hold(counts: Record<number, number>): void {
  const items = Object.entries(counts).map(([id, num]) => ({ id: Number(id), num }));
  APP.DATA.ItemBag.OpData({ update: items });
}

async function open(
  itemIds: number[],
  notAutoRefresh?: boolean,
): Promise<{ view: UIViewBase; bar: UIAssets }> {
  const node = new Node('screen');
  node.setPosition(375, 1200);
  stage.addChild(node);
  const view = node.addComponent(UIViewBase);
  // The bar belongs to `view`, whose closing ends its updates. Without the last argument it
  // refreshes itself when the bag changes.
  const bar = ShowAssets(view, node, itemIds, notAutoRefresh);
  await pass(0);
  return { view, bar };
}

/**
 * Slots in use are the active ones, in the order of the ids passed to `open`.
 */
const slots = (bar: UIAssets) => bar.assetInfos.map(({ node }) => node).filter((node) => node.active);
const texts = (bar: UIAssets) => slots(bar).map((slot) => slot.getChild('num')!.getComponent(Label)!.text);

it('shows the player’s currencies, and updates them until its view closes', async () => {
  const { view, bar } = await open([DIAMOND, ARENACOIN]);
  // 12,345,678 is 1234.5678 times ten thousand. The fraction is cut off, not rounded.
  expect(texts(bar)).toEqual(['1234万', '7']);
  hold({ [ARENACOIN]: 8 });
  expect(texts(bar)).toEqual(['1234万', '8']);
  view.Close();
  hold({ [ARENACOIN]: 9 });
  expect(texts(bar)[1]).toBe('8');
});

it('can leave the updates to its screen', async () => {
  const { bar } = await open([COIN], true);
  hold({ [COIN]: 60 });
  // The bag already holds 60, but this bar waits for the event below.
  expect(texts(bar)).toEqual(['50']);
  EventManager.TriggerListener(EventType.OnForceUpdateAsset);
  expect(texts(bar)).toEqual(['60']);
});

it('counts down to the next stamina while some is missing', async () => {
  const { bar } = await open([COIN, POWER]);
  const timer = bar.UITimer;
  // A point of stamina takes 600 seconds, so 590 seconds after the last one, 10 are left. The time
  // is set before `hold`, whose update makes the bar read it.
  APP.DATA.Energy.LastRecoverTime = APP.TIME.Now() - 590;
  hold({ [POWER]: 28 });
  expect([texts(bar)[1], timer.node.parent, timer.text]).toEqual(['28/30', slots(bar)[1], '00:10']);
  await pass(3);
  expect(timer.text).toBe('00:07');
  // Far more than the remaining 7 seconds pass, and the text must stop at zero.
  await pass(20);
  expect(timer.text).toBe('00:00');
  // With 30 of 30 nothing is left to recover, so the timer disappears.
  hold({ [POWER]: 30 });
  expect(timer.node.active).toBe(false);
});

it('opens the places where more can be bought', async () => {
  // Replaces the call that opens a screen, so the test sees its argument and nothing opens.
  const additive = vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  const { bar } = await open([ARENACOIN, POWER]);
  const [, power] = slots(bar).map((slot) => slot.getChild('addBtn')!);
  // Of these two, only stamina has a button for buying more.
  expect(slots(bar).map((slot) => slot.getChild('addBtn')!.active)).toEqual([false, true]);
  await tap(power!);
  expect(additive).toHaveBeenCalledWith('BIZEnergyQuickBuy');
});
