/*
 * Plays the reward popups through in a started game, with taps and with time moved on by `pass`,
 * and checks what a player would see and hear. Before each test a fresh game gets an empty screen
 * to carry the popups, and the sounds are caught in `heard`. The helpers read the topmost popup
 * back as counts, sounds and glows. Waits are sums of the animation's own times, so a changed
 * interval or confetti length shifts the expected values here.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { Platform } from '../../core/platform/platform.ts';
import type { Node } from '../../engine/node/node.ts';
import { pass, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { startGame } from '../../start/testing.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';
import { ShowLevelUpWhenFree, TryRecordLevelUp } from './held-level-up.ts';
import { AddRechargeReward, TryShowRechargeReward } from './recharge-rewards-uncalled.ts';
import { ShowUIRewards, showDrawnGems } from './show-ui-rewards.ts';

registerController('BIZPlain', class extends BIZBase {});

const DIAMONDS = 999999;
const COINS = 999998;
/**
 * Seconds of confetti before the goods: `Celebration` starts them from `onComplete`, so later
 * waits are counted from this moment.
 */
const CELEBRATION = 0.6;

const popups = () =>
  [1, 2]
    .flatMap((layer) => APP.GUI.getGUILayers(layer).children)
    .filter(({ name }) => name === 'UIGetItemNew');
/**
 * Takes the last popup, so with two open it reads the later one within a layer, and one on layer 2
 * before one on layer 1.
 */
const find = (path: string) => popups().at(-1)!.find(path)!;
/** The counts that are visible on the screen. */
const counts = () =>
  ['content/list/view/content', 'content/scroll/view/layout']
    .flatMap((path) => (find(path).activeInHierarchy ? find(path).children : []))
    .filter((cell) => cell.active && cell.scaleX > 0)
    .map((cell) => cell.find('ItemUnit/num')!.getComponent(Label)!.text);
/**
 * Equal ids with counts from 1 upwards, so that each text tells which cell is there: `some(3)`
 * gives 1, 2, 3.
 */
const some = (count: number) => Array.from({ length: count }, (_, i) => ({ id: DIAMONDS, num: i + 1 }));
const open = (count: number, layer: number | null = null, showKind?: number) =>
  ShowUIRewards(some(count), layer, false, showKind);

let heard: string[];
/** The sounds played since the last call. */
const sounds = () => heard.splice(0).join(' ');

