/*
 * Plays the draw pages through taps on their nodes, with a game and its server side running in the
 * test. Before each test a new level 20 player is brought to the page of pools. Goods and levels
 * are changed on the server side inside `game.world.act`, and the results are read from the
 * client's data and from the texts and nodes on screen. Replies and animations take time, so a
 * test waits with `game.until` for a condition or with `pass` for a span before it looks or taps
 * again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { coreOf, item } from '../../../content/card-game/tables/ids.ts';
import { gain, spend } from '../../../server/card-game/goods.ts';
import { profiles } from '../../../server/card-game/player.ts';
import { CardGame } from '../../../test/card-game/card-game.ts';
import { type HomeGame, POPPED } from '../../../test/game/home-game.ts';
import { find, press, textOf } from '../../../test/game/on-screen.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Toggle } from '../../engine/controls/toggle.ts';
import { pass } from '../../engine/testing.ts';
import { DrawPool, findDrawPool } from '../data/draws/draw-pool.ts';
import { APP } from '../ground/app.ts';
import { DrawCardType, DrawType } from '../tables/enums/cards.ts';
import { ExclusiveConfig } from '../tables/goods.ts';
import { DrawReveal } from './biz-draw-reveal.ts';
import { coreLines } from './prizes.ts';

/**
 * The pools share this view, so after a change of tab the tests wait for the ribbon's title before
 * they use its nodes.
 */
const POOL = 'UIDrawPool/content';
/**
 * A function, since the count has to be read anew after each draw.
 */
const tickets = () => APP.DATA.ItemBag.GetCount(item.drawTicket);

let game: HomeGame;
// The game has to run before the page can open, and the page has to be in place before a test taps
// on it.
beforeEach(async () => {
  game = await CardGame.start({ level: 20 });
  APP.BIZ.Active('BIZGachaMain');
  await game.until(() => APP.GUI.Search('UIDrawPool'));
  await pass(POPPED);
});

test('the client requests the state of all pools when the player enters', () => {
  const sent = game.sent.map(({ name }) => String(name));
  // `arrayContaining` accepts these requests in any order and among others.
  const wanted = [
    'cultivate.C2S_DrawCardInfo',
    'gmact.C2S_GetDrawActivityActInfo',
    'useract.C2S_GetTwoWeekEventPageInfo',
  ];
  expect(sent).toEqual(expect.arrayContaining(wanted));
});

test('a new player draws ten cards, sees them one by one, and draws again from the results', async () => {
  await press(`${POOL}/btnTen`);
  await game.until(() => APP.GUI.Search('UIDrawCardShow'));
  const next = 'UIDrawCardShow/content/btnNext';
  await pass(3);
  // Two taps lead to the following card, so round `i` ends on card `i + 1`: round 1 shows 2/10 and
  // round 9 shows 10/10. One more tap then leaves the last card.
  for (let i = 1; i <= 9; i++) {
    // The first tap skips the alarm clock
    await press(next);
    await press(next);
    expect(textOf('UIDrawCardShow/content/place/text')).toBe(`${i + 1}/10`);
  }
  await press(next);
  await game.until(() => APP.GUI.Search('UIGachaCardOverview'));
  // A tap that was meant for the last card doesn't draw again
  await press('UIGachaCardOverview/content/btnAgain');
  await pass(1);
  // The name and the active flag sort out other children and unused cells, so the ones left are
  // the drawn cards.
  const cards = find('UIGachaCardOverview/content/cards').children.filter(
    ({ name, active }) => /^card\d/.test(name) && active,
  );
  // The player began with 20 tickets. Ten are left, so the early tap on the button has paid for
  // nothing.
  expect([cards.length, tickets()]).toEqual([10, 10]);
  // The best card becomes the one on the home screen
  const { CardBag, Player } = APP.DATA;
  // Rarities are compared instead of ids, because several of the drawn cards can share the highest
  // one.
  const rarest = Math.max(...CardBag.Array.map(({ cfg }) => cfg.Rarity));
  expect(CardBag.Get(Player.defaulthome)?.cfg.Rarity).toBe(rarest);
  expect(textOf('UIGachaCardOverview/content/result')).toContain('再抽10次，必有一张金卡');
  await press('UIGachaCardOverview/content/btnAgain');
  await game.until(() => APP.GUI.Search('UIDrawCardShow'));
  // The second ten draws use up the tickets, and the twenty draws together have brought 20 stamps.
  expect([tickets(), APP.DATA.ItemBag.GetCount(item.stamp)]).toEqual([0, 20]);
});

