/*
 * Plays the camp of the card game from its foundation to an expulsion: campfire, abyss, boss, quiz
 * and auction. Every test starts a new game with a player of level 20, and most of them call
 * `settle` first, which leaves a camp and its map open. The client is driven by taps on its
 * screens, while other members act on the server, through `handleRequest` or by direct changes
 * within `world.act`. Client and server therefore disagree for a moment, which several tests use
 * on purpose. Time passes only through `pass` and the server's clock, so waits are part of each
 * scenario.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { cards } from '../../server/card-game/belongings.ts';
import { damageMonster, descentOf, fullLife, openBox } from '../../server/card-game/camps/abyss-state.ts';
import { addMember, campOf, positionBit } from '../../server/card-game/camps/camps.ts';
import { holds } from '../../server/card-game/conditions.ts';
import { count, gain } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { users } from '../../server/features/user.ts';
import { handleRequest } from '../../server/game/answers.ts';
import type { Player } from '../../server/world/player.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { hasNews, placeOf } from '../../src/card-game/ground/places.ts';
import { ask, C2S } from '../../src/card-game/ground/requests.ts';
import { word } from '../../src/card-game/ground/words.ts';
import type { BIZReplay } from '../../src/card-game/replay/screens/biz-replay.ts';
import { HELP, RED_PACKET_PRICE } from '../../src/card-game/rules/camp.ts';
import { AbyssMonsterConfig } from '../../src/card-game/tables/camp.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { ConditionType as Kind } from '../../src/card-game/tables/enums/conditions.ts';
import { ItemIDEnum } from '../../src/card-game/tables/enums/items.ts';
import { ActivityType, CampsitePostion } from '../../src/card-game/tables/enums/modes.ts';
import { encode } from '../../src/card-game/wire/messages.ts';
import { ScrollView } from '../../src/engine/controls/scroll-view.ts';
import { pass } from '../../src/engine/testing.ts';
import { View } from '../../src/ui/view/view.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf, textsOf } from '../game/on-screen.ts';
import { CardGame, seeResult } from './card-game.ts';

const { Leader, Normal } = CampsitePostion;
const CARDS = [91001, 91004, 91007];
/** Longer than the time between two keep-alives, in seconds. */
const KEEP_ALIVE = 12;

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start({ level: 20 });
});

const shows = (view: string) => game.until(() => APP.GUI.Search(view));

/**
 * The view can be found before it has finished opening, so some more time passes before the first
 * tap.
 */
async function enter(name: string, view: string): Promise<void> {
  APP.BIZ.Active(name);
  await shows(view);
  await pass(POPPED);
}

/** Gives the player some cards and lets him found a camp. */
async function settle(): Promise<void> {
  game.world.act(() =>
    gain(
      game.player,
      CARDS.map((id) => [id, 1]),
    ),
  );
  // The cards are given on the server. The client must have heard of all three before it can put
  // them into a team.
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === CARDS.length);
  for (const [i, id] of CARDS.entries()) APP.DATA.Team.SetLineUp(i, { id });
  await enter('BIZCampJoin', 'UICamp_Join');
  await press('UICamp_Join/content/recruit_panel/btnApplication');
  await shows('UICampsiteMap');
  await pass(POPPED);
}

/** Sets the server's clock. The client notices it with the next message. */
async function setClock(time: string): Promise<void> {
  game.world.clock.set(time);
  // One keep-alive is sure to fall into this time. Callers must count it in: after `setClock` the
  // clock is already about 12 seconds past the given time.
  await pass(KEEP_ALIVE);
}

