/*
 * Plays through the page of a single card with taps, from feeding and awakening to rebirth, cores
 * and the handbook. The tests share one `game`, which is replaced before each of them. Goods and
 * card states are set up on the server's side, through `give` or a direct change inside
 * `game.world.act`, and a `pass` then lets them reach the client before anything is read or
 * tapped. The results are checked on two sides: what the screen or the client's data shows, and
 * what the server's records hold. Tests about slow replies raise `game.delay` once their goods
 * have arrived.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { chipOf, coreOf, item } from '../../content/card-game/tables/ids.ts';
import { cards, items } from '../../server/card-game/belongings.ts';
import { gain } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { CharacterAwakeCostConfig } from '../../src/card-game/tables/cards.ts';
import { Rarity } from '../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { ScrollView } from '../../src/engine/controls/scroll-view.ts';
import { centerOf } from '../../src/engine/input/hit-test.ts';
import { touches } from '../../src/engine/input/touches.ts';
import { Node } from '../../src/engine/node/node.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { buttons } from '../game/buttons.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { loadSlowly } from '../game/load-slowly.ts';
import { find, isThere, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

/**
 * The page of the open tab hangs below this node, so the names of its children tell which tab is
 * showing.
 */
const PAGE = 'UICardHome/content/sheet/RootDetailInfo';
const [FOX, PRINCESS, LION] = [91001, 91003, 91004];

let game: HomeGame;

beforeEach(async () => {
  game = await CardGame.start();
});
// The spy on `resourceManager` sits on an object that outlives a single game, so it would carry
// over into the next test.
afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * Takes pairs of an id and a count, where cards and items are mixed freely. The wait lets the
 * client learn of the goods. Call it before raising `game.delay`, as the short wait is fixed.
 */
const give = async (goods: readonly (readonly [number, number])[]) => {
  game.world.act(() => gain(game.player, goods));
  await pass(0.2);
};
/**
 * The number on the screen, not the one in the data. It may still be counting up, so let time pass
 * after a change before comparing it.
 */
const power = () => Number(textOf('UICardHome/content/sheet/power/numbers/now'));
/**
 * How many the server says are left of an item. It throws if the player has no entry for the item,
 * so give some first. An item that was used up still has its entry, with 0.
 */
const fed = (id: number) => items.of(game.player)[id]!.num;

/** Opens a card from the home screen, by the list. */
async function openCard(tab: string): Promise<void> {
  await press(find('UICardGame/content/places/tiles/view/content').children[0]!);
  await press(find('UICardList/content/scroller/view/content').children[0]!.find('girls/girl0')!);
  await openTab(tab);
}

/**
 * Finds the tab by its label, since the place of a tab in the row says little to a reader. A label
 * that isn't there makes the press fail.
 */
async function openTab(name: string): Promise<void> {
  const tabs = find('UICardHome/content/shelf/tabs').children;
  await press(tabs.find((each) => textOf(each.find('plain/text')!) === name)!);
}

test('holding food levels a card up with all of it, and its power counts up', async () => {
  await give([
    [LION, 1],
    [item.bread, 20],
  ]);
  const bread = fed(item.bread);
  await openCard('升级');
  const before = power();
  // Replies arrive during the next taps
  game.delay = 0.25;
  // `press` would let go at once, so the finger is put down and lifted by hand, with the same
  // touch id for both.
  const { x, y } = centerOf(find(`${PAGE}/TapUpLv/well/food/food0`));
  touches.start(1, x, y);
  await pass(4);
  touches.end(1, x, y);
  // The last replies are still under way when the finger lifts. This wait is longer than the delay
  // of 0.25, so both sides have settled before they are compared.
  await pass(1);
  const { level, exp } = cards.of(game.player)[LION]!;
  expect(level).toBeGreaterThan(2);
  expect(power()).toBeGreaterThan(before);
  expect(power()).toBe(APP.DATA.CardBag.Get(LION)!.ce);
  // The missing food equals the experience of all levels
  const costs = Array.from({ length: level - 1 }, (_, i) => Math.round(0.8 * (i + 1) ** 1.5) * 10);
  // A piece of bread is worth 50. The steps cost 10, 20 and 40 at first, so two pieces, worth 100,
  // would bring a new card to level 4 with 30 left over: 10 + 20 + 40 + 30 = 100. Food lost or
  // counted twice on the way would break the sum.
  expect(50 * (bread - fed(item.bread))).toBe(costs.reduce((sum, cost) => sum + cost, exp));
  expect(textOf('UICardHome/content/RootCard/island/gain')).toBe('');
});