test('a golden card gets up, and its figure stands in the card; other cards show their face', async () => {
  // The whale stands for the golden cards here and the lion for the others. The whale comes twice,
  // so that its entrance can be watched once to the end and once cut short.
  const [whale, lion] = [91025, 91004];
  APP.BIZ.Active('BIZGachaCardDisplay', [whale, lion, whale]);
  await game.until(() => APP.GUI.Search('UIDrawCardShow'));
  const middle = 'UIDrawCardShow/content/middle';
  // In order: figures still getting up, figures in the card, opacity of the face, and whether the
  // card itself is visible.
  const shown = () => [
    find(`${middle}/riser`).children.length,
    find(`${middle}/who/card/figure`).children.length,
    find(`${middle}/who/card/face`).opacity,
    find(`${middle}/who`).active,
  ];
  // After 1.6 seconds the figure is still in the riser and the card hidden. One second later it
  // has moved into the card, and the face there has become transparent.
  await pass(1.6);
  expect(shown()).toEqual([1, 0, 255, false]);
  await pass(1);
  expect(shown()).toEqual([0, 1, 0, true]);
  const next = 'UIDrawCardShow/content/btnNext';
  for (let i = 0; i < 2; i++) await press(next);
  // The second card has no figure in either place, and its face is fully opaque.
  expect(shown()).toEqual([0, 0, 255, true]);
  // A tap that comes before the figure has got up shows it in the card at once
  await press(next);
  // Half a second is well before the 1.6 seconds at which the figure was still getting up, so the
  // state below comes from the tap and not from the passing time.
  await pass(0.5);
  await press(next);
  expect(shown()).toEqual([0, 1, 0, true]);
});

test.each([true, false])(
  'the button of the guide shows after a draw only during the guide: %s',
  async (isInGuiding) => {
    // The guide is simulated by its answer alone; no step of it has to run.
    const guide = vi.spyOn(APP.GUIDE, 'IsInGuiding').mockReturnValue(isInGuiding);
    await press(`${POOL}/btnTen`);
    await game.until(() => APP.GUI.Search('UIDrawCardShow'));
    const button = find('UIDrawCardShow/content/GuideBtn');
    expect(button.active).toBe(isInGuiding);
    // During the guide the button leads from the first card straight to the overview, without the
    // cards between.
    if (isInGuiding) {
      await press(button);
      await game.until(() => APP.GUI.Search('UIGachaCardOverview'));
    }
    // Takes the simulated answer back before the other case and the later tests.
    guide.mockRestore();
  },
);

test('a draw whose reply is lost appears after the reconnect, and is paid once', async () => {
  // Set before the tap, so that the request gets through and its reply doesn't.
  game.losesReplies = true;
  await press(`${POOL}/btnTen`);
  game.loseLink();
  await pass(0.1);
  // Replies have to arrive again before the new connection, or the result of the draw would be
  // lost once more.
  game.losesReplies = false;
  game.connect();
  await game.until(() => APP.GUI.Search('UIDrawCardShow'));
  // 20 tickets less one payment of 10. A second payment would have left 0.
  expect(tickets()).toBe(10);
  expect(APP.DATA.CardBag.GetTotalCount()).toBeGreaterThan(0);
});

