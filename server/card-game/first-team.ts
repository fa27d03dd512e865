import type { Fought } from '../../src/card-game/rules/refuge-replies.ts';
import type { BattleReport } from '../../src/card-game/rules/report.ts';
import { roundTeams } from '../../src/card-game/rules/rounds.ts';
import { experienceOf } from '../../src/card-game/rules/stage-prices.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Player } from '../world/player.ts';
import { cards, PLACES } from './belongings.ts';
import { fight, playerLineUp } from './fights.ts';
import { type Amount, count, gain, spend } from './goods.ts';
import type { LineUp } from './report/fight.ts';
import { battleLineUp } from './report/line-up.ts';
import { grownAs } from './resonance.ts';
import { lineup, teamOf, teamsOf } from './teams.ts';

const type = TeamType.MAIN_TEAM;

/** The main team with all its equipment. Refuses the request if it is empty. */
export function firstTeam(player: Player): LineUp {
  if (!lineup(player).some(Boolean)) refuse(Code.NOBODY);
  return playerLineUp(player, type, teamsOf(player, type).teamidonbattle);
}

/** The player's team for a kind of fight, or his main team until he has set one there. */
export function teamFor(player: Player, kind: TeamType, teamId = teamsOf(player, kind).teamidonbattle) {
  const own = teamsOf(player, kind).teams.find(({ teamid }) => teamid === teamId);
  return own?.baseids.some(Boolean)
    ? { baseids: own.baseids, lineUp: () => playerLineUp(player, kind, teamId) }
    : { baseids: lineup(player), lineUp: () => firstTeam(player) };
}

/** A fight of the main team against the enemies of a battle. `levels` makes these harder. */
export const fightBattle = (player: Player, battle: number, levels = 0): BattleReport =>
  fight(player, { attack: firstTeam(player), defense: battleLineUp(battle, levels) });

interface Stage {
  CostType: number;
  CostCnt: number;
  BattleID: number;
}

/** Fights for a stage. Only a victory costs its price; spent stamina also gives experience. */
export function playStage(player: Player, stage: Stage, spoils: () => readonly Amount[]): Fought {
  const { CostType, CostCnt, BattleID } = stage;
  if (count(player, CostType) < CostCnt) refuse(Code.TOO_LITTLE);
  const report = fightBattle(player, BattleID);
  if (!report.is_win) return { report, awards: [], suc: false };
  spend(player, [[CostType, CostCnt]]);
  return { report, awards: gain(player, [...spoils(), experienceOf(stage)]), suc: true };
}

/** The player's cards, the best-grown first. Levels that resonance lends count, as in fights. */
export function cardsByStrength(player: Player): number[] {
  const ranked = Object.values(cards.of(player)).map((card) => {
    const { level, awake } = grownAs(player, card);
    return { id: card.id, worth: level + 10 * awake + 5 * CharacterConfig.Get(card.id)!.Rarity };
  });
  return ranked.sort((a, b) => b.worth - a.worth).map(({ id }) => id);
}

/** The best six cards that `may` allows. */
export const strongestCards = (player: Player, may: (card: number) => boolean): number[] =>
  cardsByStrength(player).filter(may).slice(0, PLACES.length);

/** A line-up of any cards, with the formation and the equipment of the main team. */
export function cardsLineUp(player: Player, chosen: readonly number[]): LineUp {
  if (!chosen.length) refuse(Code.NOBODY);
  const { teamidonbattle } = teamsOf(player, type);
  const { formation } = teamOf(player, type, teamidonbattle);
  const baseids = PLACES.map((place) => chosen[place] ?? 0);
  return playerLineUp(player, type, teamidonbattle, { baseids, formation });
}

/** The line-ups for a fight of several rounds, in the order of `teamIds`. Refuses the request if a team is empty. */
export function roundLineUps(player: Player, type: TeamType, teamIds: readonly number[]): LineUp[] {
  const rounds = roundTeams(type);
  if (teamIds.length !== rounds.length || rounds.some((id) => !teamIds.includes(id))) refuse(Code.NOT_FOUND);
  return teamIds.map((id) => {
    const lineUp = playerLineUp(player, type, id);
    return lineUp.fighters.length ? lineUp : refuse(Code.NOBODY);
  });
}
