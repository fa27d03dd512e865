/*
 * Answers requests for elite stages and their bosses. Lasting progress is in `elites`, while
 * victories over bosses are counted in a part that starts afresh daily. Both challenges follow the
 * same order: refuse what isn't allowed, let `winsAll` fight, and only after a victory take the
 * price, record progress and give goods. A defeat therefore leaves the records here as they were.
 */
import { experienceOf } from '../../../src/card-game/rules/stage-prices.ts';
import { EliteBossConfig, EliteConfig } from '../../../src/card-game/tables/camp.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { checkFunction } from '../conditions.ts';
import { fight } from '../fights.ts';
import { roundLineUps } from '../first-team.ts';
import { count, gain, goodsOf, spend } from '../goods.ts';
import { answerNamed, pairsOf, pushNamed } from '../named.ts';
import { battleLineUp } from '../report/line-up.ts';

// Elite stages have no daily limit, their bosses `MaxTimes` victories a day each, until midnight. Only victories cost
// stamina (`CostCnt`). The numbers are in `content/card-game/tables/modes/refuge.ts`. A fight needs two teams, both of
// which must win.

export const elites = part('card elite', () => ({ last_sid: 0, last_boss_id: 0, since: 0 }));
/** Today's victories over each boss. */
const bossWins = dailyPart<Record<number, number>>('card elite bosses today', () => ({}));

answerNamed('mainchapter.C2S_EliteCopyInfo', (player) => ({
  ...elites.of(player),
  boss_wins: pairsOf(bossWins.of(player)),
}));

/** Fights one round with each team. True if all of them win. */
function winsAll(player: Player, battles: readonly number[], teamIds: readonly number[]): boolean {
  // A stage can name a battle for each team. A boss passes a single one, so the second team falls
  // back to the first battle and meets the same enemies.
  const reports = roundLineUps(player, TeamType.ELITECOPY_TEAM, teamIds).map((attack, i) =>
    fight(player, { attack, defense: battleLineUp(battles[i] ?? battles[0]!) }),
  );
  // Reports are pushed before the answer goes out, also for rounds that were lost. `num` counts
  // from 1.
  for (const [i, report] of reports.entries())
    pushNamed(player, 'mainchapter.S2C_EliteCopyBattleReport', { num: i + 1, report });
  return reports.every(({ is_win }) => is_win);
}

answerNamed('mainchapter.C2S_EliteCopyChallenge', (player, { sid, team_ids }) => {
  checkFunction(player, FunctionType.EliteCopy);
  const stage = EliteConfig.Get(sid) ?? refuse(Code.NOT_FOUND);
  const progress = elites.of(player);
  // Rows are expected in ascending order, and IDs may have gaps. With stages 1, 2 and 5 and
  // `last_sid` 2, the next is 5: 1, 2 and 5 can be fought. After the last stage there is no next
  // one and nothing to refuse.
  const next = EliteConfig.rows().find(({ ID }) => ID > progress.last_sid);
  if (next && sid > next.ID) refuse(Code.NOT_YET);
  if (count(player, stage.CostType) < stage.CostCnt) refuse(Code.TOO_LITTLE);
  if (!winsAll(player, stage.BattleID, team_ids)) return { is_win: false, awards: [] };
  spend(player, [[stage.CostType, stage.CostCnt]]);
  // Must be read before `last_sid` moves, since the box below depends on it too.
  const isFirst = sid > progress.last_sid;
  if (isFirst) Object.assign(progress, { last_sid: sid, since: player.world.clock.now() });
  const box = isFirst && stage.BoxDrop ? goodsOf(player, stage.BoxDrop) : [];
  return {
    is_win: true,
    awards: gain(player, [...box, ...goodsOf(player, stage.Drop), experienceOf(stage)]),
  };
});

answerNamed('mainchapter.C2S_EliteCopyBossChallenge', (player, { sid, team_ids }) => {
  checkFunction(player, FunctionType.EliteCopy);
  const boss = EliteBossConfig.Get(sid) ?? refuse(Code.NOT_FOUND);
  const progress = elites.of(player);
  const isOpen = boss.OpenParam1 <= progress.last_sid;
  // Every boss in `PreStage` must be at or below the highest one beaten.
  if (!isOpen || boss.PreStage.some((before) => before > progress.last_boss_id)) refuse(Code.NOT_YET);
  const wins = bossWins.of(player);
  if ((wins[sid] ?? 0) >= boss.MaxTimes) refuse(Code.USED_UP);
  if (count(player, boss.CostType) < boss.CostCnt) refuse(Code.TOO_LITTLE);
  if (!winsAll(player, [boss.BattleID], team_ids)) return { is_win: false, awards: [] };
  spend(player, [[boss.CostType, boss.CostCnt]]);
  wins[sid] = (wins[sid] ?? 0) + 1;
  // An earlier boss can be beaten again. Without the maximum that would lower the progress and
  // close later bosses.
  progress.last_boss_id = Math.max(progress.last_boss_id, sid);
  return { is_win: true, awards: gain(player, [...goodsOf(player, boss.DropGroup), experienceOf(boss)]) };
});
