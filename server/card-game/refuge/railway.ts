import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { BattleConfig, RailwayStageConfig } from '../../../src/card-game/tables/stages.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { checkFunction } from '../conditions.ts';
import { fight } from '../fights.ts';
import { teamFor } from '../first-team.ts';
import { type Amount, gain, goodsOf } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { profiles } from '../player.ts';
import type { LineUp } from '../report/fight.ts';
import { battleLineUp, enemyFighter } from '../report/line-up.ts';

// The expedition's train: one journey a day, from midnight on. Each station gives its goods once. Fights are free, and
// can be repeated after a defeat. The numbers are in `content/card-game/tables/modes/refuge.ts`.

/** Today's journey: stations won, and the passenger who helps. */
const trips = dailyPart('card railway', () => ({ won: 0, support: 0 }));

const route = () => RailwayStageConfig.rows();
/** The next station; the last one after the end. */
const stationOf = (player: Player) => route()[Math.min(trips.of(player).won, route().length - 1)]!;

answerNamed('railway.C2S_RailwayInfo', (player) => {
  const { won } = trips.of(player);
  const station = stationOf(player);
  const { clock } = player.world;
  const midnight = clock.midnight();
  return {
    area_id: station.AreaPart,
    stage_enemy_map: route()
      .slice(won)
      .map(({ StageID }) => ({ key: StageID })),
    cur_stage_info: { cur_stage_id: station.StageID, is_over: Number(won >= route().length) },
    ...{
      start_time: midnight,
      end_time: clock.daysLater(1, midnight),
      cur_num: won,
      buff_ids: [],
      items: [],
    },
    sel_sids: route().map(({ StageID }) => StageID),
    ...{ start_level: profiles.of(player).level, max_power: 0 },
  };
});

const railwayTeam = (player: Player) => teamFor(player, TeamType.RAILWAY_TEAM);

answerNamed('railway.C2S_RailwayKnights', (player) => ({
  knights: railwayTeam(player).baseids.filter(Boolean),
}));

/** Battles whose leading enemies offer their help on the railway. */
const HELPER_BATTLES = [36101, 36102, 36103];
const MIDDLE = 1;
const ANGER = 2;
const helpers = () => HELPER_BATTLES.map((battle) => BattleConfig.Get(battle)!.Wave1[MIDDLE]!);

answerNamed('railway.C2S_RailwayGetAllSupport', (player) => ({
  knights: helpers().map((support_id) => ({ support_id, anger: ANGER })),
  support_pos: trips.of(player).support,
}));

answerNamed('railway.C2S_RailwayOnSupport', (player, { support_id }) => {
  checkFunction(player, FunctionType.Expedition);
  if (support_id && !helpers().includes(support_id)) refuse(Code.NOT_FOUND);
  trips.of(player).support = support_id;
  return { support_pos: support_id };
});

const PLACES = [1, 2, 3, 4, 5, 6];

/** The team with the chosen helper, at an empty place or instead of the last card. */
function lineUpWithHelper(player: Player): LineUp {
  const { fighters } = railwayTeam(player).lineUp();
  const { support } = trips.of(player);
  if (!support) return { fighters };
  const free = PLACES.find((place) => !fighters.some(({ pos }) => pos === place)) ?? PLACES.at(-1)!;
  const level = profiles.of(player).level;
  return {
    fighters: [
      ...fighters.filter(({ pos }) => pos !== free),
      { ...enemyFighter(support, level, free), anger: ANGER },
    ],
  };
}

/** Coins that each station gives more than the one before. */
const COINS_PER_STATION = 500;

answerNamed('railway.C2S_RailwayStage', (player, { stage_id }) => {
  checkFunction(player, FunctionType.Expedition);
  const trip = trips.of(player);
  const station = stationOf(player);
  if (trip.won >= route().length) refuse(Code.DONE);
  if (station.StageID !== stage_id) refuse(Code.NOT_YET);
  const report = fight(player, { attack: lineUpWithHelper(player), defense: battleLineUp(station.BattleID) });
  if (!report.is_win) return { report, awards: [], suc: false };
  trip.won++;
  const more: Amount = [1, COINS_PER_STATION * trip.won];
  return { report, awards: gain(player, [more, ...goodsOf(player, station.BattleDrop)]), suc: true };
});