test.each(['btnOK', 'btnClose'])(
  'a wish is saved at once, and %s asks about the others before it closes the list',
  async (button) => {
    await press(`${POOL}/strips/Wish/btnWish`);
    await pass(POPPED);
    const cells = find('UISelectUpRareCard/content/cards/view/content').children;
    const isChosen = () => cells.map((cell) => cell.find('card/check')!.active);
    // The first card is tapped twice, which adds its wish and removes it again, so the second is
    // the one that stays.
    for (const cell of [cells[0], cells[1], cells[0]]) await press(cell!.find('card')!);
    expect(isChosen()).toEqual([false, true, false, false]);
    // Three wishes are left
    await press(`UISelectUpRareCard/content/${button}`);
    // Cancelling keeps the list open with the wish in it; the same button then asks again, and
    // agreeing closes the list.
    await press('UIDialog/Content/btnCancel');
    expect(isChosen()).toEqual([false, true, false, false]);
    await press(`UISelectUpRareCard/content/${button}`);
    await press('UIDialog/Content/btnEnsure');
    await pass(POPPED);
    await press(`${POOL}/btnOdds`);
    await game.until(() => APP.GUI.Search('UIProbabilityShow'));
    await pass(0.1);
    const ranks = find('UIProbabilityShow/content/ranks/view/content').children;
    // The four chances add up to 100%. The row at index 1 is the 2.5% one, and its line names the
    // share of the wished cards.
    expect(ranks.map((rank) => textOf(rank.find('percent')!))).toEqual(['0.5%', '2.5%', '17%', '80%']);
    expect(textOf(ranks[1]!.find('wished')!)).toContain('92%');
  },
);

test('the pages say where wishes have no effect: if all are wished, and in the pool of one people', async () => {
  const line = () => textOf(`${POOL}/line`);
  const usual = line();
  await press(`${POOL}/strips/Wish/btnWish`);
  await pass(POPPED);
  const cells = find('UISelectUpRareCard/content/cards/view/content').children;
  for (const cell of cells) {
    // Checked before each tap, so the usual line has to stay until the last candidate is wished as
    // well.
    expect(line()).toBe(usual);
    await press(cell.find('card')!);
  }
  await press('UISelectUpRareCard/content/btnOK');
  await pass(POPPED);
  // With a full list there is nothing to ask about, so the button closes it without a dialog, and
  // the line now says that wishing for all golden cards equals wishing for none.
  expect([APP.GUI.Search('UIDialog'), line()]).toEqual([null, '金卡全许了，就和没许一样']);
  await press('UIGachaMain/shelf/tabs/tab1');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '同乡会');
  // The wish strip of this pool refers to the pool of all cards, where wishes count.
  expect(textOf(`${POOL}/strips/Wish/wishText`)).toContain('“全员”');
});

test('in a pool with one wish of each rank, a new wish replaces the one of its rank', async () => {
  await press('UIGachaMain/shelf/tabs/tab4');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '锁着的箱子');
  // The second chip leads to the pool of cores with the kind 2, whose record is read at the end.
  await press(find(`${POOL}/chips`).children[1]!);
  await press(`${POOL}/strips/Wish/btnWish`);
  await pass(POPPED);
  const cells = find('UISelectUpRareCard/content/cards/view/content').children;
  // The positions of the checked cells, in ascending order whatever the order of the taps.
  const chosen = () => cells.flatMap((cell, i) => (cell.find('card/check')!.active ? [i] : []));
  // The first and the second are the wishes of a new player; the sixth is of the rarest rank, as the first
  expect(chosen()).toEqual([0, 1]);
  // `addWish` finds the rank's one slot taken and drops the wish of the same rank: [0, 1] becomes
  // [1, 5].
  await press(cells[5]!.find('card')!);
  expect(chosen()).toEqual([1, 5]);
  // The rarest ones have the last slots, also if they were chosen first
  for (let i = 0; i < 2; i++) await press(cells[1]!.find('card')!);
  // The list is complete, so closing it saves without a question.
  await press('UISelectUpRareCard/content/btnClose');
  // The second core was tapped last, yet the record has it in slot 1 and the rarest, with a
  // `Rarity2` of 1, in slot 2.
  const { hopegirls = [] } = APP.DATA.CardDraws.recordOf(DrawType.exclusice, 2, 1);
  expect(hopegirls.map(({ key, value }) => [key, ExclusiveConfig.Get(value)!.Rarity2])).toEqual([
    [1, 0],
    [2, 1],
  ]);
});