test('a new camp has a price and a limit for its name', async () => {
  await enter('BIZCampJoin', 'UICamp_Join');
  await press('UICamp_Join/content/shelf/btnCreat');
  await pass(POPPED);
  const OK = 'UICamp_Creat/content/btnOK';
  const name = find('UICamp_Creat/content/camp_name/TEXT_LABEL');
  const before = count(game.player, ItemIDEnum.Coin);
  // The name is still empty here. The tap must cost nothing and leave the screen open.
  await press(OK);
  await pass(0.5);
  expect([count(game.player, ItemIDEnum.Coin), APP.BIZ.Focus?.Name]).toEqual([before, 'BIZCampJoin']);
  const { ui } = APP.BIZ.GetBranch('BIZCreatCamp')!;
  ui.camp_name.text = '早八营';
  expect(name.active).toBe(true);
  await press(OK);
  await shows('UICampsiteMap');
  expect(textOf('UICampsiteMap/content/ribbon/title')).toBe('早八营');
  // Compared with the amount from before both taps, so it also shows that the price of 5000 is
  // taken only once.
  expect(count(game.player, ItemIDEnum.Coin)).toBe(before - 5000);
  await pass(POPPED);
  await press('UICampsiteMap/content/shelf/btnBack');
  await pass(POPPED);
  expect(APP.BIZ.Focus?.Name).toBe(APP.BIZ.HOME);
});

const FRIEND = '早早';
const rowOf = (id: number) => CharacterConfig.Get(id)!;
/**
 * The first of the player's cards whose rarity has an entry in `HELP.pieces`, as not every rarity
 * needs to have one. At least one of `CARDS` must qualify.
 */
const wanted = () => CARDS.find((id) => HELP.pieces[rowOf(id).Rarity])!;

/** Brings a friend into the camp, who has the same card as the player. Both have a piece to give. */
function befriend(): Player {
  const friend = game.world.player(2);
  // Needs a camp of the player, so `settle` must come first. All changes happen in one act.
  game.world.act(() => {
    Object.assign(users.of(friend), { name: FRIEND });
    addMember(campOf(game.player)!, friend);
    gain(friend, [[wanted(), 1]]);
    for (const one of [friend, game.player]) gain(one, [[rowOf(wanted()).Chip, 1]]);
  });
  return friend;
}

test('the campfire shows a piece as soon as a member gives it', async () => {
  await settle();
  const [friend, card] = [befriend(), wanted()];
  // Asks on the server in the player's name, so the request is there before the campfire opens.
  handleRequest(game.player, 'camp.C2S_CampAskHelp' as never, encode({ baseid: card }));
  await enter('BIZCampFire', 'UICardPanel');
  // Reads the rows anew at each call. Inactive rows are left out, because the list can keep them
  // without showing them.
  const given = () =>
    find('UICardPanel/content/rows/view/content')
      .children.filter((row) => row.active)
      .map((row) => textOf(row.find('words/facts/progress/text')!));
  const all = HELP.pieces[rowOf(card).Rarity];
  expect(given()).toContain(`0/${all}`);
  handleRequest(friend, 'camp.C2S_CampHelp' as never, encode({ uid: game.player.id, card }));
  await pass(1);
  expect(given()).toContain(`1/${all}`);
});

test('the campfire names the level for a task that the player can do only later', async () => {
  await settle();
  game.world.act(() => Object.assign(profiles.of(game.player), { level: 13 }));
  await enter('BIZCampFire', 'UICardPanel');
  const rows = find('UICardPanel/content/rows/view/content').children.filter(({ active }) => active);
  // The player is at level 13 and the second task needs level 14, so its button names the level
  // while its neighbours can be tapped.
  expect(rows.slice(0, 3).map((row) => textOf(row.find('action/lines/text')!))).toEqual(['去', '14级', '去']);
});

