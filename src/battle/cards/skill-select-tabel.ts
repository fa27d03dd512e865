import { WALL } from '../../config/game-cells.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { ToSkillStru } from '../core/to-skill-stru.ts';
import { ConditionStr, type Deck } from './condition-stru.ts';

const UNLOCK = 1;

/**
 * One skill card, with its use in this battle. How often it can be taken (`counts`), its weight and conditions:
 * `content/tables/battle/skills`.
 */
export class SkillSelectTabel {
  readonly id: number;
  readonly title: string;
  readonly content: string;
  readonly skillId: number;
  readonly weight: number;
  readonly minLevel: number;
  readonly maxLevel: number;
  readonly toSkillId: readonly ToSkillStru[];
  /** The card is offered only if all of these are true. */
  readonly condition1Arr: readonly ConditionStr[];
  /** The card isn't offered if one of these is true. */
  readonly condition2Arr: readonly ConditionStr[];
  /** How often the card may still be taken. */
  counts: number;
  /** How often the card has been taken. */
  skillSelectUpCounts = 0;

  constructor(row: RowOf<'skillSelectTable'>) {
    this.id = row.id;
    this.title = row.title;
    this.content = row.content;
    this.skillId = row.skillId;
    this.weight = row.weight;
    this.counts = row.counts;
    this.minLevel = row.minLev;
    this.maxLevel = row.maxLev;
    this.toSkillId = row.toSkill.map((text) => {
      const change = new ToSkillStru();
      change.init(row.id, text);
      return change;
    });
    this.condition1Arr = row.condition1.map((condition) => new ConditionStr(...condition));
    this.condition2Arr = row.condition2.map((condition) => new ConditionStr(...condition));
  }

  /** The card unlocks a skill that the battle doesn't have yet. */
  get isNewSkill(): boolean {
    return this.toSkillId.some(({ handle }) => handle === UNLOCK);
  }

  get isForWall(): boolean {
    return this.skillId === WALL;
  }

  isAllowed(deck: Deck): boolean {
    return (
      this.condition1Arr.every((condition) => condition.isTrue(deck)) &&
      !this.condition2Arr.some((condition) => condition.isTrue(deck))
    );
  }
}