test('cards are no longer new once the player has looked at them, also by the arrows', async () => {
  await give([FOX, PRINCESS, LION].map((id) => [id, 1] as const));
  const { CardBag, CollectionBag } = APP.DATA;
  const unseen = () => CardBag.Array.filter(({ id }) => CollectionBag.IsNew(id)).length;
  expect(unseen()).toBe(3);
  APP.BIZ.Active('BIZCardHome', CardBag.Array, CardBag.Array[0]!.id);
  await pass(POPPED);
  // Both arrows are tapped with replies this slow, so what was seen has to be remembered across
  // the change of card. Opening the page covers the first card and the two taps cover the others.
  game.delay = 1;
  await press('UICardHome/content/RootCard/island/btnRight');
  await press('UICardHome/content/RootCard/island/btnRight');
  await pass(2);
  expect(unseen()).toBe(0);
});

test('food that a card was seen eating counts, also after the player has gone on to another card', async () => {
  await give([
    [LION, 1],
    [FOX, 1],
    [item.bread, 20],
  ]);
  game.world.act(() => {
    // The step from level 9 costs 220, so the 100 and 50 gained below stay visible as `exp` and
    // don't turn into a level.
    for (const id of [LION, FOX]) cards.of(game.player)[id]!.level = 9;
  });
  await pass(0.2);
  // The order of this list is the order of the arrows, so the right arrow leads from LION to FOX.
  // The last argument picks the tab with the food.
  APP.BIZ.Active(
    'BIZCardHome',
    [LION, FOX].map((id) => APP.DATA.CardBag.Get(id)!),
    LION,
    1,
  );
  await pass(POPPED);
  const bread = fed(item.bread);
  const food = `${PAGE}/TapUpLv/well/food/food0`;
  const left = () => Number(textOf(`${food}/RBNum/text`));
  game.delay = 1;
  // The second piece is eaten while the first one is on its way
  for (let piece = 0; piece < 2; piece++) await tap(find(food));
  await press('UICardHome/content/RootCard/island/btnRight');
  await tap(find(food));
  // The screen has already taken off all three pieces here. After the wait, the server must have
  // come to the same count.
  expect(left()).toBe(bread - 3);
  await pass(5);
  expect([left(), fed(item.bread)]).toEqual([bread - 3, bread - 3]);
  // The label may break the name into several lines, so the breaks go before the comparison.
  const name = textOf('UICardHome/content/RootCard/who/name').replaceAll('\n', '');
  expect(name).toBe(APP.DATA.CardBag.Get(FOX)!.cfg.name);
  // Two pieces went to LION and one to FOX: 2 × 50 = 100 and 1 × 50 = 50. Had the late food gone
  // to the card on the screen, FOX would have gained more than its share.
  expect([LION, FOX].map((id) => cards.of(game.player)[id]!.exp)).toEqual([100, 50]);
});

test('after a refusal or a lost link the screen still shows the same card', async () => {
  await give([[LION, 1]]);
  await openCard('升级');
  const had = textOf(`${PAGE}/TapUpLv/well/food/food0/RBNum/text`);
  // The refusal holds for this kind of request until it is cleared, so it is lifted before the
  // same button is tried again.
  game.refusing.set('cultivate.C2S_KnightLevelUp', 1002);
  await press(`${PAGE}/TapUpLv/levelUp/btnUp1`);
  game.refusing.clear();
  expect(textOf(`${PAGE}/TapUpLv/well/food/food0/RBNum/text`)).toBe(had);
  await press(`${PAGE}/TapUpLv/levelUp/btnUp1`);
  const { level } = cards.of(game.player)[LION]!;
  expect(level).toBeGreaterThan(1);

  // The page stays open across the lost link. The next tap must work on the new connection and
  // bring the screen to the level that the server holds.
  game.loseLink();
  game.connect();
  await pass(1);
  await press(`${PAGE}/TapUpLv/levelUp/btnUp1`);
  await pass(1);
  expect(textOf(`${PAGE}/TapUpLv/now/level`)).toBe(`Lv.${cards.of(game.player)[LION]!.level}`);
  expect(cards.of(game.player)[LION]!.level).toBeGreaterThan(level);
});

