import type { SkillSelectTabel } from '../cards/skill-select-tabel.ts';

/** What a wave makes of the figures of its kinds: multipliers. */
export interface AnimalUps {
  readonly bloodUp: number;
  readonly damageUp: number;
  readonly armorUp: number;
  readonly reduceDamageUp: number;
  readonly dodgeUp: number;
}

/** An enemy that is to come. */
export interface BattleAnimalStru {
  /** Its kind. */
  id: number;
  /** The row of its wave. */
  levAnimalId: number;
  ups: AnimalUps;
  /** In a bottle. */
  skillSelectTabel: SkillSelectTabel | null;
  /** Drawn when it comes, where nothing else is said. */
  posX?: number;
  /** The top edge, where nothing else is said. */
  posY?: number;
}