test('a request for help disappears after a tap if its member has left meanwhile', async () => {
  await settle();
  const [friend, card] = [befriend(), wanted()];
  handleRequest(friend, 'camp.C2S_CampAskHelp' as never, encode({ baseid: card }));
  await enter('BIZCampFire', 'UICardPanel');
  // A function and not a stored row, since the list may be filled anew after the tap.
  const request = () =>
    find('UICardPanel/content/rows/view/content').children.find(
      (row) => row.active && textOf(row.find('words/name')!) === FRIEND,
    );
  find('UICardPanel/content/rows').getComponent(ScrollView)!.scrollToBottom();
  await pass(POPPED);
  // The client hasn't heard of it yet
  game.world.act(() => {
    const camp = campOf(friend)!;
    camp.members = camp.members.filter(({ id }) => id !== friend.id);
  });
  await press(request()!.find('action')!);
  await pass(1);
  expect(request()).toBeUndefined();
});

test('leaving a camp leads to the home screen, and ends its messages', async () => {
  await settle();
  await press('UICampsiteMap/content/ground/btnLobby');
  await shows('UICampsiteLobby');
  await pass(POPPED);
  await press('UICampsiteLobby/content/tab3');
  await pass(POPPED);
  // The lobby keeps several pages as children, and the active one belongs to the chosen tab.
  const [page] = find('UICampsiteLobby/content/page').children.filter((child) => child.active);
  await press(page!.find('btnQuit')!);
  await pass(POPPED);
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.BIZ.Focus?.Name === APP.BIZ.HOME);
  await pass(POPPED);
  expect(APP.DATA.Campsite.GetSelfCampsite()).toBeNull();
  expect(APP.GUI.Search('UIDialog')).toBeNull();
});

test('an expelled player sees no red point for the red packets and boxes of his camp', async () => {
  await settle();
  const friend = befriend();
  // The way to the camp has one of two places, depending on whether the player has a camp. The
  // question must therefore be asked anew after he was expelled.
  const news = () => hasNews(placeOf('BIZCampJoin') ?? placeOf('BIZCampsiteMap'));
  game.world.act(() => {
    const camp = campOf(friend)!;
    // The friend has to lead the camp, as it is he who expels the player below. Everyone else
    // becomes an ordinary member.
    for (const one of camp.members) one.pos = positionBit(one.id === friend.id ? Leader : Normal);
    // Damage equal to the full life defeats the monster at once, which leaves boxes to open.
    // `MONSTER` is declared further down, but this runs only after the whole module has been
    // evaluated.
    damageMonster(game.world, camp, descentOf(game.world, camp), MONSTER, fullLife(MONSTER));
    gain(friend, [RED_PACKET_PRICE]);
  });
  handleRequest(friend, 'camp.C2S_SendRedBag' as never, encode({}));
  await game.done((done) => APP.DATA.Abysm.AbysmAllNeedData(done));
  await game.until(() => APP.DATA.Campsite.hasRedBag());
  // Makes sure that there was a red point at all. Without this, the last check would also pass if
  // none had ever appeared.
  expect(news()).toBe(true);
  handleRequest(friend, 'camp.C2S_KickOutMember' as never, encode({ uid: game.player.id }));
  await pass(1);
  expect(APP.DATA.Campsite.hasRedBag()).toBe(false);
  expect(news()).toBe(false);
});

test('client and server agree on whether the player has a camp, and for how long', async () => {
  // Four answers: client and server on being in a camp, then client and server on its age. With a
  // limit of 0 days, a camp that was just founded is old enough, but no camp at all isn't.
  const met = () =>
    [Kind.InCamp, Kind.CampCreatDays].flatMap((kind) => [
      APP.Helper.ConditionHelper.IsConditionEnough(kind, 0),
      holds(game.player, kind, 0),
    ]);
  expect(met()).toEqual([false, false, false, false]);
  await settle();
  expect(met()).toEqual([true, true, true, true]);
});

/** Attacks the first monster of the abyss, up to the choice of a team. */
async function chooseTeam(): Promise<void> {
  await press('UIAbysmMain/content/Boss_Root/boss1');
  await shows('UIAbysmBossDetail');
  await pass(POPPED);
  await press('UIAbysmBossDetail/content/btn_Attack');
  await pass(POPPED);
  await press('UIDialog/Content/btnEnsure');
  await shows('UICardLineUp');
  await pass(POPPED);
}

