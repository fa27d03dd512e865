/*
 * Checks when red points light up and when they go out again. The tests start with a grown player
 * and then either change the server's state, and wait until the client has heard of it, or write
 * straight into the client's records and read the result at once. The points are read from their
 * rules by isLit or, for some, from the nodes on the screen. Several tests also take the player's
 * next step, such as opening a screen or taking a box, and expect the point to be gone.
 */
import { expect, test, vi } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { gain } from '../../server/card-game/goods.ts';
import { chapterAt } from '../../server/card-game/map/progress.ts';
import { canAwake, canOpenTalent } from '../../src/card-game/data/cards/card-actions.ts';
import { isLit } from '../../src/card-game/data/red-points/red-points.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { ChapterBox, NORMAL } from '../../src/card-game/rules/chapters.ts';
import { nextAwakening } from '../../src/card-game/rules/levels.ts';
import { AbyssLayerConfig } from '../../src/card-game/tables/camp.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { Board } from '../../src/card-game/tables/enums/events.ts';
import { RedPointType as Type } from '../../src/card-game/tables/enums/red-points.ts';
import { SkinConfig } from '../../src/card-game/tables/goods.ts';
import { ChapterConfig } from '../../src/card-game/tables/stages.ts';
import { pass } from '../../src/engine/testing.ts';
import { POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

test('only empty places of the line-up have a red point', async () => {
  const game = await CardGame.start({ past: 'grown' });
  const { Team } = APP.DATA;
  // Kept here because the line-up no longer holds this card once its place is emptied, and it is
  // put back below.
  const [first] = Team.lineup;
  const calls = () => [0, 1].map((place) => isLit(Type.Girl_CanLineUp, place));
  expect(calls()).toEqual([false, false]);
  Team.SetLineUp(0, null);
  // The line-up doesn't change at once, so the points are read only when the place is empty.
  await game.until(() => !Team.lineup[0]);
  expect(calls()).toEqual([true, false]);
  Team.SetLineUp(0, first!);
  await game.until(() => Team.lineup[0]);
  expect(calls()).toEqual([false, false]);
});

test('the arena has a red point once a day until the player opens it', async () => {
  const game = await CardGame.start({ past: 'grown' });
  const calls = () => isLit(Type.Today_Enter_Team_Arena);
  expect(calls()).toBe(true);
  APP.BIZ.Active('BIZTeamArenaMain');
  // The wait is the check itself: it ends when the point has gone out.
  await game.until(() => !calls());
});

test("the home screen has red points for places that the player hasn't opened yet", async () => {
  const game = await CardGame.start({ past: 'grown' });
  const { NewCommonBattleData, Abysm, Dungeons } = APP.DATA;
  // The points below depend on data that may arrive after the start, so both records have to be
  // there first.
  await game.until(() => Abysm.AbysmPlayerData && NewCommonBattleData.BaseData?.end_time);
  // Attacks left in the abyss, today's railway, and a box on the map
  const waiting = [Type.AbysmAttack, Type.Expedition_chooseDiff, Type.Dungeon_CanGet_Award] as const;
  expect(waiting.map((type) => isLit(type))).toEqual([true, true, true]);
  const onMap = () => find('UICardGame/content/places/btnNext/news').active;
  expect(onMap()).toBe(true);
  // Takes all boxes that are due, one after the other, and waits for each reply. A single one left
  // over would keep the point lit.
  for (const { ID, Difficulty } of Dungeons.GetAllChaptersWithDifficult(1)) {
    const boxes = Dungeons.dueBoxes(ID, Difficulty);
    if (Dungeons.IsShowChapterBox(ID, Difficulty)) boxes.push(ChapterBox.Treasure);
    for (const box of boxes)
      await game.done((done) => Dungeons.GetDungeonBox(ID, Difficulty, box, done, true));
  }
  expect(isLit(Type.Dungeon_CanGet_Award)).toBe(false);
  // The node on the screen may change later than the rule. It needn't go dark either: with the
  // boxes gone it has to agree with the rewards of the main quests, which may still be waiting.
  await game.until(() => onMap() === isLit(Type.MainQuestsAward));
});

test('a new skin of any card lights the red point of the cards until it is worn', async () => {
  const game = await CardGame.start({ past: 'grown' });
  const { CardBag, CardSkins, GirlGiftRedotData, Team } = APP.DATA;
  // The tile of the cards has to be dark at first, or the new skin would change nothing that can
  // be seen. Selecting every card and refreshing the screen removes another reason for its point.
  for (const { id } of CardBag.Array) GirlGiftRedotData.AddSelectedGril(id);
  APP.BIZ.Focus!.Refresh();
  // The card has to be in the bag but in no team.
  const isFree = ({ GirlID }: SkinConfig) =>
    CardBag.Array.some(({ id }) => id === GirlID) && !Team.CardContains(GirlID)[0];
  const { GirlID, SkinID } = SkinConfig.rows().find((row) => isFree(row) && row.SkinID !== row.GirlID)!;
  // Looks the tile up by its label on each call, so that it is found even if the screen has built
  // its tiles again.
  const tile = () =>
    find('UICardGame/content/places/tiles/view/content').children.find(
      (tile) => textOf(tile.find('name')!) === '卡牌',
    )!;
  const isWaiting = () => CardSkins.HaveNoWaredSkin(GirlID)[0];
  expect(tile().find('news')!.active).toBe(false);
  game.world.act(() => gain(game.player, [[SkinID, 1]]));
  // First the client has to know of the skin, then the tile has to show it.
  await game.until(isWaiting);
  await game.until(() => tile().find('news')!.active);
  await game.done((done) => CardSkins.WearSkin(SkinID, 1, GirlID, done));
  await game.until(() => !isWaiting());
  expect(isLit(Type.Skin_NotWared)).toBe(false);
});

test("the first spending reward and the fort's shop have red points until the player looks at them", async () => {
  const game = await CardGame.start({ past: 'grown' });
  game.world.act(() => gain(game.player, [[item.clover, 1000]]));
  const { EventBoards, ItemBag } = APP.DATA;
  // The gain happens on the server, while the offers are judged by what the client knows.
  await game.until(() => ItemBag.GetCount(item.clover) >= 1000);
  const boards = [Board.FirstSpent, Board.FortShop] as const;
  const calls = () => boards.map((board) => EventBoards.hasNewOffer(board));
  expect(calls()).toEqual([true, true]);
  for (const board of boards) EventBoards.LookAt(board);
  expect(calls()).toEqual([false, false]);
});

test('after incomplete replies the home screen opens without their red points, and logs each rule once', async () => {
  await CardGame.start({ past: 'grown' });
  const { Abysm, Campsite } = APP.DATA;
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // An empty object passes a check for presence, so the rules go on and meet missing fields. The
  // red bags below are missing altogether.
  Object.assign(Abysm, { AbysmPlayerData: {} });
  Object.assign(Campsite, { redBags: undefined });
  // Refreshing twice runs the rules repeatedly. A rule that logged each time would be in the list
  // twice, and the set below would be smaller than the list.
  for (let i = 0; i < 2; i++) APP.BIZ.Focus!.Refresh();
  expect([isLit(Type.AbysmAttack), isLit(Type.AbysmIntegral)]).toEqual([false, false]);
  const tiles = find('UICardGame/content/places/tiles/view/content').children;
  const camp = tiles.find((tile) => textOf(tile.find('name')!) === '营地')!;
  // The tile is still there and dark: a rule that fails takes away the point, not the place.
  expect(camp.find('news')!.active).toBe(false);
  const logged = error.mock.calls.map(([rule]) => rule as string);
  expect(logged).toContain('red points: place 营地');
  expect(new Set(logged).size).toBe(logged.length);
});

test.each([
  ['cores to draw', Type.EnouchDrawCore_shine, () => APP.BIZ.Active('BIZGachaMain', 1)],
  ['a new boss', Type.EliteBossUnlock, () => APP.BIZ.Active('BIZDungeon_EliteBoss')],
  ['tasks of an outing', Type.CoopInvitationTaskRedot, () => APP.BIZ.Active('BIZCoopTasks')],
] as const)('the red point for %s goes out once the player has looked', async (_, type, look) => {
  const game = await CardGame.start({ past: 'grown' });
  // All three cases share this preparation: the tickets are for the cores, the stored flag for the
  // boss, and the loaded data for the outing.
  game.world.act(() => gain(game.player, [[item.coreTicket, 100]]));
  APP.PlayerPrefsManager.SetInt('elite_boss_unlock_new', 1);
  await game.done((done) => APP.DATA.CoopInvitation.GetUserData(done));
  // Makes sure that the point was lit before the player looks. Otherwise the last wait would end
  // at once and prove nothing.
  await game.until(() => isLit(type));
  look();
  await game.until(() => !isLit(type));
});

test('a last star and a talent have red points only if the player can pay all of their price', async () => {
  await CardGame.start({ past: 'grown' });
  const card = APP.DATA.Team.lineup.find((each) => each?.cfg.Rarity === 4)!;
  const own = card.cfg.Chip;
  // Cards of the same race and rarity, without the card itself. The chips of one of them are part
  // of the price below.
  const others = CharacterConfig.rows().filter(
    ({ Race, Rarity, ID }) => Race === card.cfg.Race && Rarity === 4 && ID !== card.id,
  );
  const held = new Map<number, number>();
  // The bag holds exactly what `held` says and none of anything else, so each step below adds one
  // known part of the price.
  vi.spyOn(APP.DATA.ItemBag, 'GetCount').mockImplementation((id) => held.get(id) ?? 0);
  const lit = () => [canAwake(card), canOpenTalent(card)];
  // The 4 is the same level that nextAwakening is asked about below, so the costs belong to this
  // card's next star.
  Object.assign(card, { originAwakeLevel: 4, originLevel: 200, upgradelevel: 0 });
  Object.assign(APP.DATA.Player, { level: 60 });
  for (const [id] of nextAwakening(card.id, 4)!.costs) held.set(id, 1e6);
  // Has to follow the loop, which would otherwise overwrite these amounts if coins or the card's
  // own chips are among the costs. Without coins neither can be paid.
  held.set(item.coin, 0).set(own, 15);
  expect(lit()).toEqual([false, false]);
  // Coins and 15 of the card's own chips are enough for the talent, but the star still lacks chips
  // of another card.
  held.set(item.coin, 1e6);
  expect(lit()).toEqual([false, true]);
  // Five chips of another card complete the price of the star.
  held.set(others[0]!.Chip, 5);
  expect(lit()).toEqual([true, true]);
});

test('the abyss has a red point while a box is left that the player can open', async () => {
  await CardGame.start({ past: 'grown' });
  const { Abysm, Role } = APP.DATA;
  const [boss] = AbyssLayerConfig.Get(1, 1)!.Monster;
  const [later] = AbyssLayerConfig.Get(2, 1)!.Monster;
  // Leaves one stage with one monster, whose time is `until`, and keeps the rest of the player's
  // data.
  const fallen = (until: number) => {
    const stages = [{ stage: 1, floor: [], monsters: [boss!], monstertm: [until] }];
    Object.assign(Abysm, { AbysmPlayerData: { ...Abysm.AbysmPlayerData, stages } });
  };
  // Lists one opened box for each player given, in order: boxes(7) has the member 7 at position 0,
  // and boxes() has none.
  const boxes = (...uids: number[]) => ({
    monsters: [{ monster_id: boss!, members: uids.map((uid, pos) => ({ uid, pos, awards: [] })) }],
  });
  // In seconds, like the time that it is added to.
  const hour = 3600;
  const now = APP.TIME.Now();
  const lit = (until: number, opened: object) => {
    fallen(until);
    Abysm.MemberBoxData = { 1: opened as ReturnType<typeof boxes> };
    return isLit(Type.AbysmBox);
  };
  // The point is lit while the time lies ahead and only somebody else has opened a box. It is dark
  // if the player has opened one, and also once the time is over, even with all boxes left.
  expect([
    lit(now + hour, boxes(Role.id + 1)),
    lit(now + hour, boxes(Role.id)),
    lit(now - hour, boxes()),
    // Only the boxes of the present stage are loaded
    lit(now + hour, { monsters: [{ monster_id: later, members: [] }] }),
  ]).toEqual([true, false, false, false]);
});

test('red points lead to boxes on other islands of the map, and to the keys of the last chapters', async () => {
  const game = await CardGame.start({ past: 'grown' });
  const { Dungeons } = APP.DATA;
  const all = ChapterConfig.rows().filter(({ Difficulty }) => Difficulty === NORMAL);
  // All boxes are taken but the key of the eighth chapter and the treasure of the fifth
  game.world.act(() => {
    for (const row of all) {
      // The boxes taken are bits of one number. Chapter 5 gets the key alone, chapter 8 the
      // treasure alone, and the others both.
      const taken = ChapterBox.Key | (row.ID === 5 ? 0 : ChapterBox.Treasure);
      const reward = row.ID === 8 ? ChapterBox.Treasure : taken;
      const record = chapterAt(game.player, row);
      Object.assign(record.chapter, { maxsid: row.Stages.at(-1)!, star: 0, reward });
      for (const stage of record.stage) stage.reward = 1;
    }
  });
  // The client has to know the new chapters before the point is judged and the map is opened.
  await game.until(() => Dungeons.ChapterIsClear(8, NORMAL));
  expect(isLit(Type.MainQuestsAward)).toBe(true);
  APP.BIZ.Active('BIZDungeon', NORMAL);
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  // An invader has been announced.
  APP.BIZ.Focus!.CloseAllAddtive();
  // Leaves time for the windows to close before the arrows are read and pressed.
  await pass(POPPED);
  const dots = () =>
    ['btn_left/leftDot', 'btn_right/rightDot'].map((name) => find(`UIDungeons/content/head/${name}`).active);
  // The first entry is read before any tap, so two taps give three entries. The map opens to the
  // right of the island with the box, the first tap reaches it, where both dots are dark, and the
  // second goes past it, so the dot changes sides.
  const seen = [dots()];
  for (let i = 0; i < 2; i++) {
    await press('UIDungeons/content/head/btn_left');
    seen.push(dots());
  }
  // The box is on the second of four islands
  expect(seen).toEqual([
    [true, false],
    [false, false],
    [false, true],
  ]);
});
