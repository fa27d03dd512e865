// Idle rewards and sweeps. Both depend on the highest stage won with an undamaged wall: `autoBattleAward` (an hour)
// and `award` in `content/tables/battle/stages`. Idle rewards can be claimed at any time, without a daily limit.

import { BattleType, PrivilegeSubType } from '../../../src/core/enums/game.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameterText, tables } from '../../tables.ts';
import { HOUR } from '../../world/clock.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';
import { spendEnergy } from '../energy.ts';
import { type Goods, gain, goodsOfGroup } from '../goods.ts';
import { latestPrivilege, privilege } from '../month-cards.ts';
import { battlesTodayIn } from '../stages.ts';
import { progress } from '../tasks.ts';
import { users } from '../user.ts';
import { ENERGY } from './challenges.ts';
import { results } from './results.ts';

interface Idle {
  /** When the player last claimed the idle reward. */
  since: number;
  /** What claims have left of each good, as its hourly rate times seconds: always less than a whole one. */
  rests?: Record<number, number>;
}

const idle = part('idle', (player): Idle => ({ since: users.of(player).create_time }));

keepInPast(idle, (kept, latest) => {
  kept.since = latest(kept.since);
});

const mainLine = Object.values(tables.battleInfoTable).filter(
  ({ functionId }) => functionId === BattleType.Main,
);

/** The highest stage won with an undamaged wall. It decides the rewards for idling and for sweeps. */
const bestStage = (player: Player) => mainLine.findLast(({ id }) => results.of(player)[id]?.hpRate === 100);

/**
 * The rewarded time since the last claim: up to 8 hours (`Parameter.IdleRewardHours`), longer with a month card
 * (`content/tables/activity/privileges.ts`). What has piled up stays when the card ends.
 */
function rewardedSeconds(player: Player): number {
  const { since } = idle.of(player);
  const now = player.world.clock.now();
  const upTo = (hours: string, end = now) => Math.min(end - since, HOUR * Number(hours));
  const card = latestPrivilege(player, PrivilegeSubType.AFKMaxTime);
  return Math.max(
    upTo(parameterText(Parameter.IdleRewardHours)),
    card ? upTo(card.value, Math.min(now, card.until)) : 0,
  );
}

/**
 * The idle reward since the last claim, by the hourly rates of `bestStage`, or of the first stage. Fractions are kept
 * for the next claim, so that frequent claims bring as much as rare ones.
 */
function piledUp(player: Player): { goods: Goods[]; rests: Record<number, number> } {
  const { rests: kept = {} } = idle.of(player);
  const seconds = rewardedSeconds(player);
  const { autoBattleAward } = bestStage(player) ?? mainLine[0]!;
  const goods: Goods[] = [];
  const rests = { ...kept };
  for (const [type, item, rate] of goodsOfGroup(player, autoBattleAward)) {
    const total = rate * seconds + (kept[item] ?? 0);
    rests[item] = total % HOUR;
    if (total >= HOUR) goods.push([type, item, Math.floor(total / HOUR)]);
  }
  return { goods, rests };
}

answer('C2S_GetOfflineInfo', (player) => ({
  awards1: piledUp(player).goods.map(([type, value, size]) => ({ type, value, size })),
  last_awarded_time: idle.of(player).since,
}));

answer('C2S_GetOfflineAward', (player) => {
  const { goods, rests } = piledUp(player);
  if (goods.length === 0) refuse(Code.NOTHING_WAITS);
  Object.assign(idle.of(player), { since: player.world.clock.now(), rests });
  return { awards: gain(player, goods), last_awarded_time: idle.of(player).since };
});

/**
 * Sweeps a day (`Parameter.SweepsPerDay`): those paid with energy alone, plus those that also need an advertisement.
 * Each costs `Parameter.BattleEnergy`. The count starts again at midnight. Month cards lift the limit and add to the
 * rewards (`InfiniteRaid`, `AFKAdditionalAward`).
 */
const SWEEPS = parameterText(Parameter.SweepsPerDay)
  .split('_')
  .reduce((sum, count) => sum + Number(count), 0);

answer('C2S_SwpStage', (player, { tp }) => {
  const stage = bestStage(player) ?? refuse(Code.NOT_YET);
  const tries = battlesTodayIn(player, BattleType.Main);
  if (tries.swpNum >= SWEEPS && privilege(player, PrivilegeSubType.InfiniteRaid) === null)
    refuse(Code.USED_UP);
  spendEnergy(player, ENERGY);
  tries.swpNum++;
  progress(player, TaskTarget.Sweep, 0);
  const more = 1 + Number(privilege(player, PrivilegeSubType.AFKAdditionalAward) ?? 0) / 1000;
  const goods = goodsOfGroup(player, stage.award).map(
    ([type, item, count]): Goods => [type, item, Math.floor(count * more)],
  );
  return { swpTms: tries.swpNum, tp, awards: gain(player, goods) };
});