test('the same wishes can be confirmed again while they are on their way', async () => {
  // The player starts at level 20; the higher level is written straight into the server's profile.
  game.world.act(() => Object.assign(profiles.of(game.player), { level: 40 }));
  const pool = findDrawPool(DrawType.card, DrawCardType.ShiningPool, 1)!;
  const { candidates, all } = pool.wishRule;
  const open = async () => {
    APP.BIZ.Additive('BIZSelectShiningWishCard', pool);
    await pass(POPPED);
  };
  const turn = (i: number) =>
    press(find('UISelectUpRareCard/content/cards/view/content').children[i]!.find('card')!);
  const confirmChoice = async () => {
    await press('UISelectUpRareCard/content/btnOK');
    await pass(POPPED);
  };
  // From here on replies come late, so the first confirmation can still be under way when the list
  // opens again.
  game.delay = 2;
  await open();
  // With no more candidates than wishes there would be no real choice to make.
  expect(candidates.length).toBeGreaterThan(all);
  // Fills the list with the first candidates and skips those already wished, because a tap would
  // remove them.
  for (let i = 0; i < all; i++) if (!pool.wishes.includes(candidates[i]!.id)) await turn(i);
  await confirmChoice();
  await press('UISelectUpRareCard/content/btnClose');
  await open();
  await confirmChoice();
  // The list closes in the callback of its save, so its absence shows that the second confirmation
  // got an answer too.
  expect(APP.GUI.Search('UISelectUpRareCard')).toBeNull();
});

test('closing the list of core wishes saves a complete choice, and keeps the old one after an incomplete', async () => {
  // The spy still calls the real method; it serves to count how often wishes are sent.
  const send = vi.spyOn(DrawPool.prototype, 'wish');
  await press('UIGachaMain/shelf/tabs/tab4');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '锁着的箱子');
  const open = async () => {
    await press(`${POOL}/strips/Wish/btnWish`);
    await pass(POPPED);
  };
  const cells = () => find('UISelectUpRareCard/content/cards/view/content').children;
  const chosen = () => cells().flatMap((cell, i) => (cell.find('card/check')!.active ? [i] : []));
  const tap = (i: number) => press(cells()[i]!.find('card')!);
  const close = async () => {
    await press('UISelectUpRareCard/content/btnClose');
    await pass(POPPED);
  };
  await open();
  const [first, second] = chosen();
  // Two of the three positions are taken at most, so one is left to find.
  const other = [0, 1, 2].find((i) => i !== first && i !== second)!;
  await close();
  // A complete list without a change closes at once and sends nothing.
  expect([APP.GUI.Search('UISelectUpRareCard'), send.mock.calls.length]).toEqual([null, 0]);
  await open();
  // Removes one of the two wishes, which makes the list incomplete and brings up the question.
  await tap(first!);
  await close();
  // Cancelling the question keeps the list open
  await press('UIDialog/Content/btnCancel');
  expect(chosen()).toEqual([second]);
  await close();
  await press('UIDialog/Content/btnEnsure');
  await pass(POPPED);
  await open();
  // Agreeing to the question has closed the list without sending, so the two old wishes are back.
  expect([chosen(), send.mock.calls.length]).toEqual([[first, second], 0]);
  await tap(first!);
  await tap(other);
  await close();
  await open();
  // The pair is sorted because `chosen` lists positions in ascending order, while `other` can come
  // before `second`. The exchange has been sent once.
  expect([chosen(), send.mock.calls.length]).toEqual([[second, other].sort(), 1]);
  send.mockRestore();
});