test('at its level cap a card can awaken and learn a talent, and the screen shows each step', async () => {
  await give([
    [FOX, 1],
    [item.honey, 1],
    [item.toothbrush, 50],
    [chipOf(FOX), 50],
    [item.coin, 100_000],
  ]);
  await openCard('升级');
  const steps = [power()];
  // Records the power after each step. The wait lets the number finish counting, or a value from
  // halfway would be stored.
  const then = async (path: string) => {
    await press(`${PAGE}/${path}`);
    await pass(1);
    steps.push(power());
  };
  await then('TapUpLv/levelUp/btnUp5');
  await then('TapUpLv/levelUp/btnUp5');
  expect(cards.of(game.player)[FOX]!.level).toBe(10);
  // The list of stars leads back to the button for awakening
  await openTab('星级');
  await press(find(`${PAGE}/TapAwake/stars/view/content`).children[0]!.find('btnGrow')!);
  await then('TapUpLv/awake/btnAwake');
  await openTab('天赋');
  await then('TapTalent/advance/btnAdcance');
  // Holds only if the power rose strictly at each step. A repeated value would vanish in the set,
  // as 10, 20, 20 becomes 10, 20, and a drop would be moved by the sorting.
  expect(steps).toEqual([...new Set(steps)].sort((a, b) => a - b));
  expect(cards.of(game.player)[FOX]).toMatchObject({ awake: 1, upgrade: 1 });
});

test('missing goods for an awakening lead to their sources', async () => {
  await give([
    [FOX, 1],
    [item.honey, 1],
  ]);
  await openCard('升级');
  await press(`${PAGE}/TapUpLv/levelUp/btnUp5`);
  await press(`${PAGE}/TapUpLv/levelUp/btnUp5`);
  await press(`${PAGE}/TapUpLv/awake/btnAwake`);
  // Neither the toothbrushes nor the coins of the test before were given here, so the tap changes
  // nothing on the card and opens the details of an item instead.
  expect(cards.of(game.player)[FOX]!.awake).toBe(0);
  expect(APP.BIZ.Focus!.activeBranches().map(({ Name }) => Name)).toContain('BIZDialogItemDetail');
});

test("pieces merge into a card, and a missing card's page leads to the other missing ones", async () => {
  await give([
    [LION, 1],
    [chipOf(PRINCESS), 40],
  ]);
  await press(find('UICardGame/content/places/tiles/view/content').children[0]!);
  // Looks the row up anew at each call, as the list is left and shown again between the two uses.
  const line = (i: number) => find('UICardList/content/scroller/view/content').children[i]!;
  await press(line(1).find('girls/girl0')!);
  expect(textOf('UICardHandbook/content/RootCard/who/raceText')).toMatch(/族$/);
  await press('UICardHandbook/content/shelf/btnBack');
  await press(line(0).find('girls/girl0/btnRecruit')!);
  await pass(POPPED);
  // The server keys cards by id, and object keys are strings, hence the conversion. All 40 pieces
  // are used up by the merge.
  expect(Object.keys(cards.of(game.player)).map(Number)).toContain(PRINCESS);
  expect(items.of(game.player)[chipOf(PRINCESS)]!.num).toBe(0);
});

test("a golden card's last awakening is paid with the pieces that the player chooses", async () => {
  const UNICORN = 91022;
  await give([
    [FOX, 1],
    [item.sunbeam, 99],
    [item.coin, 1_000_000],
    [chipOf(FOX), 5],
    [chipOf(UNICORN), 30],
    [chipOf(PRINCESS), 30],
  ]);
  // Sets the card just before its last awakening, with a player's level to match, which saves
  // playing up to it.
  game.world.act(() => {
    profiles.of(game.player).level = 40;
    Object.assign(cards.of(game.player)[FOX]!, { level: 50, awake: 4 });
  });
  await pass(0.2);
  await openCard('觉醒');
  // No pieces are chosen yet, so this tap must leave the card at 4. The same button works further
  // down, once the choice is made.
  await press(`${PAGE}/TapUpLv/awake/btnAwake`);
  expect(cards.of(game.player)[FOX]!.awake).toBe(4);
  await press(`${PAGE}/TapUpLv/well/cost/cost1`);
  const choices = find('UISwitchShowGirl_CardBag4GirlFlow/content/cards/view/content').children;
  // Only cards of the same people are offered
  expect(choices.map((each) => textOf(each.find('sign/count')!))).toEqual(['0/5', '0/30']);
  for (const each of choices) await press(each);
  await press('UISwitchShowGirl_CardBag4GirlFlow/content/btnOK');
  await press(`${PAGE}/TapUpLv/awake/btnAwake`);
  expect(cards.of(game.player)[FOX]!.awake).toBe(5);
  // The awakening takes 20 pieces. All 5 of FOX go first and UNICORN pays the other 15, which
  // leaves 30 - 15 = 15.
  expect([fed(chipOf(FOX)), fed(chipOf(UNICORN))]).toEqual([0, 15]);
});

