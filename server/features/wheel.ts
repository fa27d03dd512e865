// Wheel of fortune: one free draw a day, from midnight on, and any number for diamonds. Prices (`pay`), milestones
// (`luckReward`) and chances: `content/tables/activity/wheel.ts`. Milestones count the draws in one run of the
// activity (`activities.ts`); those not claimed by its end come by mail (`unclaimed.ts`).

import type { Notice } from '../../src/codec/index.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import type { Plain } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { Random } from '../world/random.ts';
import type { World } from '../world/world.ts';
import { activityPart, checkActivity } from './activities.ts';
import { gain, spend } from './goods.ts';
import { madeUpNeighbours } from './people/people.ts';
import { rareFindNotice } from './rare-find-notice.ts';
import { goodsAt } from './stepped-goods.ts';
import { users } from './user.ts';

const FREE = 0;

const wheels = Object.values(tables.TableZhuanPan);

/** A player's draws in the current run of each wheel activity, and the milestones claimed. */
export const luckTracks = activityPart(
  'luckTracks',
  wheels.map(({ id }) => id),
  () => ({ drawn: 0, taken: [] as number[] }),
);
/** Wheels whose free draw was used today. */
const freeTurns = dailyPart<number[]>('freeTurns', () => []);

const cells = Object.values(tables.TableZhuanPanGaiLv);

// Notices about rare prizes

const PRIZE_NOTICE = 103;
/** Lowest quality of a prize that is announced. */
const LOWEST_RARE_QUALITY = 5;
const KEPT_NOTICES = 20;
/** Number of made-up players' prizes with which each day's list starts. */
const MADE_UP_NOTICES = 6;

const isRare = ({ rewardId: [, item] }: (typeof cells)[number]) =>
  tables.TableItem[item]!.quality >= LOWEST_RARE_QUALITY;

/** Today's notices by server, newest first. */
const finds = dailyPart<Record<number, Plain<Notice>[]>, World>('wheelFinds', () => ({}));

function findsNear(player: Player): Plain<Notice>[] {
  const all = finds.of(player.world);
  const { sid } = users.of(player);
  all[sid] ??= earlyFinds(player);
  return all[sid];
}

function earlyFinds(player: Player): Plain<Notice>[] {
  // A separate generator: these draws mustn't change the players' own.
  const random = new Random(player.world.clock.day() + users.of(player).sid);
  const others = madeUpNeighbours(player);
  const rare = cells.filter(isRare);
  return Array.from({ length: MADE_UP_NOTICES }, () => {
    const { rewardId } = random.pick(rare, ({ weight }) => weight);
    return rareFindNotice(random.pick(others), PRIZE_NOTICE, rewardId[1]);
  });
}

tell([luckTracks, freeTurns], (player) => {
  const turn_table = wheels.map(({ id }) => {
    const { drawn, taken } = luckTracks.of(player)[id]!;
    return {
      t_tp: id,
      ads: cells
        .filter(({ turnTableId }) => turnTableId === id)
        .map(({ id, rewardId: [type, value, size] }) => ({ type, value, size, id })),
      awardIds: taken,
      dayDrawNum: drawn,
      drst: freeTurns.of(player).includes(id) ? 1 : 0,
      notice: findsNear(player),
    };
  });
  return message('S2C_OpObject', { turnTable: { turn_table } });
});

answer('C2S_DrawTurnTable', (player, { t_tp, t }) => {
  const wheel = tables.TableZhuanPan[t_tp] ?? refuse(Code.NOT_FOUND);
  checkActivity(player, t_tp);
  if (t === FREE) {
    if (freeTurns.of(player).includes(t_tp)) refuse(Code.USED_UP);
    freeTurns.of(player).push(t_tp);
  } else {
    const price = goodsAt(wheel.pay, t);
    if (price.length === 0) refuse(Code.NOT_FOUND);
    spend(player, price);
  }
  const turns = t === FREE ? 1 : t;
  luckTracks.of(player)[t_tp]!.drawn += turns;
  const own = cells.filter(({ turnTableId }) => turnTableId === t_tp);
  const found = Array.from({ length: turns }, () => player.world.random.pick(own, ({ weight }) => weight));
  for (const { rewardId } of found.filter(isRare)) {
    const known = findsNear(player);
    known.unshift(rareFindNotice(player, PRIZE_NOTICE, rewardId[1]));
    known.length = Math.min(known.length, KEPT_NOTICES);
  }
  const award = gain(
    player,
    found.map(({ rewardId }) => rewardId),
  );
  return { t_tp, t, award, ids: found.map(({ id }) => id) };
});

answer('C2S_AwardLuckNumAward', (player, { t_tp, t }) => {
  const wheel = tables.TableZhuanPan[t_tp] ?? refuse(Code.NOT_FOUND);
  const reward = goodsAt(wheel.luckReward, t);
  if (reward.length === 0) refuse(Code.NOT_FOUND);
  checkActivity(player, t_tp);
  const { drawn, taken } = luckTracks.of(player)[t_tp]!;
  if (drawn < t) refuse(Code.NOT_YET);
  if (taken.includes(t)) refuse(Code.TAKEN);
  taken.push(t);
  return { t_tp, t, award: gain(player, reward) };
});
