/*
 * Plays the game's events on their screens: sign-in, tasks, gifts, capsules, turned cards and
 * seasons. The hook starts a new game at level 20 for each test. A test mostly prepares the
 * server's records, waits until the client has heard of them, opens the event and presses its
 * buttons. It then compares the server's counts with the words on the screen. Time is moved by
 * skipping the world's clock, and refusals are set up by the name of the request.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { frame, item } from '../../content/card-game/tables/ids.ts';
import { countDeed } from '../../server/card-game/events/deeds.ts';
import { count, gain, spend } from '../../server/card-game/goods.ts';
import { passTime } from '../../server/world/passing.ts';
import { events, hasNews, isOpen } from '../../src/card-game/events/events.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { places } from '../../src/card-game/ground/places.ts';
import { word } from '../../src/card-game/ground/words.ts';
import { Board, Deed } from '../../src/card-game/tables/enums/events.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { showAwards } from '../../src/card-game/toolbox/index.ts';
import { touches } from '../../src/engine/input/touches.ts';
import { pass } from '../../src/engine/testing.ts';
import { buttons } from '../game/buttons.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { loadSlowly } from '../game/load-slowly.ts';
import { find, press, textOf, textsOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start({ level: 20 });
});

const crank = 'UICapsules/content/shelf/btnNext';
const page = 'UICalendar/content/shelf/btnNext';
/**
 * Asks the event's entry in the list of places whether it has news. It throws if no place leads to
 * the screen, so a renamed screen can't pass as one without news.
 */
const isWaiting = (screen: string) => places('event').find((place) => place.screen === screen)!.hasNews!();

/**
 * Without an event the screen is opened with no argument at all, not with `undefined`.
 */
async function openPlace(name: 'BIZSevenDays' | 'BIZCapsules', view: string, event?: string): Promise<void> {
  APP.BIZ.Active(name, ...((event ? [event] : []) as []));
  await game.until(() => APP.GUI.Search(view));
  await pass(POPPED);
}

const open = async (event: string): Promise<void> => {
  APP.BIZ.Active('BIZEvent', event);
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
};

test('one tap claims all sign-in rewards, and midnight brings new ones', async () => {
  expect(isWaiting('BIZSevenDays')).toBe(true);
  await openPlace('BIZSevenDays', 'UICalendar');
  expect(textOf(`${page}/label`)).toBe('撕下今天');
  // Looks the page up anew at each call, because tearing it off changes what is there.
  const shown = () =>
    ['when', 'date/dayNumber'].map((name) =>
      textOf(find('UICalendar/scene/page').find(`moving/body/sheet/${name}`)!),
    );
  expect(shown()).toEqual(['今天', '1']);
  await press(page);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  expect(shown()).toEqual(['明天', '2']);
  expect(isWaiting('BIZSevenDays')).toBe(false);
  // Skips a whole day in seconds, which passes midnight at whatever hour the test began.
  game.world.clock.skip(86_400);
  await game.until(() => isWaiting('BIZSevenDays'));
});

test('an event that only sells offers no next step', async () => {
  APP.BIZ.Active('BIZEvent_market');
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
  expect(find('UICardPanel/content/rows/view/content').children.length).toBeGreaterThan(2);
  expect(find('UICardPanel/content/shelf/btnNext').active).toBe(false);
});

test('rewards that were claimed together show, even if one of them is refused', async () => {
  const { EventBoards } = APP.DATA;
  const ready = () => EventBoards.steps(Board.DailyTasks).filter(({ state }) => state === 'ready').length;
  game.world.act(() => {
    // Counts each task's deed 100 times, so that several rewards are ready at once.
    for (const { deed } of EventBoards.steps(Board.DailyTasks)) countDeed(game.player, deed!, 100);
  });
  await game.until(() => ready() > 2);
  const all = ready();
  let asked = 0;
  // Refuses only the second claim. `asked` counts the claims by the way, and other requests don't
  // touch it, since the name is compared first.
  vi.spyOn(game.refusing, 'get').mockImplementation((name) =>
    name === 'task.C2S_DailyTaskGetAward' && ++asked === 2 ? 1005 : undefined,
  );
  const done = vi.fn();
  // All are claimed within the time of one reply, and once
  game.delay = 1;
  // The second tap comes while the first one's claims are still on their way, and must not send
  // them again: `asked` would then be higher than `all`.
  for (let tap = 0; tap < 2; tap++) EventBoards.TakeAll([Board.DailyTasks], done);
  // Long enough for one reply but not for two in a row, so the claims have to be sent side by
  // side.
  await pass(1.5);
  expect(done).toHaveBeenCalledOnce();
  // The refused reward stays ready, and the others still reach `done` as a list that isn't empty.
  expect([asked, ready(), done.mock.calls[0]![0].length > 0]).toEqual([all, 1, true]);
});

