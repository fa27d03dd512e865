import { item } from '../../../content/card-game/tables/ids.ts';
import { stageOf, stagesFor, sweepTarget } from '../../../src/card-game/rules/item-sources.ts';
import { ALL_STARS, starsOf } from '../../../src/card-game/rules/report.ts';
import { experienceOf, resetPrice } from '../../../src/card-game/rules/stage-prices.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { checkCount } from '../check-request.ts';
import { areAllMet, checkFunction } from '../conditions.ts';
import { fightBattle } from '../first-team.ts';
import { type Amount, type Award, count, gain, goodsOf, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { gainByRank, privilegesOf } from '../shops/ranks.ts';
import {
  chapterAt,
  chapterRow,
  checkStage,
  resetAttempts,
  type Stage,
  stageAt,
  stageRow,
} from './progress.ts';

// Fights and sweeps on the map. A stage's price and daily attempts are `CostCnt` and `MaxTimes` in
// `content/card-game/tables/stages.ts`. Attempts start again at midnight, and what is left is lost. More can be bought:
// `MainChapterResetCostNum` in `parameters.ts`, as often as the rank allows (`MainChapterResetTimes` in `shops.ts`).
// Only a victory costs stamina and an attempt. Only stages that were won with all stars (`starsOf` in
// `src/card-game/rules/report.ts`) can be swept.

/** The name of the first player to win each stage with all stars, by difficulty and stage. */
const firstWinners = part<Record<string, string>, World>('card first winners', () => ({}));
const placeOf = ({ ID, Difficulty }: Stage) => `${Difficulty}-${ID}`;

/** Goods of each victory on a stage, among them a clover, the season's currency. */
const spoils = (player: Player, stage: Stage): Amount[] => [
  ...goodsOf(player, stage.DropGroup),
  [item.clover, 1],
  experienceOf(stage),
];

function recordVictory(player: Player, stage: Stage, star: number): void {
  const { chapter, stage: stages } = chapterAt(player, chapterRow(stage.ChapterID, stage.Difficulty));
  let record = stages.find(({ sid }) => sid === stage.ID);
  if (!record) {
    record = { sid: stage.ID, star: 0, cnt: stage.MaxTimes, reset_cnt: 0, reward: 0 };
    stages.push(record);
  }
  record.cnt--;
  record.star = Math.max(record.star, star);
  chapter.maxsid = Math.max(chapter.maxsid, stage.ID);
  chapter.star = stages.reduce((sum, one) => sum + one.star, 0);
  if (star === ALL_STARS) firstWinners.of(player.world)[placeOf(stage)] ??= users.of(player).name;
}

// Only a victory costs stamina and an attempt
answerNamed('mainchapter.C2S_ChallengeStage', (player, { type, sid }) => {
  resetAttempts(player);
  const stage = stageRow(sid, type);
  checkStage(player, stage);
  const before = stageAt(player, stage);
  // A stage that was won stays open, even if the player no longer meets its condition
  const { OpenCondition, OpenParam1, OpenParam2 } = stage;
  if (!before?.star && OpenCondition.length && !areAllMet(player, OpenCondition, OpenParam1, OpenParam2))
    refuse(Code.NOT_YET);
  if (before?.cnt === 0) refuse(Code.USED_UP);
  if (count(player, stage.CostType) < stage.CostCnt) refuse(Code.TOO_LITTLE);

  const report = fightBattle(player, stage.BattleID);
  if (!report.is_win) return { report, awards: [], suc: false, star: 0 };

  const star = starsOf(report);
  spend(player, [[stage.CostType, stage.CostCnt]]);
  recordVictory(player, stage, star);
  const { Stages, DnaReward } = chapterRow(stage.ChapterID, type);
  // The client mentions this experience in the chapter's last dialogue
  if (!before && sid === Stages.at(-1)) gain(player, [[ItemIDEnum.UserExp, DnaReward]]);
  const first = before ? [] : goodsOf(player, stage.FirstBonus);
  return {
    report,
    awards: gainByRank(player, [...first, ...spoils(player, stage)], 'LineGoldBonus'),
    suc: true,
    star,
  };
});

/** Wins a stage several times without a fight. It must have been won with all stars. */
function sweep(player: Player, stage: Stage, times: number): Award[] {
  const record = stageAt(player, stage);
  if (record?.star !== ALL_STARS) refuse(Code.NOT_YET);
  checkCount(times, record.cnt, Code.USED_UP);
  spend(player, [[stage.CostType, stage.CostCnt * times]]);
  record.cnt -= times;
  const goods = Array.from({ length: times }, () => spoils(player, stage)).flat();
  return gainByRank(player, goods, 'LineGoldBonus');
}

answerNamed('mainchapter.C2S_FastChallengeStage', (player, { type, sid, cnt }) => {
  checkFunction(player, FunctionType.StageSweep);
  resetAttempts(player);
  return { awards: sweep(player, stageRow(sid, type), cnt) };
});

// Sweeps the stages that drop an item, the best first, until the player has enough of it
answerNamed('mainchapter.C2S_FastChallengeStageOptimization', (player, { itemid, count: needed }) => {
  checkFunction(player, FunctionType.StageSweep);
  checkCount(needed, Number.POSITIVE_INFINITY);
  resetAttempts(player);
  const goal = sweepTarget(count(player, itemid), needed);
  const fawards: { sid: number; award: Award[] }[] = [];
  for (const stage of stagesFor(itemid).flatMap((way) => stageOf(way) ?? [])) {
    const record = stageAt(player, stage);
    if (record?.star !== ALL_STARS) continue;
    while (record.cnt > 0 && count(player, itemid) < goal && count(player, stage.CostType) >= stage.CostCnt)
      fawards.push({ sid: stage.ID, award: sweep(player, stage, 1) });
  }
  if (!fawards.length) refuse(Code.USED_UP);
  return { fawards };
});

answerNamed('mainchapter.C2S_ResetStageCnt', (player, { type, sid }) => {
  resetAttempts(player);
  const stage = stageRow(sid, type);
  const record = stageAt(player, stage) ?? refuse(Code.NOT_FOUND);
  if (record.cnt > 0) refuse(Code.ENOUGH);
  const allowed = privilegesOf(player).MainChapterResetTimes;
  if (record.reset_cnt >= allowed) refuse(Code.USED_UP);
  spend(player, [resetPrice(record.reset_cnt)]);
  record.reset_cnt++;
  record.cnt = stage.MaxTimes;
});

answerNamed('mainchapter.C2S_StageFirst', (player, { type, chid }) => {
  const winners = firstWinners.of(player.world);
  return {
    first: chapterRow(chid, type).Stages.flatMap((sid) => {
      const name = winners[placeOf(stageRow(sid, type))];
      return name ? [{ sid, name }] : [];
    }),
  };
});
