import { experienceOf } from '../../../src/card-game/rules/stage-prices.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { TrainingRoomConfig, TrainingRoomStageConfig } from '../../../src/card-game/tables/modes.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { areAllMet, checkFunction } from '../conditions.ts';
import { playStage } from '../first-team.ts';
import { type Amount, count, goodsOf, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { gainByRank } from '../shops/ranks.ts';

// Training rooms: `TrainingTimes` victories a day in each open room, until midnight. Only victories cost stamina
// (`CostCnt`). The numbers are in `content/card-game/tables/modes/training.ts`. The highest stage that was won can be
// swept for the same price.

// The highest stage won in each room
const reached = part<Record<number, number>>('card training', () => ({}));
const today = dailyPart<Record<number, number>>('card training today', () => ({}));

const infoOf = (player: Player) =>
  TrainingRoomConfig.rows().map(({ ID, Stages }) => ({
    id: ID,
    cnt: today.of(player)[ID] ?? 0,
    sid: reached.of(player)[ID] ?? Stages[0]! - 1,
  }));

answerNamed('mainchapter.C2S_TrainingRoomGetInfo', (player) => ({ info: infoOf(player) }));

/** Rooms are open on some weekdays; 0 is Sunday. */
const isOpen = ({ world }: Player, { AllowFightParam }: TrainingRoomConfig) =>
  AllowFightParam.includes(world.clock.date().getDay());

answerNamed('mainchapter.C2S_TrainingRoomChallenge', (player, { id, sid }) => {
  checkFunction(player, FunctionType.Training);
  const room = TrainingRoomConfig.Get(id) ?? refuse(Code.NOT_FOUND);
  const stage = TrainingRoomStageConfig.Get(id, sid) ?? refuse(Code.NOT_FOUND);
  if (!isOpen(player, room)) refuse(Code.CLOSED);
  const won = reached.of(player)[id] ?? 0;
  const { OpenCondition, OpenParam1, OpenParam2, PreStage } = stage;
  if (PreStage.some((before) => before > won)) refuse(Code.NOT_YET);
  if (!areAllMet(player, OpenCondition, OpenParam1, OpenParam2)) refuse(Code.NOT_YET);
  const used = today.of(player)[id] ?? 0;
  if (used >= room.TrainingTimes) refuse(Code.USED_UP);
  const fought = playStage(player, stage, () => goodsOf(player, stage.Drop));
  if (fought.suc) {
    today.of(player)[id] = used + 1;
    reached.of(player)[id] = Math.max(won, sid);
  }
  return { ...fought, info: infoOf(player) };
});

/** Sweeps the highest stage of each open room, as long as there are attempts and stamina. */
answerNamed('mainchapter.C2S_TrainingRoomFastChallenge', (player) => {
  checkFunction(player, FunctionType.Training);
  const goods: Amount[] = [];
  let isShort = false;
  for (const room of TrainingRoomConfig.rows().filter((one) => isOpen(player, one))) {
    const stage = TrainingRoomStageConfig.Get(room.ID, reached.of(player)[room.ID] ?? 0);
    if (!stage) continue;
    const day = today.of(player);
    while ((day[room.ID] ?? 0) < room.TrainingTimes) {
      isShort = count(player, stage.CostType) < stage.CostCnt;
      if (isShort) break;
      spend(player, [[stage.CostType, stage.CostCnt]]);
      day[room.ID] = (day[room.ID] ?? 0) + 1;
      goods.push(...goodsOf(player, stage.Drop), experienceOf(stage));
    }
  }
  if (!goods.length) refuse(isShort ? Code.TOO_LITTLE : Code.USED_UP);
  return { awards: gainByRank(player, goods, 'TrainGoldBonus'), info: infoOf(player) };
});