test('a single gained item shows until the player taps it, several leave by themselves', async () => {
  const note = 'UITips_Abysm/note';
  const coins = [ItemIDEnum.Coin, 5] as const;
  APP.BIZ.Additive('BIZAbysmTips')?.ShowWithItem(...coins);
  // Well beyond the time in which several items would have gone, yet the single one is still
  // there.
  await pass(3);
  expect(textOf(`${note}/text`)).toContain('+5');
  await press(note);
  expect(APP.GUI.Search('UITips_Abysm')).toBeNull();
  const ended = vi.fn();
  APP.BIZ.Additive('BIZAbysmTips')?.ShowWithItems([ItemIDEnum.Coin, ItemIDEnum.Gem], [5, 6], ended);
  await pass(0.5);
  // With several items the tap must not close the note. Half a second later it shows the second
  // item, and after one more second it is gone and has called `ended` once.
  await press(note);
  await pass(0.5);
  expect(textOf(`${note}/text`)).toContain('+6');
  await pass(1);
  expect([APP.GUI.Search('UITips_Abysm'), ended.mock.calls.length]).toEqual([null, 1]);
});

test('a monster of the abyss can be fought, and leaves boxes', async () => {
  await settle();
  await press('UICampsiteMap/content/ground/btnAbysm');
  await shows('UIAbysmMain');
  await pass(POPPED);
  // The first visit opens the explanation
  await press('UIHowToPlay/content/btnClose');
  await chooseTeam();
  await press('UICardLineUp/content/shelf/btnGo');
  await shows('UIReplay');
  await pass(POPPED);
  const replay = APP.BIZ.Focus as BIZReplay;
  // Ends the replay at once instead of watching the whole fight.
  replay.onFinished!();
  await seeResult(game);
  await press('UICardResult/content/ways/btnBack');
  await shows('UIAbysmMain');
  await pass(POPPED);
  const boss = find('UIAbysmMain/content/Boss_Root/boss1');
  // Right after the return the chest is still hidden. It appears within the next two seconds, so
  // checking only once would miss one of the two states.
  expect(boss.find('chest')!.active).toBe(false);
  await pass(2);
  // Three cards easily defeat the first layer's squid
  expect(boss.find('chest')!.active).toBe(true);
  await press(boss);
  await shows('UIAbysmBox');
  await pass(POPPED);
  // A cell without a visible award is a box that nobody has opened.
  const box = find('UIAbysmBox/content/boxes/view/content').children.find(
    (cell) => cell.active && !cell.find('award')!.active,
  )!;
  await press(box);
  await pass(POPPED);
  expect(textOf(box.find('txt_Name')!)).toBe('我');
});

test('the layers of the abyss open by themselves once a week, and again if the player left before they were visible', async () => {
  await settle();
  await enter('BIZAbysm', 'UIAbysmMain');
  await press('UIHowToPlay/content/btnClose');
  // Seven days of 86,400 seconds, after which the layers are due to be shown again.
  game.world.clock.skip(7 * 86_400);
  const { options } = View.all.find(({ options }) => options.name === 'UIAbysmPreview')!;
  // The preview never finishes loading, so the player leaves before he could see it.
  const load = vi.spyOn(options, 'load').mockReturnValue(new Promise(() => {}));
  const visit = async () => {
    APP.BIZ.Active('BIZCardGame');
    await pass(1);
    await enter('BIZAbysm', 'UIAbysmMain');
    await pass(1);
    return APP.GUI.Search('UIAbysmPreview') !== null;
  };
  const seen = [await visit()];
  load.mockRestore();
  // The first visit was stuck in loading and doesn't count as seen, so the second one opens the
  // preview. The third finds it seen. The loading must be restored between the first and the
  // second.
  expect([...seen, await visit(), await visit()]).toEqual([false, true, false]);
});

/** The second monster of the abyss. */
const MONSTER = 112;