beforeEach(async () => {
  await startGame();
  heard = [];
  // Keeps only the reward sounds, as other effects would disturb the compared strings.
  vi.spyOn(Platform.audio, 'play').mockImplementation(async (path) => {
    if (path.startsWith('sounds/reward')) heard.push(path.replace('sounds/', ''));
    return null;
  });
  APP.BIZ.Active('BIZPlain');
  await pass(0);
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('adds up equal items, and sorts by quality', async () => {
  ShowUIRewards([
    { value: COINS, size: 3 },
    { award: { value: DIAMONDS, size: 1 } },
    { value: DIAMONDS, size: 0 },
    { value: COINS, size: 4 },
  ]);
  await pass(CELEBRATION + 0.5);
  expect(counts()).toEqual(['1', '7']);
});

it('shows a few as a list, and can be closed when all are there', async () => {
  open(3, 2);
  await pass(0.3);
  await tap(find('content/next'));
  await pass(CELEBRATION - 0.3);
  // The tap at 0.3 changed nothing, since a list can't be skipped. The cells exist by now, but
  // wait at scale 0 and so don't count.
  expect([counts(), sounds()]).toEqual([[], 'rewardOpen reward']);
  await pass(0.25);
  await tap(find('content/next'));
  // Cells start to grow 0.1, 0.2 and 0.3 seconds after the confetti. At 0.25 the third is still
  // missing, so the tap must not close the popup.
  expect([counts(), popups().length]).toEqual([['1', '2'], 1]);
  await pass(0.3);
  expect([counts(), sounds()]).toEqual([['1', '2', '3'], 'reward reward']);
  await tap(find('content/next'));
  await pass(0);
  expect(popups().length).toBe(0);
});

it('shows many one by one, or the rest at once after a tap', async () => {
  open(12);
  await pass(CELEBRATION + 0.36);
  // Four cells are placed after 0.36 seconds, but each waits another 0.1 before it grows, so three
  // are visible. The four `reward` sounds are one for the start and one for each visible cell.
  expect([counts(), sounds()]).toEqual([['1', '2', '3'], 'rewardOpen reward reward reward reward']);
  await tap(find('content/next'));
  await pass(0.06);
  // Comes while the last cells still grow, which takes 0.25 seconds after the skip, so the popup
  // has to stay.
  await tap(find('content/next'));
  await pass(0.25);
  // One sound is from the skip itself, the other from the fourth cell, which was already waiting
  // with its own. The cells placed by the skip are silent.
  expect([counts().length, sounds()]).toEqual([12, 'reward reward']);
  await tap(find('content/next'));
  await pass(0);
  expect(popups().length).toBe(0);
});

/**
 * The tens of a count tell the quality and the ones the order: the second gem of quality 4 has 42.
 * This holds for up to nine gems of a quality.
 */
const gemsOf = (quality: number, count: number) =>
  Object.values(ResTablesConfig.Ins.getTableByName('TableItem'))
    .filter((row) => row.type === ItemMajorType.Gem && row.quality === quality)
    .slice(0, count)
    .map(({ id }, i) => ({ value: id, size: i + 1 + 10 * quality }));
const isShining = (cell: Node) => [...cell.descendants()].some(({ name }) => name === 'treasure');

it('shows drawn gems coming out of a chest, the best one last and after a flight', async () => {
  showDrawnGems([...gemsOf(5, 1), ...gemsOf(3, 6), ...gemsOf(4, 2)]);
  const isThere = () => ['content/heading', 'content/next'].map((path) => find(path).active);
  await pass(0.45);
  // The band has begun to widen, but its title follows 0.1 seconds after its start and the hint
  // only when it is full, after 0.3.
  expect([isThere(), find('content/bg').width > 0]).toEqual([[false, false], true]);
  await pass(0.15 + 0.9);
  expect(isThere()).toEqual([true, true]);
  expect(counts()).toEqual(['31', '32', '33', '34', '35', '36', '41', '42', '51']);
  const best = find('content/scroll/view/layout').children.at(-1)!;
  // The best gem's cell has its place and scale, so 51 is counted above, while its item stays
  // invisible until the flying copy lands. The next tap lands it at once.
  expect(best.find('ItemUnit')!.opacity).toBe(0);
  await tap(find('content/next'));
  await pass(0);
  expect([best.find('ItemUnit')!.opacity, isShining(best)]).toEqual([255, true]);
  await tap(find('content/next'));
  await pass(0);
  expect(popups().length).toBe(0);
});

it('lets treasures shine among other rewards, but no materials or currencies of the same quality', async () => {
  const skin = 905030;
  ShowUIRewards([{ value: DIAMONDS, size: 1 }, { value: skin, size: 1 }, ...gemsOf(4, 1)]);
  await pass(CELEBRATION + 0.5);
  const cells = find('content/list/view/content').children.filter(({ active }) => active);
  expect(cells.map(isShining).filter(Boolean).length).toBe(1);
});

it('closes drawn gems only when all have been seen, however quick the taps', async () => {
  showDrawnGems([...gemsOf(3, 3), ...gemsOf(5, 1)]);
  await pass(0.1);
  const most: number[] = [];
  // The limit of 30 ends the loop even if the popup never closes. Counts are noted before each
  // tap, so a maximum of 4 proves that all gems were visible before it closed.
  for (let taps = 0; popups().length > 0 && taps < 30; taps++) {
    most.push(counts().length);
    await tap(find('mask'));
    await pass(0.1);
  }
  expect([popups().length, Math.max(...most)]).toEqual([0, 4]);
});

it('uses the list if asked to, and does not change the caller’s array', async () => {
  const rewards = some(7);
  ShowUIRewards(rewards, null, false, 1);
  await pass(CELEBRATION + 1);
  expect([counts().length, rewards.length]).toEqual([7, 7]);
  open(7);
  await pass(CELEBRATION + 1);
  expect([counts().length, popups().length]).toEqual([7, 2]);
});

it('calls back when the player closes it, but not when the screen below closes', async () => {
  const told: string[] = [];
  const show = async () => {
    APP.BIZ.Additive('BIZGetItemNew', some(1), () => told.push('closed'));
    Object.assign(APP.BIZ.GetBranch('BIZGetItemNew')!, { onConfirm: () => told.push('confirmed') });
    await pass(CELEBRATION + 0.3);
  };
  await show();
  await tap(find('content/next'));
  expect(told).toEqual(['closed', 'confirmed']);
  // The second call opens the view while the first is still open. Neither this nor the change of
  // screen may add to the two entries from the tap.
  await show();
  await show();
  APP.BIZ.Active('BIZPlain');
  await pass(0);
  expect([told.length, popups().length]).toEqual([2, 0]);
});

it('shows several lists of bought goods one after the other', async () => {
  open(1);
  await pass(CELEBRATION + 0.3);
  for (const num of [8, 9]) AddRechargeReward([{ id: DIAMONDS, num }]);
  // A popup is open, so this only hooks onto its `onConfirm`. Each close then brings the next
  // list, and the last one leaves the queue empty for later tests.
  TryShowRechargeReward();
  const shown: string[][] = [];
  for (let i = 0; i < 3; i++) {
    shown.push(counts());
    await tap(find('content/next'));
    // The 0.1 is the delay before a waiting list opens.
    await pass(0.1 + CELEBRATION + 0.3);
  }
  expect([shown, popups().length]).toEqual([[['1'], ['8'], ['9']], 0]);
});

it('shows a new level after the rewards that came with it', async () => {
  TryRecordLevelUp(3);
  // Its check runs 0.1 seconds later and by then finds the popup opened on the next line, so the
  // level stays recorded until that closes.
  ShowLevelUpWhenFree();
  open(1);
  await pass(CELEBRATION + 0.3);
  expect(APP.BIZ.IsAdditived('BIZLevelUp')).toBe(false);
  await tap(find('content/next'));
  await pass(0.2);
  expect([popups().length, APP.BIZ.IsAdditived('BIZLevelUp')]).toEqual([0, true]);
});