test('wishes that are changed again before the reply are all kept', async () => {
  const cells = () => find('UISelectUpRareCard/content/cards/view/content').children;
  const chosen = () => cells().flatMap((cell, i) => (cell.find('card/check')!.active ? [i] : []));
  const turn = (i: number) => press(cells()[i]!.find('card')!);
  const open = async () => {
    await press(`${POOL}/strips/Wish/btnWish`);
    await pass(POPPED);
  };
  // Replies come later than the following taps, so a change is made while the previous one is
  // still open.
  game.delay = 2;
  // Each tap sends the card wishes
  await open();
  for (const i of [0, 1]) await turn(i);
  expect(chosen()).toEqual([0, 1]);
  // Long enough for the late replies. The reply to the first wish must not take the second away.
  await pass(5);
  expect(chosen()).toEqual([0, 1]);
  await press('UISelectUpRareCard/content/btnClose');
  // Some wishes are still unused, so the list asks before it closes.
  await press('UIDialog/Content/btnEnsure');
  await pass(POPPED);

  // The close button of the core wishes sends them, too
  await press('UIGachaMain/shelf/tabs/tab4');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '锁着的箱子');
  // Exchanges one wish for another, closes the list to send it, and opens it again at once.
  const change = async (from: number, to: number) => {
    for (const i of [from, to]) await turn(i);
    await press('UISelectUpRareCard/content/btnClose');
    await pass(POPPED);
    await open();
  };
  await open();
  const [first, second] = chosen();
  // The unwished positions in ascending order, so the first two can be compared with `chosen` as
  // they are.
  const free = cells().flatMap((_, i) => (i === first || i === second ? [] : [i]));
  await change(first!, free[0]!);
  await change(second!, free[1]!);
  const wanted = free.slice(0, 2);
  expect(chosen()).toEqual(wanted);
  // Once the replies are in, the list is opened anew, so that it shows the wishes of the pool and
  // not its own earlier state.
  await pass(5);
  await press('UISelectUpRareCard/content/btnClose');
  await pass(POPPED);
  await open();
  expect(chosen()).toEqual(wanted);
});

test('the page of cores links to its festival, and marks new wishes until the player has seen them', async () => {
  // Makes today the first day of the server, which the festival and the mark need.
  APP.DATA.serverOpenTime = APP.TIME.Now();
  await press('UIGachaMain/shelf/tabs/tab4');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '锁着的箱子');
  const shown = () => ['btnFestival', 'strips/Wish/wishDot'].map((name) => find(`${POOL}/${name}`).active);
  expect(shown()).toEqual([true, true]);
  await press(`${POOL}/strips/Wish/btnWish`);
  await pass(POPPED);
  await press('UISelectUpRareCard/content/btnClose');
  // Opening the list called `seeCandidates`, which clears the mark; the link to the festival
  // stays.
  expect(shown()).toEqual([true, false]);
});

test.each([
  ['can replace missing tickets', 1000, '券不够了'],
  ["that the player lacks aren't offered", 100, '钻石不够'],
])('diamonds %s', async (_, diamonds, question) => {
  game.world.act(() => {
    // 15 of the 20 tickets go, so ten draws lack five.
    spend(game.player, [[item.drawTicket, 15]]);
    gain(game.player, [[item.diamond, diamonds]]);
  });
  // The change is made on the server side, and the page can act on it only when the client's bag
  // has it.
  await game.until(() => tickets() === 5);
  await press(`${POOL}/btnTen`);
  // With enough diamonds the dialog offers them for the missing tickets; with 100 it says that
  // there are too few.
  expect(textOf('UIDialog/Content/txtContent')).toContain(question);
});

test('a closed race pool opens for the day, for a price', async () => {
  game.world.act(() => gain(game.player, [[item.diamond, 150]]));
  await press('UIGachaMain/shelf/tabs/tab1');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '同乡会');
  await press(`${POOL}/strips/Race/btnRace`);
  const races = find('UISelectRacePool/content/races').children;
  // The button to open a race is active in the rows of closed races, so it serves to find one.
  const asleep = races.find((race) => race.find('open')!.active)!;
  await press(asleep.find('open')!);
  await press('UIDialog/Content/btnEnsure');
  await pass(POPPED);
  // Of the 150 diamonds 50 are left, and the button in the same row has gone.
  expect([APP.DATA.ItemBag.GetCount(item.diamond), asleep.find('open')!.active]).toEqual([50, false]);
  await press('UISelectRacePool/content/btnClose');
  // The bought race is also chosen at once, so the page names it as today's.
  expect(textOf(`${POOL}/strips/Race/raceToday`)).toContain(textOf(asleep.find('name')!));
});