test('a golden card with all stars rises to a higher rarity, which makes its stars stronger', async () => {
  await give([
    [FOX, 1],
    [item.sunbeam, 99],
    [item.thankYouCard, 99],
    [item.coin, 1_000_000],
    [chipOf(FOX), 99],
  ]);
  game.world.act(() => Object.assign(cards.of(game.player)[FOX]!, { level: 30, awake: 5 }));
  await pass(0.2);
  await openCard('升级');
  // It can also eat on
  await press(`${PAGE}/TapUpLv/levelUp/btnRareUp`);
  const firstStar = () => APP.DATA.CardBag.Get(FOX)!.sheet.passives.awake[0]!.params[1]!;
  // Both values must be read before the awakening, since `firstStar` looks at the card as it is at
  // the time of the call.
  const [before, bonus] = [power(), firstStar()];
  await press(`${PAGE}/TapUpLv/awake/btnAwake`);
  await pass(1);
  // The rise costs 20 pieces of the card itself: 99 - 20 = 79.
  expect([cards.of(game.player)[FOX]!.limitlevel, fed(chipOf(FOX))]).toEqual([1, 79]);
  expect(firstStar()).toBeCloseTo(1.5 * bonus);
  expect(power()).toBeGreaterThan(before);
});

// Either way turns the card red on its own page and in the team. The list differs: it still shows
// gold after three raises of the rarity, but red for the full heart, so the expected colour there
// is part of each case.
test.each([
  ['its rarity has been raised three times', { awake: 5, limitlevel: 3 }, '金色'],
  ['its heart is full', { heartlevel: [{ key: 3, value: 10 }] }, '红色'],
])('a golden card turns red when %s', async (_, grown, inList) => {
  await give([[FOX, 1]]);
  // The number of diamonds on a small card is its rank: 3 is gold and 4 is red. Index 0 is a
  // filler, for a card without diamonds.
  const rankOf = (card: Node) => ['', '蓝色', '紫色', '金色', '红色'][card.find('diamonds')!.children.length];
  const stage = 'UICardHome/content/RootCard';
  // Starts and ends on the home screen of the card game, so it can run once before the change and
  // once after it. It returns the rank on the card's page, the number of nodes in the figure and
  // the rank in the list.
  const look = async () => {
    await openCard('信息');
    const seen = [textOf(`${stage}/who/rankText`), find(`${stage}/island/things/figure`).children.length];
    await press('UICardHome/content/shelf/btnBack');
    const listed = find('UICardList/content/scroller/view/content').children[0]!.find(
      'girls/girl0/frame/card',
    )!;
    seen.push(rankOf(listed)!);
    await press('UICardList/content/shelf/btnBack');
    return seen;
  };
  expect(await look()).toEqual(['金色', 1, '金色']);
  game.world.act(() => Object.assign(cards.of(game.player)[FOX]!, grown));
  await pass(0.2);
  // The figure has a glow behind it
  expect(await look()).toEqual(['红色', 2, inList]);
  await APP.DATA.Team.SetLineUp(0, APP.DATA.CardBag.Get(FOX)!, () => {});
  await pass(0.5);
  APP.BIZ.Active('BIZTeam');
  await pass(POPPED);
  const places = find('UITeam/content/field').children[0]!.children;
  // Most places may be without a card or have a hidden one, so the search takes the first that is
  // active.
  const standing = places.map((place) => place.find('card')).find((card) => card?.active);
  expect(rankOf(standing!)).toBe('红色');
});

/** Opens a card that the player can awaken. */
async function openSleeper(): Promise<void> {
  await give([
    [LION, 1],
    [item.toothbrush, 99],
    [item.coin, 100_000],
  ]);
  // Level 10 is the cap of a card that hasn't awakened, and awakening needs it. Setting it
  // directly uses up no food.
  game.world.act(() => Object.assign(cards.of(game.player)[LION]!, { level: 10 }));
  await pass(0.2);
  await openCard('觉醒');
}

