/*
 * Runs the weekly trial: an activity entry announces the runs with their featured cards, and the
 * shared tile walk handles moves and fights on the trial's maps. The run's number ties the two
 * together: it picks the card, is handed to the walk, and comes back from the client as `act_id`.
 * The options given to the walk set the order of the maps and take the team from the request,
 * place by place.
 */
import { ConditionType } from '../../../src/card-game/tables/enums/conditions.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { GMActivityType } from '../../../src/card-game/tables/enums/shops.ts';
import {
  GirlTrialBattleConfig,
  GirlTrialLevelConfig,
  GirlTrialMapConfig,
} from '../../../src/card-game/tables/modes.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { setUpActivity } from '../activities.ts';
import { PLACES } from '../belongings.ts';
import { goldenCast } from '../cast.ts';
import { checkFunction } from '../conditions.ts';
import { cardsLineUp } from '../first-team.ts';
import { answerNamed } from '../named.ts';
import { runOf, runsFrom } from './runs.ts';
import { answerTiles } from './tiles.ts';

// Trials. A new one begins every `DAYS` days of the server, with all maps unfinished. They have no price and no daily
// limit. Maps and goods are in `content/card-game/tables/modes/walks.ts`.

const DAYS = 7;

/** The trial features another golden card each week. */
setUpActivity(GMActivityType.GirlTrial, (player: Player) => {
  // The remainder goes round the golden cards in a circle: with 10 of them, runs 9, 10 and 11
  // feature indexes 9, 0 and 1.
  const golden = goldenCast();
  return {
    GirlTrial: runsFrom(player, DAYS).map(({ run, from, to }) => ({
      ID: run,
      TimeType: 1,
      OpenTime: String(from),
      EndTime: String(to),
      OpenCond: [ConditionType.OpenServerDay],
      Param1: [1],
      Param2: [0],
      MapForm: 1,
      SkinID: 0,
      Character: golden[run % golden.length]!.ID,
    })),
  };
});

const { journeyOf } = answerTiles({
  requests: 'girltrial.C2S_GirlTrial',
  tiles: GirlTrialMapConfig,
  startOf: (map) => GirlTrialLevelConfig.Get(map)?.UniqueID,
  runOf(player, { act_id }) {
    const open = runOf(player, DAYS);
    // The client may leave `act_id` out, but a request that names a run other than the current one
    // is refused.
    if (act_id !== undefined && act_id !== open) refuse(Code.NO_ACTIVITY);
    return open;
  },
  checkOpen(player, map, { passed }) {
    checkFunction(player, FunctionType.Outings);
    const before = GirlTrialLevelConfig.Get(map)!.PreMap;
    if (before && !passed.includes(before)) refuse(Code.NOT_YET);
  },
  team(player, { knights_map = [] }) {
    const places = PLACES.map((place) => knights_map.find(({ key }) => key === place)?.value ?? 0);
    // Empty places hold 0 and may repeat, so they are dropped before the search for a card in two
    // places: `[7, 0, 7]` leaves two numbers but a set of one, and is refused.
    const chosen = places.filter(Boolean);
    if (new Set(chosen).size < chosen.length) refuse(Code.NOT_FOUND);
    return cardsLineUp(player, places);
  },
  rounds: (battle) => GirlTrialBattleConfig.Get(battle)?.BattleRound,
});

answerNamed('girltrial.C2S_GetGirlTrialMapId', (player) => {
  const { run, map, passed } = journeyOf(player);
  return { act_maps: [{ act_id: run, map_id: map, pass_maps: passed }] };
});
