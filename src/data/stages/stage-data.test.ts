/*
 * Checks the rules of stage progress: what a win or loss unlocks, which chests are earned, when
 * timed modes are open, and who can still claim first-pass rewards. Before each test the game
 * starts anew with a fresh `StageData`. Server records go in through `tell` or the first-pass
 * messages, battle results through `ClearStage`, and the getters are then compared.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { Syntax } from '../../core/text/syntax.ts';
import { startGame } from '../../start/testing.ts';
import { chestProgress, earnedChests } from './chests.ts';
import { RecordType } from './records.ts';
import { StageData } from './stage-data.ts';

const { Main, Abyss, WorldBoss, GuildBoss, FreeMode } = BattleType;
const WON = 1;
const LOST = 2;

let stage: StageData;

/** Delivers the highest stages by type of battle. */
const tell = (frontiers: Record<number, number>) =>
  stage.SetData({ stage: Object.entries(frontiers).map(([tp, stage_id]) => ({ tp: Number(tp), stage_id })) });

/**
 * The text has no time zone, so it is read as local time, which the time windows use as well.
 */
const at = (time: string) => {
  APP.TIME.startTime = new Date(`2024-05-14T${time}`).getTime() / 1000;
  APP.TIME.correct = 0;
  vi.spyOn(APP.TIME, 'RealNow').mockReturnValue(APP.TIME.startTime);
};

beforeEach(async () => {
  await startGame();
  stage = new StageData();
  // Code that reaches the stages through `APP` must see the same object as the tests.
  APP.DATA.Stage = stage;
});

it('getters work before the stages have loaded, and after a sign-out', () => {
  const answers = () => [
    stage.highestStage,
    stage.GetPassedMaxStage(),
    stage.GetIsStageCleared(1010),
    stage.IsGetProgressAward(1010, 0),
    stage.GetIsWorldBossChanllengedToday(),
    stage.CheckIsMaxAfkTime(),
    stage.GetFirstNotGetAward(Main),
    stage.CanGetPassAward(),
    stage.GetDoubleRewardsTipString(),
    stage.HomeSelectRecord,
    stage.RaidTime,
    stage.Timer,
  ];
  const fresh = answers();
  expect(fresh).toEqual([
    ...[null, undefined, false, false, false, false, undefined, false],
    ...['今日剩余次数:3/3', null, 0, 0],
  ]);
  stage.ClearStage(1010, WON, 1);
  stage.SetGetDoubleRewards();
  tell({ [Main]: 1050, [WorldBoss]: 20001 });
  stage.ClearStage(1050, WON, 1);
  stage.SetChallenged(WorldBoss);
  stage.SetFirstPassData({ infos: [{ id: 1050, funId: Main, uid: 3 }] });
  // Proves that the steps above changed something; otherwise the comparison after `Clear` would
  // mean nothing.
  expect(answers()).not.toEqual(fresh);
  stage.Clear();
  expect(answers()).toEqual(fresh);
});

it('only a first win unlocks the next main stage, and the best win of each is kept', () => {
  tell({ [Main]: 1020 });
  // Stage 1010 lies below the highest one, so this win unlocks nothing. A share of 0.001 is 0.1
  // percent but is kept as 1, enough for the first chest.
  stage.ClearStage(1010, WON, 0.001);
  expect([stage.highestStage?.id, stage.HomeSelectRecord]).toEqual([1020, null]);
  expect(stage.StageClearData.get(1010)?.hpRate).toBe(1);
  stage.ClearStage(1020, LOST);
  expect(stage.GetIsStageCleared(1020)).toBe(false);
  stage.ClearStage(1020, WON, 0.8);
  // The weaker win, 30 percent, must not replace the 80 of the first.
  stage.ClearStage(1020, WON, 0.3);
  expect(stage.StageClearData.get(1020)?.hpRate).toBe(80);
  expect(stage.HomeSelectRecord).toEqual({ type: RecordType.New, stageId: 1030 });

  tell({ [Main]: 1550 });
  // The last main stage has no successor, so the home screen's record names the stage itself.
  stage.ClearStage(1550, WON, 1);
  expect(stage.highestStage).toMatchObject({ id: 1550, nextId: 0 });
  expect(stage.HomeSelectRecord).toEqual({ type: RecordType.New, stageId: 1550 });
});