test('the player waits while an awakening loads', async () => {
  await openSleeper();
  loadSlowly('UIAwakening', 1);
  await press(`${PAGE}/TapUpLv/awake/btnAwake`);
  // Until the screen has loaded there is nothing to tap, so a second tap can't start another
  // awakening.
  expect([isThere('UIAwakening'), buttons().length]).toEqual([false, 0]);
  await game.until(() => isThere('UIAwakening'));
});

test('an awakening ends if the figure of the card is missing', async () => {
  await openSleeper();
  // An empty node stands in for the figure, so nothing in it can play or report its end. The
  // awakening still has to close and bring back the card's home that it hides.
  vi.spyOn(resourceManager, 'loadSpineHumanPrefab').mockReturnValue(new Node());
  await press(`${PAGE}/TapUpLv/awake/btnAwake`);
  await game.until(() => isThere('UIAwakening'));
  await pass(2.2);
  expect([isThere('UIAwakening'), find('UICardHome/content/RootCard/island/things').active]).toEqual([
    false,
    true,
  ]);
});

test("a late awakening doesn't cover what the player has opened since", async () => {
  await openSleeper();
  game.delay = 2;
  await press(`${PAGE}/TapUpLv/awake/btnAwake`);
  await press(`${PAGE}/TapUpLv/well/cost/cost0`);
  // Waits for the client's own data, which proves that the late reply has arrived. Checking
  // earlier would pass just because nothing had come yet.
  await game.until(() => APP.DATA.CardBag.Get(LION)!.awakeLevel === 1);
  await pass(0.5);
  expect(isThere('UIAwakening')).toBe(false);
});

test('a reborn card returns what it has eaten and paid', async () => {
  await give([
    [LION, 1],
    [item.honey, 2],
    [item.toothbrush, 99],
    [item.coin, 100_000],
    [item.diamond, 100],
  ]);
  // Reads the counts anew at each call. The diamonds are left out, so their count is not part of
  // the comparison.
  const held = () => [item.honey, item.toothbrush, item.coin].map(fed);
  const before = held();
  game.world.act(() => Object.assign(cards.of(game.player)[LION]!, { level: 10 }));
  await pass(0.2);
  await openCard('觉醒');
  await press(`${PAGE}/TapUpLv/awake/btnAwake`);
  // A tap skips the awakening, which hides the card's home
  expect(find('UICardHome/content/RootCard/island/things').active).toBe(false);
  await press('UIAwakening/btnSkip');
  expect(find('UICardHome/content/RootCard/island/things').active).toBe(true);
  expect(cards.of(game.player)[LION]).toMatchObject({ level: 10, awake: 1 });
  await openTab('信息');
  const scroll = find(`${PAGE}/TapCardInfoFull/scroll`);
  // The button lies far down in the sections, and a tap needs it within the visible part.
  scroll.getComponent(ScrollView)!.scrollToBottom();
  await press(scroll.find('view/sections/Introuduction/head/btnReborn')!);
  await press('UIDialog/Content/btnEnsure');
  await pass(POPPED);
  expect(cards.of(game.player)[LION]).toMatchObject({ level: 1, exp: 0, awake: 0 });
  // The counts may end up higher than before, because level 10 was set without feeding. So the
  // test asks for at least the old amounts, not for equal ones.
  expect(held().map((count, i) => count >= before[i]!)).toEqual([true, true, true]);
});

test('before a rebirth, the player learns which pieces are lost', async () => {
  await give([[FOX, 1]]);
  // Cancels the dialog at the end, so the card isn't reborn and the next call can ask again with
  // another number of stars.
  const question = async (awake: number) => {
    game.world.act(() => Object.assign(cards.of(game.player)[FOX]!, { level: 10, awake }));
    await pass(0.2);
    await openTab('星级');
    await openTab('信息');
    find(`${PAGE}/TapCardInfoFull/scroll`).getComponent(ScrollView)!.scrollToBottom();
    await press(find(`${PAGE}/TapCardInfoFull/scroll/view/sections/Introuduction/head/btnReborn`));
    const text = textOf('UIDialog/Content/txtContent');
    await press('UIDialog/Content/btnCancel');
    return text;
  };
  await openCard('信息');
  expect(await question(1)).not.toContain('回不来');
  // The number of entries in the cost table, less one, gives the highest awakening. The 20 pieces
  // in the text are as many as the last awakening of a golden card costs.
  expect(await question(Object.keys(CharacterAwakeCostConfig.data![Rarity.Gold]!).length - 1)).toContain(
    '20片碎片回不来',
  );
});