test('the choice of a race pool is announced, and its opener continues when it has closed', async () => {
  const told: string[] = [];
  const note = () => void told.push('switched');
  EventManager.AddListener(EventType.OnSwitchRacePool, note);
  // The second argument reaches `OnOpen` as `done`.
  APP.BIZ.Additive('BIZSelectRacePool', () => void told.push('closed'));
  await pass(POPPED);
  const races = find('UISelectRacePool/content/races').children;
  // A row without an active button belongs to an open race, and a tap on it chooses that race.
  await press(races.find((race) => !race.find('open')!.active)!);
  expect(told).toEqual(['switched']);
  await press('UISelectRacePool/content/btnClose');
  // Closing passes the choice on once more, which may be announced again, so the test looks at the
  // last entry alone.
  expect(told.at(-1)).toBe('closed');
  // The event manager outlives the test, so the listener has to go.
  EventManager.RemoveListener(EventType.OnSwitchRacePool, note);
});

test('at midnight the next race pool opens, even before the server has sent it', async () => {
  APP.DATA.serverOpenTime = APP.TIME.Now();
  await press('UIGachaMain/shelf/tabs/tab1');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '同乡会');
  // The text names tomorrow's race after a fixed beginning; without that, the name of the race is
  // left.
  const next = textOf(`${POOL}/strips/Race/raceNext`).replace('明天轮到', '');
  expect(textOf(`${POOL}/strips/Race/raceToday`)).not.toContain(next);
  // An opening 86,400 seconds earlier puts the game one day further, without any message from the
  // server.
  APP.DATA.serverOpenTime -= 86_400;
  // A little over a second, so that a check made every second has run.
  await pass(1.1);
  expect(textOf(`${POOL}/strips/Race/raceToday`)).toContain(next);
  expect(textOf(`${POOL}/strips/Race/raceNext`)).not.toContain(next);
});

test('each pool of cores remembers whether to decompose plain cores', async () => {
  await press('UIGachaMain/shelf/tabs/tab4');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '锁着的箱子');
  const resolve = `${POOL}/strips/Resolve/resolve`;
  // Each chip stands for one pool of the tab, and each of these pools has its own setting.
  const turnTo = (i: number) => press(find(`${POOL}/chips`).children[i]!);
  const isOn = () => find(resolve).getComponent(Toggle)!.isChecked;
  await press(resolve);
  const shown = [isOn()];
  await turnTo(1);
  shown.push(isOn());
  await turnTo(0);
  // On in the first pool, off in the second where nothing was tapped, and still on after the
  // return.
  expect([...shown, isOn()]).toEqual([true, false, true]);
});

test('drawn cores follow each other by themselves, and tell what they were broken down into', async () => {
  game.world.act(() => gain(game.player, [[item.coreTicket, 10]]));
  await press('UIGachaMain/shelf/tabs/tab4');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '锁着的箱子');
  // Turned on before the draw, so that plain cores are broken down as they are drawn.
  await press(`${POOL}/strips/Resolve/resolve`);
  await press(`${POOL}/btnTen`);
  await game.until(() => APP.GUI.Search('UIDrawCardShow'));
  const told: string[] = [];
  await pass(1);
  // No taps here: the place has to move on by one core every two seconds.
  for (let i = 1; i <= 10; i++) {
    expect(textOf('UIDrawCardShow/content/place/text')).toBe(`${i}/10`);
    told.push(textOf('UIDrawCardShow/content/talk/words'));
    await pass(2);
  }
  await game.until(() => APP.GUI.Search('UIGachaCardOverview'));
  // Picks the lines which say that a plain core was taken apart into some number of small screws.
  const broken = told.filter((text) => /^谁都能用，就当场拆了：小螺丝 ×\d+$/.test(text));
  const signs = find('UIGachaCardOverview/content/cards').children.filter(
    ({ active, name }) => active && /^card\d/.test(name),
  );
  // How many plain cores come up depends on the draw, so the marks in the overview are compared
  // with the lines instead of a fixed number.
  expect(signs.filter((card) => card.find('pieces')!.active).length).toBe(broken.length);
  // Golden cores have three, and others fewer below their highest level
  const specials = coreLines(coreOf(91001)).slice(1);
  // The first line is left out, and of the others the part before the wide space is compared,
  // which is the level.
  expect(specials.map((line) => line.split('　')[0])).toEqual(['+6', '+15', '+25']);
});