test('who comes too late for a monster or a box of the abyss is told so, and sees what is left', async () => {
  await settle();
  const friend = befriend();
  await enter('BIZAbysm', 'UIAbysmMain');
  await press('UIHowToPlay/content/btnClose');
  await chooseTeam();
  const told = vi.spyOn(APP.Tips, 'Show_AutoClose');
  const texts = () => told.mock.calls.map(([text]) => text);
  // The friend defeats the monster while the player is still choosing his team, so the attack
  // below comes too late.
  game.world.act(() => {
    const camp = campOf(friend)!;
    damageMonster(game.world, camp, descentOf(game.world, camp), MONSTER, fullLife(MONSTER));
  });
  await press('UICardLineUp/content/shelf/btnGo');
  await shows('UIAbysmMain');
  await pass(3);
  expect(texts()).toContain(word('abysm_boss_gone'));

  await press('UIAbysmMain/content/Boss_Root/boss1');
  await shows('UIAbysmBox');
  await pass(POPPED);
  const boxes = () => find('UIAbysmBox/content/boxes/view/content').children.filter(({ active }) => active);
  // The cell's index is also the box's position on the server, so the friend can open the very box
  // that the player taps next.
  const pos = boxes().findIndex((cell) => !cell.find('award')!.active);
  // Nothing tells the client about this box, which still looks closed when it is tapped.
  game.world.act(() => {
    const descent = descentOf(game.world, campOf(friend)!);
    openBox(game.world, descent, MONSTER, friend.id, pos);
  });
  await press(boxes()[pos]!);
  await pass(1);
  expect(texts()).toContain(word('abysm_box_gone'));
  expect(boxes()[pos]!.find('award')!.active).toBe(true);

  const closed = () => boxes().filter((cell) => !cell.find('award')!.active);
  // Some closed boxes must be left, or the next step would show nothing.
  expect(closed().length).toBeGreaterThan(0);
  game.world.clock.skip(AbyssMonsterConfig.Get(MONSTER)!.BoxTime);
  await pass(KEEP_ALIVE);
  // After `BoxTime` no box is closed any more, but the boxes themselves stay on the screen.
  expect([closed().length, boxes().length > 0]).toEqual([0, true]);
  told.mockRestore();
});

test('the camp shows its boss during its hours, also while the page is open', async () => {
  await settle();
  // Twenty seconds before noon, of which `setClock` uses about 12. The screen therefore opens as
  // closed, and the 12 seconds below lead past noon while it is open.
  await setClock('2027-01-05T11:59:40');
  await press('UICampsiteMap/content/ground/btnBoss');
  await shows('UICampBossclose');
  await pass(12);
  await shows('UICampsiteBoss');
  // The next keep-alive announces a new period
  await pass(2 * KEEP_ALIVE);
  expect(APP.DATA.CampBoss.GetDamagesRankGroup()).toHaveLength(3);
  await press('UICampsiteBoss/content/shelf/btnBack');
  await pass(POPPED);
  expect(APP.BIZ.Focus?.Name).toBe('BIZCampsiteMap');
});

test('the quiz asks one question after the other', async () => {
  await settle();
  await setClock('2027-01-05T18:05');
  await press('UICampsiteMap/content/ground/btnAnswer');
  await shows('UIBaseAnswer');
  await pass(POPPED);
  const number = () => textOf('UIBaseAnswer/content/question_Open/page/head/questionNum');
  expect(number()).toBe('第1题');
  const first = find('UIBaseAnswer/content/question_Open/btnGroup/btn0');
  await press(first);
  // The second tap hits the same button before the next question is shown. It must not answer that
  // one: question 1 has the answer 1, and question 2 still has 0.
  await press(first);
  expect(APP.DATA.CampExam.GetAnswerInfo()).toMatchObject({ 1: 1, 2: 0 });
  await pass(3);
  expect(number()).toBe('第2题');
});