test("a locked tab says so, and the card's home opens at its first tab instead", async () => {
  await give([[FOX, 1]]);
  game.world.act(() => {
    profiles.of(game.player).level = 3;
  });
  // The new level is announced, too
  await pass(3);
  const EQUIPMENT = 5;
  // Asks for a tab that needs level 6 while the player has level 3. The page must open all the
  // same, with the tip and its first tab.
  APP.BIZ.Active('BIZCardHome', APP.DATA.CardBag.Array, FOX, EQUIPMENT);
  await game.until(() => APP.GUI.Search('UITips'));
  expect(textOf('UITips/Content/BG/MSGContent')).toBe('你升到6级后开启装备');
  expect(find(PAGE).children.map(({ name }) => name)).toEqual(['TapCardInfoFull']);
});

test("the card's home has a slot for its core, which is marked while its own core lies unused", async () => {
  const CORES_OPEN = 10;
  await give([
    [FOX, 1],
    [coreOf(FOX), 1],
  ]);
  game.world.act(() => {
    profiles.of(game.player).level = CORES_OPEN;
  });
  await pass(0.2);
  await openCard('信息');
  // The core's slot is the last visible one of the row. It is looked up at each use, so the check
  // after wearing the core sees the current state of its mark.
  const slot = () => find('UICardHome/content/RootCard/ways').children.findLast(({ active }) => active)!;
  expect([textOf(slot().find('text')!), slot().find('dot')!.active]).toEqual(['核心', true]);
  await press(slot());
  await press(find('UIWearList/content/rows/view/content').children[0]!.find('action')!);
  await press('UIDialog/Content/btnEnsure');
  await pass(1);
  expect([cards.of(game.player)[FOX]!.exclusiveid > 0, slot().find('dot')!.active]).toEqual([true, false]);
});

test('the handbook shows only the picture of a card that the player never had, and golden ones also in red', async () => {
  await give([[FOX, 1]]);
  APP.BIZ.Active('BIZGirlDetailInfo', 0, [FOX, PRINCESS]);
  await pass(POPPED);
  const stage = 'UICardHandbook/content/RootCard';
  const ways = () => find(`${stage}/ways`).children.filter(({ active }) => active);
  const tapWay = (name: string) => press(ways().find((way) => textOf(way.find('text')!) === name)!);
  // Pairs the rank with whether the framed picture shows, so one line of the table below describes
  // one view.
  const look = () => [textOf(`${stage}/who/rankText`), find(`${stage}/island/things/framed`).active];
  const seen = [look()];
  await tapWay('突破后');
  seen.push(look());
  await tapWay('真身');
  seen.push(look());
  await press(`${stage}/island/btnRight`);
  seen.push(look());
  expect(seen).toEqual([
    ['金色', true],
    ['红色', true],
    ['红色', false],
    ['金色', true],
  ]);
  // These are the buttons on the page of PRINCESS, which the player never had. The three ways to
  // change the picture must be absent, while other buttons may be there.
  const names = ways().map((way) => textOf(way.find('text')!));
  expect(names.filter((name) => ['真身', '卡面', '突破后'].includes(name))).toEqual([]);
});

test("the refuge leads to the arms of the team's first card, and back to the refuge", async () => {
  await give([[FOX, 1]]);
  // FOX is the player's only card, so the best line-up puts it first.
  APP.DATA.Team.SetBestLineUp();
  game.world.act(() => {
    profiles.of(game.player).level = 20;
  });
  await pass(0.5);
  APP.BIZ.Active('BIZSanctuaryNew');
  await pass(POPPED);
  APP.Helper.ConditionHelper.Goto(FunctionType.ResArms);
  await pass(POPPED);
  expect(find(PAGE).children.map(({ name }) => name)).toEqual(['TapWear']);
  // The page was opened from the refuge, so going back must lead there and not to the list of
  // cards.
  await press('UICardHome/content/shelf/btnBack');
  expect(APP.BIZ.Focus!.Name).toBe('BIZSanctuaryNew');
});