test('after a single core, one tap leads back to the pools', async () => {
  game.world.act(() => gain(game.player, [[item.coreTicket, 1]]));
  await press('UIGachaMain/shelf/tabs/tab4');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '锁着的箱子');
  await press(`${POOL}/btnOne`);
  await game.until(() => APP.GUI.Search('UIDrawCardShow'));
  await pass(3);
  // With a single core there is nothing to skip.
  expect(find('UIDrawCardShow/content/btnSkip').active).toBe(false);
  expect(textOf('UIDrawCardShow/content/extra')).toMatch(/^另得\d+枚/);
  await press('UIDrawCardShow/content/btnNext');
  await game.until(() => !APP.GUI.Search('UIDrawCardShow'));
  await pass(1);
  // The tap has led past the overview, which comes after ten draws, back to the page of pools.
  expect([APP.BIZ.Focus?.Name, APP.GUI.Search('UIGachaCardOverview')]).toEqual(['BIZGachaMain', null]);
});

test('a drawn core shows in the results if its reveal fails to load', async () => {
  // The failure is intended, so its error message is kept out of the test's output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const opening = vi.spyOn(DrawReveal.prototype, 'OnActive').mockRejectedValue(new Error('no link'));
  game.world.act(() => gain(game.player, [[item.coreTicket, 1]]));
  await press('UIGachaMain/shelf/tabs/tab4');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '锁着的箱子');
  await press(`${POOL}/btnOne`);
  await game.until(() => APP.GUI.Search('UIDialog'));
  // The real method is back before the dialog is answered, so what follows runs as usual.
  opening.mockRestore();
  await press('UIDialog/Content/btnCancel');
  // The core is already drawn and paid for, so giving up the reveal still has to lead to the
  // result.
  await game.until(() => APP.GUI.Search('UIGachaCardOverview'));
  await pass(1);
  await press('UIGachaCardOverview/content/btnOK');
  await pass(1);
  expect(APP.BIZ.Focus?.Name).toBe('BIZGachaMain');
});

test("the reward for many draws can't be saved without a chosen card", async () => {
  // Row 1 with 0 as the chosen card, which `OnOpen` turns into an empty choice.
  APP.BIZ.Additive('BIZSelectSecondWeekWishCard', 1, 0);
  await pass(POPPED);
  await press('UISelectUpRareCard/content/btnOK');
  await pass(POPPED);
  // One card is missing, so a working button would have brought up the question. No dialog and an
  // open list show that the tap had no effect.
  expect([APP.GUI.Search('UIDialog'), APP.GUI.Search('UISelectUpRareCard')]).toEqual([
    null,
    expect.anything(),
  ]);
});

test('a new limited-time pool has a red point until the player has seen it', async () => {
  APP.DATA.serverOpenTime = APP.TIME.Now();
  await press('UIGachaMain/shelf/tabs/tab1');
  const dots = () => find('UIGachaMain/shelf/tabs').children.map((tab) => tab.find('dot')!.active);
  // Tabs count from 0, so the two points are on `tab3` and `tab4`.
  expect(dots()).toEqual([false, false, false, true, true]);
  await press('UIGachaMain/shelf/tabs/tab3');
  await game.until(() => textOf(`${POOL}/ribbon/title`) === '本月特供');
  // The visit clears the point of the visited tab and leaves the other.
  expect(dots()).toEqual([false, false, false, false, true]);
});

test('the skin of a rare new card is offered once', async () => {
  const RAREST = 91023;
  game.world.act(() => gain(game.player, [[RAREST, 1]]));
  // The card is given on the server side, so the test waits until the client's bag has it.
  await game.until(() => APP.DATA.CardBag.IsHaveTheHero(RAREST));
  // Stands in for a draw, after which `drawAndShow` hands over the new cards in the same way.
  APP.DATA.CardDraws.CacheRedCard([RAREST, 91002]);
  await APP.BIZ.Active('BIZGachaMain')!;
  await pass(POPPED);
  // The offer is on screen, and none is waiting for the next visit.
  expect([APP.GUI.Search('UISkinSale') !== null, APP.DATA.CardDraws.IsPopSkinSell()]).toEqual([true, false]);
});
