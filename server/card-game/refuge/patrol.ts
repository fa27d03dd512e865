import { item } from '../../../content/card-game/tables/ids.ts';
import { AREAS, areaOf, patrolCondition } from '../../../src/card-game/rules/patrol.ts';
import type { PatrolRecord } from '../../../src/card-game/rules/refuge-replies.ts';
import { PATROLSTATUS as Status } from '../../../src/card-game/tables/enums/modes.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { cards } from '../belongings.ts';
import { holds } from '../conditions.ts';
import { challenge } from '../first-team.ts';
import { gain, goodsOf } from '../goods.ts';
import { answerNamed } from '../named.ts';

const rounds = part('card patrol', () => ({
  /** Areas whose boss is beaten. */
  free: [] as number[],
  /** By areas: who walks there since when. */
  walks: {} as Record<number, { uid: number; since: number }>,
}));

const GOODS = 540001;

function recordsOf(player: Player): PatrolRecord[] {
  const { free, walks } = rounds.of(player);
  const now = player.world.clock.now();
  return AREAS.map((area, i) => {
    const walk = walks[area.id];
    const end = (walk?.since ?? 0) + area.round;
    const isDone = end <= now;
    return {
      index: i + 1,
      id: area.id,
      bossChalenged: free.includes(area.id),
      ...patrolCondition(area),
      status: !walk ? Status.FREE : isDone ? Status.COMPLETE : Status.DOING,
      occupy: {
        uid: walk?.uid ?? 0,
        dailytask: walk ? area.id : null,
        dailytask_duration: walk ? Math.max(0, end - now) : 'null',
        dailytask_endTime: walk ? end : 'null',
        secrettask: {},
      },
    };
  });
}

answerNamed('useract.C2S_GetPatrol', (player) => ({ areas: recordsOf(player) }));

/** Whether the player has come that far. */
function check(player: Player, id: number) {
  const area = areaOf(id) ?? refuse(Code.NOT_FOUND);
  const { condition, param1, param2 } = patrolCondition(area);
  const before = AREAS[AREAS.indexOf(area) - 1];
  if (!holds(player, condition, param1, param2)) refuse(Code.NOT_YET);
  if (before && !rounds.of(player).free.includes(before.id)) refuse(Code.NOT_YET);
  return area;
}

answerNamed('useract.C2S_ChallengePatrol', (player, { areaid }) => {
  const area = check(player, areaid);
  const { free } = rounds.of(player);
  if (free.includes(areaid)) refuse(Code.DONE);
  const report = challenge(player, area.battle);
  if (report.is_win) free.push(areaid);
  const awards = report.is_win ? gain(player, [...goodsOf(player, GOODS), [item.coin, area.coins]]) : [];
  return { report, awards, suc: report.is_win, areas: recordsOf(player) };
});

answerNamed('useract.C2S_OccuPatrol', (player, { areaid, uid }) => {
  check(player, areaid);
  const { free, walks } = rounds.of(player);
  if (!free.includes(areaid)) refuse(Code.NOT_YET);
  if (walks[areaid]) refuse(Code.IN_USE);
  if (!cards.of(player)[uid]) refuse(Code.NOT_FOUND);
  if (Object.values(walks).some((walk) => walk.uid === uid)) refuse(Code.IN_USE);
  walks[areaid] = { uid, since: player.world.clock.now() };
  return { areas: recordsOf(player) };
});

answerNamed('useract.C2S_DrawPatrol', (player, { areaid }) => {
  const area = areaOf(areaid) ?? refuse(Code.NOT_FOUND);
  const { walks } = rounds.of(player);
  const walk = walks[areaid] ?? refuse(Code.NOTHING_WAITS);
  if (player.world.clock.now() < walk.since + area.round) refuse(Code.NOT_YET);
  delete walks[areaid];
  const awards = gain(player, [
    [item.coin, area.coins],
    [item.experience, area.coins / 50],
    ...goodsOf(player, GOODS),
  ]);
  return { awards, areas: recordsOf(player) };
});
