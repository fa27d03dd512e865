import type { Fought } from '../../src/card-game/rules/refuge-replies.ts';
import type { BattleReport } from '../../src/card-game/rules/report.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { ItemIDEnum } from '../../src/card-game/tables/enums/items.ts';
import { settingOf } from '../../src/config/legacy/SystemConfig.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Player } from '../world/player.ts';
import { cards, PLACES } from './belongings.ts';
import { fight, playerLineUp } from './fights.ts';
import { type Amount, count, gain, spend } from './goods.ts';
import type { LineUp } from './report/fight.ts';
import { battleLineUp } from './report/line-up.ts';
import { lineup, teamOf, teamsOf } from './teams.ts';

const type = TeamType.MAIN_TEAM;

/** The first team, with all that it wears. */
export function firstTeam(player: Player): LineUp {
  if (!lineup(player).some(Boolean)) refuse(Code.NOBODY);
  return playerLineUp(player, type, teamsOf(player, type).teamidonbattle);
}

/** It fights the enemies of a battle. */
export const challenge = (player: Player, battle: number, levels = 0): BattleReport =>
  fight(player, { attack: firstTeam(player), defense: battleLineUp(battle, levels) });

interface Stage {
  CostType: number;
  CostCnt: number;
  BattleID: number;
}

/** A stage that costs something when it is won; its stamina turns into experience. */
export function playStage(player: Player, stage: Stage, spoils: () => readonly Amount[]): Fought {
  const { CostType, CostCnt, BattleID } = stage;
  if (count(player, CostType) < CostCnt) refuse(Code.TOO_LITTLE);
  const report = challenge(player, BattleID);
  if (!report.is_win) return { report, awards: [], suc: false };
  spend(player, [[CostType, CostCnt]]);
  return { report, awards: gain(player, [...spoils(), experienceOf(stage)]), suc: true };
}

export function experienceOf({ CostType, CostCnt }: Omit<Stage, 'BattleID'>): Amount {
  const perPoint = settingOf('PhysicalAddEXP');
  return [ItemIDEnum.UserExp, CostType === ItemIDEnum.Stamina ? perPoint * CostCnt : 0];
}

/** Who has grown the most comes first. */
function byWorth(player: Player): number[] {
  const worth = (id: number) => {
    const { level, awake } = cards.of(player)[id]!;
    return level + 10 * awake + 5 * CharacterConfig.Get(id)!.Rarity;
  };
  return Object.keys(cards.of(player))
    .map(Number)
    .sort((a, b) => worth(b) - worth(a));
}

/** The best of those who may come. */
export const strongest = (player: Player, may: (card: number) => boolean): number[] =>
  byWorth(player).filter(may).slice(0, PLACES.length);

/** Cards that stand together for one fight, on the places of the first team and in what is worn there. */
export function cardsLineUp(player: Player, chosen: readonly number[]): LineUp {
  if (!chosen.length) refuse(Code.NOBODY);
  const { teamidonbattle } = teamsOf(player, type);
  const { formation } = teamOf(player, type, teamidonbattle);
  const baseids = PLACES.map((place) => chosen[place] ?? 0);
  return playerLineUp(player, type, teamidonbattle, { baseids, formation });
}

/**
 * So many teams that fight one after the other, each card in one of them: the player's own, and where he has put up none,
 * the strongest of the rest. When too few are left, all cards are dealt out.
 */
export function severalTeams(player: Player, teamIds: readonly number[]): LineUp[] {
  const all = byWorth(player);
  const taken = new Set<number>();
  const own = teamIds.map((id) => {
    const team = teamsOf(player, type).teams.find(({ teamid }) => teamid === id)?.baseids ?? [];
    const free = team.filter((card) => card && !taken.has(card));
    for (const card of free) taken.add(card);
    return free;
  });
  const rest = all.filter((card) => !taken.has(card));
  const empty = own.filter((team) => !team.length);
  const dealt = (cardsLeft: readonly number[], places: number, place: number) =>
    cardsLeft.filter((_, i) => i % places === place).slice(0, PLACES.length);
  const teams =
    rest.length < empty.length
      ? own.map((_, i) => dealt(all, own.length, i))
      : own.map((team) => (team.length ? team : dealt(rest, empty.length, empty.indexOf(team))));
  return teams.map((team) => cardsLineUp(player, team));
}