test('players who fought the boss get their result once, when it leaves', async () => {
  await settle();
  // Makes the cards strong enough for a reward
  game.world.act(() => {
    for (const card of Object.values(cards.of(game.player))) card.level = 60;
  });
  // The boss leaves at 14:00. About 48 seconds remain after `setClock`, so there is still time to
  // fight, and the 30 seconds below end before he goes.
  await setClock('2027-01-05T13:59:00');
  await press('UICampsiteMap/content/ground/btnBoss');
  await shows('UICampsiteBoss');
  await pass(POPPED);
  // Fights by a direct request, without team choice and replay. The client then has to fetch its
  // own standing, as it didn't send the fight from its screen.
  await game.done((done) => ask(C2S('campboss.CampBossChallenge'), { teamID: 1 }, () => done()));
  await game.done((done) => APP.DATA.CampBoss.SyncEnterInfo(done));
  // Empty as long as no dialog is open, so it serves both as a text to compare and as a condition
  // to wait for.
  const dialog = () => (APP.GUI.Search('UIDialog')?.active ? textOf('UIDialog/Content/txtContent') : '');
  await pass(30);
  expect([APP.BIZ.Focus?.Name, dialog()]).toEqual(['BIZBaseBoss', '']);
  await game.until(dialog);
  expect(dialog()).toContain('营地老大结束了');
  await pass(POPPED);
  await press('UIDialog/Content/btnClose');
  await pass(POPPED);
  expect(APP.BIZ.Focus?.Name).toBe('BIZCampsiteMap');
  // The home screen shows the reward of the first place
  await press('UICampsiteMap/content/shelf/btnBack');
  await shows('UIGetItemNew');
  expect(dialog()).toContain('没领的奖励，都替你收着：营地老大');
  await pass(4);
  await press('UIDialog/Content/btnClose');
  await press('UIGetItemNew/content/next');
  await pass(POPPED);
  await enter('BIZCampsiteMap', 'UICampsiteMap');
  // A later run on the same day. The result of the first one has been shown already and must not
  // come again.
  await setClock('2027-01-05T20:01:00');
  await press('UICampsiteMap/content/ground/btnBoss');
  await shows('UICampsiteBoss');
  await pass(POPPED);
  expect(dialog()).toBe('');
});

test("a boss's box shows its goods and those that the player's rank adds", async () => {
  await settle();
  const { player } = game;
  game.world.act(() => {
    for (const card of Object.values(cards.of(player))) card.level = 60;
    // The rank adds goods to those of the box, and the screen must show the sum.
    users.of(player).vip = 3;
  });
  await setClock('2027-01-05T13:30');
  await game.done((done) => ask(C2S('campboss.CampBossChallenge'), { teamID: 1 }, () => done()));
  const { CampBoss } = APP.DATA;
  await game.done((done) => CampBoss.SyncEnterInfo(done));
  const before = count(player, item.campCoin);
  // Takes the reward of the second group. The amount isn't written here: the screen has to show
  // what the server really added.
  CampBoss.GetDamageReward(CampBoss.GetDamagesRankGroup()[1]!);
  await shows('UIGetItemNew');
  await pass(1.5);
  expect(textsOf(find('UIGetItemNew'))).toContain(String(count(player, item.campCoin) - before));
});

test("the boss's screen closes when he leaves, though the schedule already names the next one", async () => {
  await settle();
  await setClock('2027-01-05T13:30');
  await press('UICampsiteMap/content/ground/btnBoss');
  await shows('UICampsiteBoss');
  await pass(POPPED);
  const { st } = APP.DATA.Activity.GetActivityInfo(ActivityType.CampBoss)!;
  const told = vi.spyOn(APP.TIME, 'Now');
  // The device was suspended, and hears of the next run first
  told.mockReturnValue(st + 1900);
  game.world.clock.set('2027-01-05T14:00:05');
  await game.until(() => APP.DATA.Activity.GetActivityInfo(ActivityType.CampBoss)!.st > st);
  told.mockRestore();
  await pass(2);
  expect(APP.BIZ.Focus?.Name).toBe('BIZCampsiteMap');
});

