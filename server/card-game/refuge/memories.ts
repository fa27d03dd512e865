import { memoryGoods, piecesLeft } from '../../../src/card-game/rules/memories.ts';
import { MemoryCopyConfig, MemoryStageConfig } from '../../../src/card-game/tables/modes.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { cards } from '../belongings.ts';
import { holds } from '../conditions.ts';
import { fightBattle } from '../first-team.ts';
import { type Amount, gain, goodsOf } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { profiles } from '../player.ts';
import { privilegesOf } from '../shops/ranks.ts';
import { resetDailyCounters } from './day.ts';

// Memories of cards. Fights are free. A day has `GirlMemoryTime` victories (by rank, in
// `content/card-game/tables/shops.ts`), each stage `DailyMaxTimes`; both start again at midnight. A card gives
// `PatchMax` pieces in all. The other numbers are in `content/card-game/tables/modes/memories.ts`. Stages that were won
// can be swept, also for free.

/** Stages that the player has won. */
const wonStages = part<number[]>('card memories', () => []);
/** Today's victories by stage. */
const today = dailyPart<Record<number, number>>('card memories today', () => ({}));

const recordOf = (player: Player, sid: number) => ({
  sid,
  cnt: MemoryStageConfig.Get(sid)!.DailyMaxTimes - (today.of(player)[sid] ?? 0),
});

function stagesOf(player: Player, card: number): number[] {
  if (!cards.of(player)[card]) refuse(Code.NOT_FOUND);
  return MemoryCopyConfig.Get(card)?.Stages ?? refuse(Code.NOT_FOUND);
}

answerNamed('mainchapter.C2S_GirlStageGetInfo', (player, { baseid }) => ({
  stages: stagesOf(player, baseid)
    .filter((sid) => wonStages.of(player).includes(sid))
    .map((sid) => recordOf(player, sid)),
}));

/** Finds a stage. Refuses the request if it is locked, or has too few attempts left today. */
function check(player: Player, card: number, sid: number, times: number): MemoryStageConfig {
  resetDailyCounters(player);
  if (!stagesOf(player, card).includes(sid)) refuse(Code.NOT_FOUND);
  const stage = MemoryStageConfig.Get(sid)!;
  const { OpenCondition, Param1, Param2, PreStage } = stage;
  if (!holds(player, OpenCondition[0]!, Param2[0], Param1[0])) refuse(Code.NOT_YET);
  if (PreStage.some((before) => !wonStages.of(player).includes(before))) refuse(Code.NOT_YET);
  const { knightstageadditemcount: more, knightchaptercount: used } = profiles.of(player);
  const allowed = more + privilegesOf(player).GirlMemoryTime;
  if (!(times > 0) || used + times > allowed || recordOf(player, sid).cnt < times) refuse(Code.USED_UP);
  return stage;
}

/** Counts victories and returns their goods: pieces of the card until its limit is reached, and coins. */
function countVictories(player: Player, id: number, sid: number, times: number): Amount[] {
  const card = cards.of(player)[id]!;
  const goods = memoryGoods(id, card.fragdropped, times);
  card.fragdropped += Math.min(piecesLeft(id, card.fragdropped), times);
  today.of(player)[sid] = (today.of(player)[sid] ?? 0) + times;
  profiles.of(player).knightchaptercount += times;
  return goods;
}

answerNamed('mainchapter.C2S_GirlStageChallenge', (player, { baseid, sid }) => {
  const stage = check(player, baseid, sid, 1);
  const report = fightBattle(player, stage.BattleID);
  const isFirst = !wonStages.of(player).includes(sid);
  if (!report.is_win) {
    // The client has no record of a stage that was never won
    const known = isFirst ? { sid: 0, cnt: 0 } : recordOf(player, sid);
    return { report, awards: [], suc: false, stage: known };
  }
  if (isFirst) wonStages.of(player).push(sid);
  const first = isFirst
    ? [stage.FirstAward, stage.FirstBonus].flatMap((group) => goodsOf(player, group))
    : [];
  const awards = gain(player, [...countVictories(player, baseid, sid, 1), ...first]);
  return { report, awards, suc: true, stage: recordOf(player, sid) };
});

answerNamed('mainchapter.C2S_GirlStageFastChallenge', (player, { baseid, sid, num }) => {
  check(player, baseid, sid, num);
  if (!wonStages.of(player).includes(sid)) refuse(Code.NOT_YET);
  const fawards = gain(player, countVictories(player, baseid, sid, num));
  return { stages: recordOf(player, sid), fawards };
});
