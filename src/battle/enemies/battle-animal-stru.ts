import type { SkillSelectTabel } from '../cards/skill-select-tabel.ts';

/** Factors of a wave on the values of its enemies. They follow from the stage: `content/tables/battle/balance.ts`. */
export interface AnimalUps {
  readonly bloodUp: number;
  readonly damageUp: number;
  readonly armorUp: number;
  readonly reduceDamageUp: number;
  readonly dodgeUp: number;
}

/** An enemy that is going to appear. */
export interface BattleAnimalStru {
  /** Its kind: key of `animalTable`. */
  id: number;
  /** Key of its wave in `battleAnimalTable`. */
  levAnimalId: number;
  ups: AnimalUps;
  /** The card in a bottle. */
  skillSelectTabel: SkillSelectTabel | null;
  /** Random by default. */
  posX?: number;
  /** The top edge by default. */
  posY?: number;
}