test('if all rewards are refused, as at midnight, the player is told only once', async () => {
  const { EventBoards } = APP.DATA;
  const ready = () => EventBoards.steps(Board.DailyTasks).filter(({ state }) => state === 'ready').length;
  game.world.act(() => {
    for (const { deed } of EventBoards.steps(Board.DailyTasks)) countDeed(game.player, deed!, 100);
  });
  await game.until(() => ready() > 2);
  const told = vi.spyOn(APP.Tips, 'Show_AutoClose');
  game.refusing.set('task.C2S_DailyTaskGetAward', 1002);
  const done = vi.fn();
  EventBoards.TakeAll([Board.DailyTasks], done);
  await game.until(() => done.mock.calls.length);
  // One tip for all refusals, and one call of `done` with an empty list as its only argument. The
  // outer brackets are the list of calls and the call's arguments.
  expect([told.mock.calls.length, done.mock.calls]).toEqual([1, [[[]]]]);
  told.mockRestore();
});

test('a new limited gift has a red point until the player looks at it', async () => {
  const isNew = () => hasNews({ boards: events.gifts.boards });
  expect(isNew()).toBe(false);
  // Counting the payment isn't enough here; `passTime` follows it so that the server brings its
  // records up to date.
  game.world.act(() => {
    countDeed(game.player, Deed.Payment, 6);
    passTime(game.player);
  });
  await game.until(isNew);
  await open('gifts');
  expect(isNew()).toBe(false);
});

test('a new limited gift opens once by itself on the home screen', async () => {
  const gift = () => APP.GUI.Search('UIGiftDetail');
  game.world.act(() => {
    gain(game.player, [[item.diamond, 1000]]);
    countDeed(game.player, Deed.Payment, 6);
    passTime(game.player);
  });
  await game.until(() => hasNews({ boards: events.gifts.boards }));
  APP.BIZ.Active('BIZDungeon');
  await pass(POPPED);
  // The gift must not open over another screen, though it is already known to the client.
  expect(gift()).toBeFalsy();
  APP.BIZ.Active('BIZCardGame');
  await game.until(gift);
  await pass(POPPED);
  expect(textOf('UIGiftDetail/content/state')).toContain('一共付过1元');
  const tickets = count(game.player, item.drawTicket);
  await press('UIGiftDetail/content/btnBuy');
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  expect(count(game.player, item.drawTicket)).toBe(tickets + 3);
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  // Leaves the home screen and enters it again, since that is when a new gift opens.
  const comeHome = async () => {
    APP.BIZ.Active('BIZDungeon');
    APP.BIZ.Active('BIZCardGame');
    await pass(POPPED);
  };
  // The player's level has unlocked another gift
  await comeHome();
  expect(textOf('UIGiftDetail/content/state')).toContain('升到10级');
  // Both gifts have been shown by now, so a further return must open nothing.
  await comeHome();
  expect(gift()).toBeFalsy();
});

test('a new head frame is shown in a pop-up of its own after the other goods', async () => {
  // The frame comes first in this list, yet its pop-up has to wait until the coins have been
  // shown.
  showAwards([
    { value: frame.bagel, size: 1 },
    { value: item.coin, size: 5 },
  ]);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  expect(APP.GUI.Search('UIOneGift')).toBeFalsy();
  await pass(4);
  // Delays the second pop-up, so that there is a time in which the first one is done and the next
  // isn't there yet.
  loadSlowly('UIOneGift', 1);
  await press('UIGetItemNew/content/next');
  // It would close unseen with the screen below it
  expect(buttons()).toHaveLength(0);
  await game.until(() => APP.GUI.Search('UIOneGift'));
  await pass(POPPED);
  // Taps near the corner of the screen, beside the pop-up, and tells whether that closed it.
  const tapBeside = async () => {
    touches.start(1, 10, 10);
    touches.end(1, 10, 10);
    await pass(0.5);
    return APP.GUI.Search('UIOneGift') === null;
  };
  // A hurried tap was meant for the goods before it.
  expect([await tapBeside(), await tapBeside()]).toEqual([false, true]);
});

test('a capsule machine has one free draw a day, and others for coins', async () => {
  const coins = () => count(game.player, item.coin);
  game.world.act(() => gain(game.player, [[item.coin, 100_000]]));
  await openPlace('BIZCapsules', 'UICapsules', 'gashapon');
  expect(textOf(`${crank}/label`)).toBe('免费扭一次');
  await press(crank);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  expect(coins()).toBeGreaterThanOrEqual(120_000);
  const before = coins();
  await press(crank);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  // A draw costs 2000 coins, but its prize may bring the same amount back, so both results are
  // right.
  expect([before - 2000, before]).toContain(coins());
});

test('a capsule machine offers as many draws at once as are left today', async () => {
  game.world.act(() => gain(game.player, [[item.coin, 100_000]]));
  await openPlace('BIZCapsules', 'UICapsules', 'gashapon');
  await press(crank);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  const MANY = 'UICapsules/content/shelf/ten';
  // The free draw has used one of the day's ten, so nine are offered and none is left after them.
  expect(textOf(`${MANY}/lines/text`)).toBe('连扭9次');
  await press(MANY);
  await game.until(() => APP.DATA.EventBoards.drawsLeft(Board.Gashapon) === 0);
});

