import type { AroundCard, CardSheet, GrownCard } from '../../../src/card-game/rules/card.ts';
import { enemyAttributes } from '../../../src/card-game/rules/enemy.ts';
import { teamPower, teamSheets } from '../../../src/card-game/rules/sheet.ts';
import { gemBuffs } from '../../../src/card-game/rules/worn-attributes.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { BattleConfig, EnemyConfig } from '../../../src/card-game/tables/stages.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { AttibuteName } from '../../../src/core/enums/game.ts';
import type { LineUp } from './fight.ts';
import type { Fighter } from './member.ts';

/** A card in a team, with its growth and looks. */
export interface TeamCard extends GrownCard {
  skin?: number;
  clone?: number;
}

/** A line-up of up to six cards. Their attributes depend on the other cards of the team. */
export function teamLineUp(places: readonly (TeamCard | undefined)[], around: AroundCard): LineUp {
  const taken = places.flatMap((card, i) => (card ? [{ card, pos: i + 1 }] : []));
  const sheets = teamSheets(
    taken.map(({ card }) => card),
    around,
  );
  return {
    fighters: taken.map(({ card, pos }, i) =>
      cardFighter(card, sheets[i]!, pos, gemBuffs(card, around.holds)),
    ),
    power: teamPower(sheets),
  };
}

/** A computer player's line-up, with cards that suit a player of this level. */
export const madeUpLineUp = (ids: readonly number[], level: number): LineUp =>
  teamLineUp(
    ids.map((id) => ({ id, level, awake: Math.floor(level / 15), talent: 0 })),
    { playerLevel: level, sameRace: () => 0, holds: () => false },
  );

function cardFighter(
  card: TeamCard,
  { attributes, rage, buffs }: CardSheet,
  pos: number,
  more: NonNullable<Fighter['buffs']>,
): Fighter {
  const { id, skin, clone, talent, hearts } = card;
  return {
    ...{ id, pos, skin, clone, talent, hearts, attributes },
    anger: rage,
    skills: skillsOf(id),
    buffs: [...buffs.map(({ params }) => params), ...more],
  };
}

/** The enemies of a battle at their places. `levels` is added to their levels. */
export function battleLineUp(battle: number, levels = 0): LineUp {
  const row = BattleConfig.Get(battle);
  return {
    fighters: (row?.Wave1 ?? []).flatMap((id, i) =>
      EnemyConfig.Get(id) ? [enemyFighter(id, (row?.Wave1Level[i] || 1) + levels, i + 1)] : [],
    ),
  };
}

export function enemyFighter(id: number, level: number, pos: number): Fighter {
  const attributes = enemyAttributes(id, level);
  const anger = settingOf('BattleBaseRage') + attributes[AttibuteName.Rage]!;
  return { id, pos, attributes, anger, skills: skillsOf(id) };
}

/** Skills of a card or an enemy. */
export function skillsOf(id: number): number[] {
  const card = CharacterConfig.Get(id);
  return card
    ? [...card.Skills, ...(card.CombSkill ? [card.CombSkill] : [])]
    : (EnemyConfig.Get(id)?.Skills ?? []);
}
