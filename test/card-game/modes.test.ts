import { beforeEach, expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { serverDay } from '../../server/features/functions.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { Race_Step } from '../../src/card-game/rules/race-battle.ts';
import { pass } from '../../src/engine/testing.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame, endFight } from './CardGame.ts';

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start({ past: 'grown' });
  // As the list of servers would tell
  APP.DATA.serverOpenTime = APP.TIME.Now() - 86_400 * (serverDay(game.player) - 1);
});

test.each(['BIZCoopStageMapManger', 'BIZGirlTrial', 'BIZMapBattleSelect'] as const)(
  'whoever follows the golden button comes to the end of the first map of %s',
  async (name) => {
    const isPassed = {
      BIZCoopStageMapManger: () => APP.DATA.CoopInvitation.IsStageFinish(1),
      BIZGirlTrial: () => APP.DATA.GirlTrial.stageClear(1),
      BIZMapBattleSelect: () => APP.DATA.TimeTop.GetPassMap().includes(1),
    }[name];
    APP.BIZ.Active(name);
    await game.until(() => APP.GUI.Search('UICardTiles'));
    for (let step = 0; step < 20 && !isPassed(); step++) {
      await pass(POPPED);
      await press('UICardTiles/content/shelf/btnNext');
      await pass(2);
      if (APP.GUI.Search('UIReplay')) await endFight(game);
      if (APP.GUI.Search('UIGetItemNew')) APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
    }
    expect(isPassed()).toBe(true);
  },
);

test('whoever has cheered for the winner of the morning run gets his prize once it is over', async () => {
  const { ZombieRunaway } = APP.DATA;
  APP.BIZ.Active('BIZZombieRunawayTrackView', 1);
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
  const winner = ZombieRunaway.RunawayPlayers[ZombieRunaway.FirstPlayerIndex]!;
  const rows = find('UICardPanel/content/rows/view/content').children;
  const row = rows.find((one) => one.active && textOf(one.find('words/name')!) === winner.name)!;
  await press(row.find('action')!);
  expect(ZombieRunaway.todaysupportcount).toBe(1);
  const diamonds = APP.DATA.ItemBag.GetCount(item.diamond);
  game.world.clock.skip(1200);
  await game.done((done) => ZombieRunaway.GetZombieRunawayData(done));
  expect(APP.DATA.ItemBag.GetCount(item.diamond)).toBe(diamonds + 20);
});

test('a team signs up in the morning, fights in the evening, and finds its prize the day after', async () => {
  const { RaceBattle, ItemBag } = APP.DATA;
  const at = async (time: string) => {
    game.world.clock.set(time);
    game.loseLink();
    game.connect();
    await game.until(() => !GameSocket.Ins.isRestoring);
    await pass(1);
  };
  RaceBattle.TryOpenRaceBattleUI();
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
  await press('UICardPanel/content/shelf/btnNext');
  await press('UIDialog/Content/btnEnsure');
  expect(RaceBattle.is_sign_up).toBe(true);

  await at('2027-01-05T18:10');
  expect(RaceBattle.race_step).toBe(Race_Step.Eight2Four);
  expect(RaceBattle.matches.map(({ id }) => id)).toEqual([1, 2, 3, 4]);
  expect(RaceBattle.is_in_rise).toBe(true);

  const coins = ItemBag.GetCount(item.coin);
  await at('2027-01-06T10:00');
  await game.done((done) => RaceBattle.RaceBattleGetRace(done));
  expect(ItemBag.GetCount(item.coin)).toBeGreaterThanOrEqual(coins + 10_000);
});