test('a player without tickets is offered some before he draws', async () => {
  game.world.act(() => gain(game.player, [[item.diamond, 60]]));
  await openPlace('BIZCapsules', 'UICapsules', 'wardrobe');
  await press(crank);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  // Noted only after the free draw, whose prize could itself change the diamonds.
  const money = count(game.player, item.diamond);
  await press(crank);
  await pass(POPPED);
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  expect(count(game.player, item.diamond)).toBeLessThan(money);
  // Agreeing to the offer only buys the ticket. It is still held here, and the next press of the
  // crank spends it.
  expect(count(game.player, item.redEquipTicket)).toBe(1);
  await press(crank);
  await game.until(() => count(game.player, item.redEquipTicket) === 0);
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  // Without money for them, he learns where to get some instead.
  game.world.act(() => spend(game.player, [[item.diamond, count(game.player, item.diamond)]]));
  // Waits for the client's bag, not just the server's record: until the client knows that the
  // money is gone, it could still offer tickets.
  await game.until(() => APP.DATA.ItemBag.GetCount(item.diamond) === 0);
  await press(crank);
  await pass(POPPED);
  expect(textsOf(find('UIDialog'))).toContain(word('no_diamond_goto_recharge'));
});

test('for ten draws ten tickets are offered', async () => {
  game.world.act(() => gain(game.player, [[item.diamond, 600]]));
  await openPlace('BIZCapsules', 'UICapsules', 'wardrobe');
  await press('UICapsules/content/shelf/ten');
  await pass(POPPED);
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  // The 600 diamonds are all spent, and 12 tickets are there, two more than ten draws need. None
  // is used before the player presses again.
  expect([count(game.player, item.redEquipTicket), count(game.player, item.diamond)]).toEqual([12, 0]);
});

test('skins on sale show to which card they belong', async () => {
  await open('themes');
  // The player doesn't have this card, so the row names the card and adds that it hasn't arrived
  // yet.
  expect(textOf(find('UICardPanel/content/rows/view/content').children[0]!.find('words/text')!)).toBe(
    '挑食熊猫穿的，它还没报到',
  );
});

test('each turned card costs the next price, and shows its prize until midnight', async () => {
  const words = (place: number) => textOf(`UIFlip/scene/card${place}/moving/body/side${place}/sheet/words`);
  game.world.act(() => gain(game.player, [[item.diamond, 100]]));
  const before = count(game.player, item.diamond);
  APP.BIZ.Active('BIZEvent_flop' as 'BIZFlip');
  await game.until(() => APP.GUI.Search('UIFlip'));
  await pass(POPPED);
  // The cards are turned out of order, and each has to be blank before its own turn.
  for (const place of [5, 2]) {
    expect(words(place)).toBe('');
    await press(`UIFlip/scene/card${place}`);
    await game.until(() => APP.GUI.Search('UIGetItemNew'));
    APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
    // A turned card names its prize with the amount at the end, as in a word followed by ×5.
    expect(words(place)).toMatch(/.×\d+$/);
  }
  // The first card is free; the second may bring diamonds itself
  expect(count(game.player, item.diamond)).not.toBe(before);
  expect(textOf('UIFlip/content/shelf/btnNext/nextPrice/nextNote')).toBe('20');
  game.world.clock.skip(86_400);
  // After midnight the price starts again at free, and the cards are blank.
  await game.until(() => textOf('UIFlip/content/shelf/btnNext/nextPrice/nextNote') === '免费');
  expect(words(5)).toBe('');
});

test("the way to an event's goods leads to the event", async () => {
  APP.Helper.ConditionHelper.Goto(FunctionType.Lottery, 0, 0);
  await game.until(() => APP.GUI.Search('UICapsules'));
  expect(textOf('UICapsules/content/ribbon/title')).toBe('早餐车');
});

test('each month begins a new season, and the server can close its event', async () => {
  const { OperationHelper } = APP.Helper;
  const first = OperationHelper.GetCommonActivityID()!;
  expect(isOpen(events.season)).toBe(true);
  const now = new Date(APP.TIME.Now() * 1000);
  // In December the month becomes 12, which `Date` carries over into January of the next year.
  const nextMonth = new Date(now.getFullYear(), now.getMonth() + 1, 2);
  game.world.clock.skip((nextMonth.getTime() - now.getTime()) / 1000);
  // Seasons follow each other in a ring from 1 to 12: after 5 comes 6, and after 12 comes 12 % 12
  // + 1 = 1.
  await game.until(() => OperationHelper.GetCommonActivityID() === (first % 12) + 1);
  const { GMActivityManager } = APP.DATA;
  // The date would still allow the season, so only the server's closing can make both checks
  // false.
  vi.spyOn(GMActivityManager, 'GetGMActivityIsClose').mockReturnValue(true);
  expect([OperationHelper.IsCommonActivityOpen(), isOpen(events.season)]).toEqual([false, false]);
});
