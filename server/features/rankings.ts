// Rankings of a server's players by battle mode. They are up to date whenever a player opens them. `SHOWN` players are
// listed, computer-run ones, too. Equal values: `people/ranking.ts`.

import { BattleType } from '../../src/core/enums/game.ts';
import { RankType } from '../../src/core/enums/social.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { lastMainStageWon } from './battle/results.ts';
import { sendMail } from './mail.ts';
import { bossDamage, damageOf } from './people/boss-damage.ts';
import { isMadeUp } from './people/made-up.ts';
import { endLatestDay, neighbours, onDayEnd } from './people/people.ts';
import { placesOf, rankingOf } from './people/ranking.ts';
import { progressOf } from './stages.ts';

const SHOWN = 50;

/** The player's stage in a battle mode besides the main stages; 0 before his first battle there. */
const stageOn = (line: BattleType) => (player: Player) => {
  const progress = progressOf(player, line);
  return progress?.lftTm ? progress.stage_id : 0;
};

const VALUES: Partial<Record<RankType, (player: Player) => number>> = {
  [RankType.Main]: lastMainStageWon,
  [RankType.Abyss]: stageOn(BattleType.Abyss),
  [RankType.WorldBoss]: (player) => damageOf(player, BattleType.WorldBoss),
  [RankType.Mutation]: stageOn(BattleType.Mutation),
  [RankType.FreeMode]: stageOn(BattleType.FreeMode),
};

answer('C2S_GetEleRank', (player, { rank_id }) => {
  const measure = VALUES[rank_id as RankType] ?? refuse(Code.NOT_FOUND);
  const { ranks, place, value } = rankingOf(player, neighbours(player), measure, SHOWN);
  return { rank_id, ranks, self_rank: place, val: value };
});

// Each day's ranking by damage to the world boss is rewarded by mail, at the player's first sign-in after midnight. Until
// then he keeps his place of midnight. Goods: `content/tables/social/world-boss.ts`. The other rankings here bring
// nothing. The arena's: `arena/record.ts`.

/** Days whose places aren't decided yet. Normally only the latest one. */
function openDaysOf(player: Player): number[] {
  if (isMadeUp(player.id)) return [];
  const days = Object.entries(bossDamage.of(player));
  const today = player.world.clock.day();
  return days.flatMap(([day, { [BattleType.WorldBoss]: damage, place, isPaid }]) =>
    damage && !place && !isPaid && Number(day) < today ? [Number(day)] : [],
  );
}

onDayEnd((players) => {
  for (const day of new Set(players.flatMap(openDaysOf))) {
    const measure = (player: Player) => damageOf(player, BattleType.WorldBoss, day);
    placesOf(players, measure).forEach((player, i) => {
      if (!isMadeUp(player.id)) bossDamage.of(player)[day]!.place ??= i + 1;
    });
  }
});

asTimePasses((player) => {
  endLatestDay(player);
  for (const result of Object.values(bossDamage.of(player))) {
    const { place, isPaid } = result;
    if (!place || isPaid) continue;
    result.isPaid = true;
    const { lst_stage } = progressOf(player, BattleType.WorldBoss)!;
    const reward = Object.values(tables.TableRankAward).find(
      ({ stageId, rankMin, rankMax }) => stageId === lst_stage && rankMin <= place && place <= rankMax,
    );
    if (reward) sendMail(player, reward.mailId, { rank: String(place) }, reward.award);
  }
});
