/*
 * Checks what opens when the server's replies or a view's files come late and the player has
 * meanwhile tapped something else or received a reward. Each test brings up a screen first and
 * then raises `game.delay` or slows down a loader, so only the step in question is late. The
 * results are read from the active branches of the focused screen and from the nodes on it. Waits
 * combine `LATE`, `POPPED` and `REVEALED`, so changing one of them shifts what has arrived at each
 * assertion.
 */
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { APP } from '../../src/core/app.ts';
import { ItemIDEnum } from '../../src/core/enums/item-id.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { TimeUtil } from '../../src/core/time/time-util.ts';
import { pass, tap, until } from '../../src/engine/testing.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { showAwards, showDrawnGems, showDrawnPartners } from '../../src/ui/rewards/show-ui-rewards.ts';
import { buttons } from './buttons.ts';
import { HomeGame, POPPED } from './home-game.ts';
import { find, isThere, press, textOf } from './on-screen.ts';

for (const name of ['BIZBattle', 'BIZLogin']) replaceController(name, class extends BIZBase {});

/** Seconds by which the server's messages are late. */
const LATE = 1;
/** Seconds until a short list of rewards can be closed. */
const REVEALED = 1.2;
const REWARD = 'UIGetItemNew';
const AWARDS = [{ value: ItemIDEnum.COIN, size: 5 }];

let game: HomeGame;
beforeEach(async () => {
  game = await HomeGame.start({ past: 'grown' });
  await until(resourceManager.resPrefabHome.load());
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * Names the open branches of the focused screen, not the screen itself.
 */
const openScreens = () => APP.BIZ.Focus!.activeBranches().map(({ Name }) => Name);
const house = (name: string) => [...find('UIBases').descendants()].find((node) => node.name === name)!;

/**
 * The wait is needed because the list can't be closed while it is still being revealed.
 */
async function closeReward(): Promise<void> {
  await pass(REVEALED);
  await press(`${REWARD}/content/next`);
}

test('of two requested screens, only the last one opens', async () => {
  APP.BIZ.Active('BIZBases');
  await pass(POPPED);
  game.delay = LATE;
  await tap(house('btnGuild'));
  // Shorter than `LATE`, so the first reply is still on its way when the second button is tapped.
  await pass(0.3);
  await tap(house('btnAdventure'));
  await pass(LATE + POPPED);
  expect(openScreens()).toEqual(['BIZAdventure']);
  await press('UIAdventure/BottomBack/bg/CommonBack');
  // The same button opens its screen, however often it is tapped.
  await tap(house('btnGuild'));
  await pass(0.5);
  await tap(house('btnGuild'));
  await pass(LATE + POPPED);
  expect(openScreens()).toEqual(['BIZGang']);
});

test('a late screen waits until the player has seen a reward', async () => {
  await game.popUp('BIZCompetition');
  game.delay = LATE;
  await tap(find('UICompetition/actScroll/layout/arena/btnChallenge'));
  // Appears between the tap and its reply, so the arena has to wait until the reward is closed.
  showAwards(AWARDS);
  await pass(LATE + POPPED);
  expect([isThere(REWARD), isThere('UIArena')]).toEqual([true, false]);
  await closeReward();
  expect([isThere(REWARD), APP.BIZ.Focus!.Name]).toEqual([false, 'BIZArena']);
});

// The reverse order of the test before: the reward was there first and lies underneath, so the
// arena opens without waiting for it.
test('a reward below the tapped screen holds nothing back', async () => {
  APP.BIZ.Active('BIZHome');
  showAwards(AWARDS);
  await pass(REVEALED);
  // As a link in an item's description does
  APP.BIZ.Additive('BIZCompetition');
  await pass(POPPED);
  await press('UICompetition/actScroll/layout/arena/btnChallenge');
  expect(APP.BIZ.Focus!.Name).toBe('BIZArena');
});

// The spies are wrapped in functions because the table is built before any test runs, and
// `afterEach` removes spies after each one.
test.each<[name: string, load: () => MockInstance, show: () => void]>([
  ['drawn gems', () => vi.spyOn(resourceManager.resPrefabShop, 'loadGemChest'), () => showDrawnGems(AWARDS)],
  [
    'drawn partners',
    () => vi.spyOn(resourceManager.resBases, 'loadPartnerEntrance'),
    () => showDrawnPartners(AWARDS),
  ],
])('while the view of %s loads, the player waits, and other rewards show as well', async (_, load, show) => {
  await game.popUp('BIZCompetition');
  // 1000 seconds is far longer than the test waits, so the view never arrives and the pop-ups have
  // to open without it.
  load().mockImplementation(() => TimeUtil.waitSeconds(1000 * LATE));
  for (let i = 0; i < 2; i++) show();
  showAwards(AWARDS);
  await pass(0.1);
  expect(buttons()).toEqual([]);
  await pass(LATE + POPPED);
  // Two draws and one ordinary reward: none is dropped or merged.
  expect(openScreens().filter((name) => /Get.*New/.test(name))).toHaveLength(3);
});

test.each(['BIZBattle', 'BIZLogin'])(
  'rewards that arrive during %s show after it, together',
  async (screen) => {
    APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer') as typeof APP.MainLayer;
    await pass(0.5);
    APP.BIZ.Active(screen);
    showAwards(AWARDS);
    showDrawnPartners(AWARDS);
    await pass(POPPED);
    expect(isThere(REWARD)).toBe(false);
    // Where an arena battle ends
    APP.BIZ.Active('BIZArena');
    await pass(POPPED + REVEALED);
    // Two rewards of 5 of the same item become one cell with 10, and a single close is enough to
    // dismiss them.
    const cells = find(`${REWARD}/content/list/view/content`).children.filter(({ active }) => active);
    expect(cells.map((cell) => textOf(cell.find('ItemUnit/num')!))).toEqual(['10']);
    await closeReward();
    expect(isThere(REWARD)).toBe(false);
  },
);