test('an item of the auction that a friend buys first is shown as his', async () => {
  await settle();
  const friend = befriend();
  // Pays for the friend's second purchase, which takes the item away from the others.
  game.world.act(() => gain(friend, [[ItemIDEnum.CampCoin, 10_000]]));
  await setClock('2027-01-05T15:00');
  await enter('BIZAuction', 'UICardPanel');
  // Only the first purchase is free, and leaves the item to the others
  for (const auction_id of [2, 1])
    handleRequest(friend, 'cs.C2S_AuctionBuy' as never, encode({ auction_id }));
  const told = vi.spyOn(APP.Tips, 'Show_AutoClose');
  const [row] = find('UICardPanel/content/rows/view/content').children.filter(({ active }) => active);
  // The row still offers the item, as the client learns of the sale only from the answer to this
  // tap.
  await press(row!.find('action')!);
  await pass(1);
  expect(told.mock.calls.map(([text]) => text)).toContain(word('auction_lot_gone'));
  expect(textOf(row!.find('words/text')!)).toContain(FRIEND);
  told.mockRestore();
});

/** Makes a friend the camp's leader, who expels the player. */
function expel(): void {
  // Also brings the friend into the camp, so `settle` must have run, and `befriend` must not be
  // called again.
  const friend = befriend();
  game.world.act(() => {
    const camp = campOf(game.player)!;
    for (const member of camp.members) member.pos = positionBit(member.id === friend.id ? Leader : Normal);
  });
  handleRequest(friend, 'camp.C2S_KickOutMember' as never, encode({ uid: game.player.id }));
}

/** The screen that the player has left opens again, as after a fight. */
async function expelElsewhere(): Promise<void> {
  APP.BIZ.Active('BIZCardList');
  await pass(POPPED);
  // The player is expelled while a screen outside the camp is open. Only the way back leads to a
  // screen that needs the camp.
  expel();
  await APP.BIZ.FallBack();
}

// Each row holds the words for the title, the screen on which the player is, and the way in which
// he loses his camp. A new way must end with the expulsion known to the client, or with a step
// that lets it learn of it.
test.each([
  ['at the campfire', 'BIZCampFire', expel],
  ['in the abyss', 'BIZAbysm', expel],
  [
    'offline',
    'BIZCampFire',
    () => {
      // The expulsion happens without a connection, so its message can't arrive. The client has to
      // find out when it connects again.
      game.loseLink();
      expel();
      game.connect();
    },
  ],
  ['at another screen', 'BIZCampFire', expelElsewhere],
  ['away from the abyss', 'BIZAbysm', expelElsewhere],
  ['in a fight against the boss', 'BIZBaseBoss', expelElsewhere],
])(
  'a player who was expelled while %s is led to the list of camps',
  async (_, name, leave: () => unknown) => {
    await settle();
    await setClock('2027-01-05T13:30');
    // The fight against the boss can be opened only during his hours, and the client must know
    // that they have begun. The same time is set for the other rows, where it does no harm.
    await game.until(() => APP.DATA.Activity.isRunning(ActivityType.CampBoss));
    APP.BIZ.Active(name);
    await pass(1);
    expect(APP.BIZ.Focus?.Name).toBe(name);
    await leave();
    await shows('UICamp_Join');
    await pass(1);
    // The list must have been filled: an open screen without any camp to join wouldn't be enough.
    expect(find('UICamp_Join/content/scroller/view/content').children.some(({ active }) => active)).toBe(
      true,
    );
    expect(textOf('UIDialog/Content/txtContent')).toBe(word('forced_camp'));
    await press('UIDialog/Content/btnClose');
    // After the message is closed, the way back must lead home and not to the camp's screens that
    // were open before.
    await press('UICamp_Join/content/shelf/btnBack');
    await pass(POPPED);
    expect(APP.BIZ.Focus?.Name).toBe(APP.BIZ.HOME);
  },
);

