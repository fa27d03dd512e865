import { finalValue } from '../../../src/card-game/rules/attributes.ts';
import type { LastingLife } from '../../../src/card-game/rules/tile-replies.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { TileMainType as Tile } from '../../../src/card-game/tables/enums/modes.ts';
import { TimeTopMapConfig, TimeTopOpenConfig } from '../../../src/card-game/tables/modes.ts';
import { AttibuteName } from '../../../src/core/enums/game.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { areAllMet, checkFunction } from '../conditions.ts';
import { playerLineUp } from '../fights.ts';
import { answerNamed } from '../named.ts';
import type { LineUp } from '../report/fight.ts';
import { copyMainTeam, teamOf } from '../teams.ts';
import { partOfRun } from './runs.ts';
import { answerReset, answerTiles } from './tiles.ts';

// The maze. Each Monday it begins anew, and all cards are healthy again. Until then they keep their life and anger from
// fight to fight, also when a map is started again. It has no price and no daily limit. Maps and goods are in
// `content/card-game/tables/modes/walks.ts`.

const [TYPE, TEAM] = [TeamType.TOPTIME_TEAM, 1];
/** Share of a card's life that tea restores. */
const TEA = 0.5;

/** The number of the current week. Each Monday brings a new maze. */
const weekOf = ({ world }: Player): number => Math.floor((world.clock.day() - MONDAY) / 7);
/** The first Monday after day 0, which was a Thursday. */
const MONDAY = 4;

/** Each card's life and anger after its last fight in this run. */
const lives = partOfRun('card maze lives', weekOf, () => ({ cards: {} as Record<number, LastingLife> }));

/** The maze's copy of the main team. It stays the same until a tile allows a change. */
function team(player: Player): LineUp {
  // The main team was empty when the player entered
  if (!teamOf(player, TYPE, TEAM).baseids.some(Boolean)) copyMainTeam(player, TYPE);
  const known = lives.of(player).cards;
  const { fighters } = playerLineUp(player, TYPE, TEAM);
  return {
    fighters: fighters.flatMap((fighter) => {
      const left = known[fighter.id];
      if (!left) return fighter;
      const life = Math.round(left.hp_per * finalValue(AttibuteName.HP, fighter.attributes));
      return life > 0 ? { ...fighter, life, anger: left.anger } : [];
    }),
  };
}

const { journeyOf, finishAt } = answerTiles({
  requests: 'toptime.C2S_TopTime',
  tiles: TimeTopMapConfig,
  startOf: (map) => TimeTopOpenConfig.Get(map)?.UniqueID,
  runOf: weekOf,
  checkOpen(player, map, { walks, passed }) {
    checkFunction(player, FunctionType.TimeTop);
    const { LastRound, OpenCond, Param1, Param2 } = TimeTopOpenConfig.Get(map)!;
    if (LastRound && !passed.includes(LastRound)) refuse(Code.NOT_YET);
    if (!areAllMet(player, OpenCond, Param1, Param2)) refuse(Code.NOT_YET);
    if (!walks[map]) copyMainTeam(player, TYPE);
  },
  team,
  fought(player, _, { attack_members, attack_members_final }) {
    const known = lives.of(player).cards;
    for (const { base_id } of attack_members) {
      const left = attack_members_final.find((member) => member.base_id === base_id);
      known[base_id] = {
        base_id,
        hp_per: left ? left.hp / left.max_hp : 0,
        anger: left?.anger ?? 0,
      };
    }
  },
});

answerReset('toptime.C2S_TopTimeReset', journeyOf);

answerNamed('toptime.C2S_GetTopTimeMapId', (player) => {
  const { map, passed } = journeyOf(player);
  return { map_id: map, pass_maps: passed };
});

answerNamed('toptime.C2S_TopTimeKnights', (player) => ({ knights: Object.values(lives.of(player).cards) }));

answerNamed('toptime.C2S_TopTimeDeploy', (player, where) => {
  finishAt(player, where, Tile.Department);
  copyMainTeam(player, TYPE);
});

/** Tea also revives defeated cards. */
answerNamed('toptime.C2S_TopTimeBlood', (player, where) => {
  finishAt(player, where, Tile.HP);
  for (const card of Object.values(lives.of(player).cards)) card.hp_per = Math.min(1, card.hp_per + TEA);
});
