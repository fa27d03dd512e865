import type { RankEntry } from '../../../src/card-game/rules/refuge-replies.ts';
import { EliteBossConfig, EliteConfig } from '../../../src/card-game/tables/camp.ts';
import { RankTypeMAP } from '../../../src/card-game/tables/enums/modes.ts';
import { serverDay } from '../../features/functions.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { neighbours } from '../../features/people/people.ts';
import type { Player } from '../../world/player.ts';
import { formOf } from '../camps/damage.ts';
import { answerNamed } from '../named.ts';
import { elites } from './elite.ts';

// Rankings of the elite stages and their bosses, by the highest one won. They never start again, and give no rewards.

const LONGEST_RANKING = 20;

/** The best result of a player in each ranking. Computer players have one that suits their rank. */
const scores: Partial<Record<RankTypeMAP, (player: Player) => { score: number; since: number }>> = {
  [RankTypeMAP.RANK_ELITE_COPY]: (player) =>
    reached(
      player,
      EliteConfig.rows().map(({ ID }) => ID),
      () => elites.of(player).last_sid,
    ),
  [RankTypeMAP.RANK_ELITE_COPY_BOSS]: (player) =>
    reached(
      player,
      EliteBossConfig.rows().map(({ ID }) => ID),
      () => elites.of(player).last_boss_id,
    ),
};

function reached(player: Player, stages: readonly number[], own: () => number) {
  const { clock } = player.world;
  const today = clock.midnight();
  if (!isMadeUp(player.id))
    return { score: own(), since: elites.of(player).since || clock.daysLater(-1, today) };
  // Computer players try again each day, and keep their best result
  const days = serverDay(player);
  const tries = Array.from({ length: days }, (_, day) => {
    const since = clock.daysLater(1 + day - days, today);
    return { score: stages[Math.floor(formOf(player, since) * stages.length) - 1] ?? 0, since };
  });
  return tries.reduce((best, next) => (next.score > best.score ? next : best));
}

answerNamed('cs.C2S_CommonRank', (player, { type }) => {
  const scoreOf = scores[type as RankTypeMAP];
  const rank = neighbours(player).flatMap((one): RankEntry[] => {
    const { score = 0, since = 0 } = scoreOf?.(one) ?? {};
    return score ? [{ uid: one.id, score, intime: since }] : [];
  });
  return { rank: rank.sort((a, b) => b.score - a.score || a.intime - b.intime).slice(0, LONGEST_RANKING) };
});