test('the campfire scrolls to the red packet that the player has just sent', async () => {
  await settle();
  befriend();
  game.world.act(() => gain(game.player, [[ItemIDEnum.Gem, 500]]));
  await enter('BIZCampFire', 'UICardPanel');
  const list = find('UICardPanel/content/rows').getComponent(ScrollView)!;
  // Starts at the far end of the list. If it stayed there after the packet was sent, the new row
  // wouldn't be among those found below.
  list.scrollToBottom();
  await pass(POPPED);
  const rows = () => find('UICardPanel/content/rows/view/content').children.filter(({ active }) => active);
  await press(
    rows()
      .find((row) => textOf(row.find('words/name')!) === word('camp_bag_send'))!
      .find('action')!,
  );
  await press('UIDialog/Content/btnEnsure');
  await pass(1);
  expect(rows().map((row) => textOf(row.find('words/name')!))).toContain('请大家吃早饭');
});

test('the camp shows members who are offline as asleep, and announces the next event', async () => {
  await enter('BIZCampJoin', 'UICamp_Join');
  game.world.act(() => gain(game.player, [[ItemIDEnum.Coin, 100_000]]));
  // Founds the camp by a direct request, since this test needs no cards and no team.
  await game.done((done) =>
    ask(C2S('camp.CampCreate'), { name: '早八营', notice: '', decl: '', column_name: [] }, () => done()),
  );
  await enter('BIZCampsiteMap', 'UICampsiteMap');
  // The members arrive after the map has opened, and the sleepers can't be counted before.
  await game.until(() => APP.DATA.Campsite.memberUid);
  await pass(POPPED);
  const sleepers = [1, 2, 3, 4].filter((i) => find(`UICampsiteMap/content/ground/sleeper${i}`).active);
  const { cnt } = APP.DATA.Campsite.camp!;
  const awake = APP.DATA.Campsite.memberUid!.filter(({ offline }) => !offline).length;
  // The map has room for four sleepers. With 7 members of whom 2 are awake, 5 are asleep and 4 are
  // shown; with 3 members and 1 awake, it is 2.
  expect(sleepers.length).toBe(Math.min(4, cnt - awake));

  const told = vi.spyOn(APP.Tips, 'Show_AutoClose');
  // `setClock` leads to about 11:54:52, and 30 more seconds pass 11:55, which is five minutes
  // before the boss comes at noon.
  await setClock('2027-01-05T11:54:40');
  await pass(30);
  const texts = () => told.mock.calls.map(([text]) => text);
  expect(texts()).toContain('营地老大还有5分钟开始');
  // The client was suspended while further events began
  told.mockClear();
  await setClock('2027-01-07T10:00');
  await pass(30);
  // After a jump of almost two days, the announcements that fell into the gap are dropped and not
  // shown late.
  expect(texts().filter((text) => /还有.*开始/.test(text))).toEqual([]);
  told.mockRestore();
});

test('a visit to the own camp ends its announcement as a new function', async () => {
  await settle();
  // Returns the name on the strip of the home screen. Some strip must be active there, so another
  // announcement has to follow that of the camp.
  const announced = async () => {
    APP.BIZ.Active('BIZCardGame');
    await shows('UICardGame');
    await pass(POPPED);
    const strip = find('UICardGame/content/tips').children.find(({ active }) => active);
    return textOf(strip!.find('name')!);
  };
  await announced();
  // The strip shows one announcement at a time. This visit makes room for that of the camp, which
  // the next line needs to find before the camp is visited.
  await enter('BIZWarToken', 'UICardPanel');
  expect(await announced()).toMatch('营地');
  await enter('BIZCampsiteMap', 'UICampsiteMap');
  expect(await announced()).not.toMatch('营地');
});