it('other modes have their own rules for the next stage', () => {
  const frontier = (kind: BattleType) => stage.Stage.get(kind)!.maxPassedStage;
  tell({ [Abyss]: 10001, [FreeMode]: 22001 });
  stage.ClearStage(10001, LOST);
  expect(frontier(Abyss)).toBe(10001);
  // A run that ends at 10012 puts the record at 10011, the level before. The next one, ending at
  // 10005, would give 10004 and must not lower it.
  stage.ClearStage(10012, LOST);
  stage.ClearStage(10005, LOST);
  expect(frontier(Abyss)).toBe(10011);
  expect(stage.GetCanChallenge(Abyss)).toBe(false);

  const first = frontier(FreeMode);
  // A loss counts as one of today's challenges but leaves the next stage as it is.
  stage.ClearStage(first, LOST);
  expect([frontier(FreeMode), stage.Stage.get(FreeMode)!.num]).toEqual([first, 1]);
  stage.ClearStage(first, WON, 1);
  expect(frontier(FreeMode)).not.toBe(first);
  expect(stage.GetCanChallenge(WorldBoss)).toBe(false);
});

it('computes the chests that a win has unlocked, and the progress bar', () => {
  // Null stands for no win. The pairs 49 and 50, 99 and 100 lie on either side of a step.
  const rates = [null, 1, 49, 50, 99, 100];
  expect(rates.map(earnedChests)).toEqual([0, 1, 1, 2, 2, 3]);
  // A rate of 25 gives 0 + 25/50 * 34 = 17 percent, and 75 gives 58 + 25/50 * 34 = 75. Rates of 50
  // and 100 bypass the stops.
  const stops = [0, 34, 58, 92] as const;
  expect([25, 50, 75, 100].map((rate) => chestProgress(rate, stops))).toEqual([0.17, 0.5, 0.75, 1]);
});

it('finds the present daily time window, which may end at midnight', () => {
  tell({ [WorldBoss]: 20001 });
  // The end must count as the end of the day: taken as 0:00, it would lie before the start and the
  // window would contain no time.
  const night = Syntax.TimeRangeSyntax('10:00_24:00');
  const open = (time: string) => {
    at(time);
    // The answers are indexes of windows, so 0 means open in the first one and null means closed.
    // Just the third kind is given its own window.
    const ranges = [undefined, undefined, night, undefined];
    return [WorldBoss, GuildBoss, 0, FreeMode].map((kind, i) =>
      stage.GetIsInChallengeTimeRange(kind, ranges[i]),
    );
  };
  expect(open('09:00')).toEqual([0, null, null, null]);
  // A start belongs to its window but an end doesn't: the world boss is open at 9:00 and closed at
  // 15:00.
  expect(open('15:00')).toEqual([null, 0, 0, null]);
  expect(open('22:30')).toEqual([1, null, 0, null]);
  expect(open('00:00')).toEqual([null, null, null, null]);
  expect(stage.GetChallengeOpenTimeStr(WorldBoss)).toBe('开启时间:9:00-15:00; 17:00-23:00');
  expect(stage.GetChallengeOpenTimeStr(0, night)).toBe('开启时间:10:00-24:00');
  expect(stage.GetChallengeOpenTimeStr(FreeMode)).toBe('暂未开放');
});

it('everyone can claim a reward once after somebody has passed the stage', () => {
  const infos = [{ id: 1050, funId: Main }];
  // Ignored: the stage is unknown until a message says who has passed it.
  stage.SetFirstPassAwardData({ infos: [{ ...infos[0], tm: 5 }] });
  // Neither entry unlocks anything: stage 1010 has no first-pass reward, and type 1001 is above
  // the highest one accepted.
  stage.SetFirstPassData({
    infos: [
      { id: 1010, funId: Main },
      { id: 1100, funId: 1001 },
    ],
  });
  expect(stage.CanGetPassAward()).toBe(false);
  stage.SetFirstPassData({
    infos: [
      { ...infos[0], name: '小美' },
      { id: 1100, funId: Main },
    ],
  });
  expect(stage.GetFirstNotGetAward(Main)).toBe(1050);
  stage.SetFirstPassAwardData({ infos: [{ ...infos[0], tm: 5 }] });
  // The repeated message has neither name nor time. Both must keep their values, and the claimed
  // reward must not become claimable again.
  stage.SetFirstPassData({ infos });
  expect(stage.GetFirstPassUser(Main, 1050)).toMatchObject({ name: '小美', isGetAward: true });
  // With 1050 claimed, 1100 is the next reward to claim.
  expect([stage.GetFirstNotGetAward(Main), stage.GetCurMaxPassedStage(Main)]).toEqual([1100, 1100]);
});
