import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { MyTS } from '../core/my-ts.ts';
import type { SkillSelectTabel } from './skill-select-tabel.ts';

/** What conditions read, beside the battle's state. */
export interface Deck {
  readonly petData: PetBulletData;
  getSkillSelectById(id: number): SkillSelectTabel | null;
}

/** The kinds of conditions. Those of each card: `condition1` and `condition2` in `content/tables/battle/skills`. */
const Mark = {
  /** At most `value` card picks so far. */
  picksAtMost: 100,
  /** The skill `readId` is active and has gained at least `value` levels. */
  skillLevel: 101,
  /** The card `readId` has been taken at least `value` times. */
  cardTaken: 102,
  /** At most `value` thousandths of the wall's blood are left. */
  wallBloodAtMost: 200,
} as const;

/** One condition for offering a card. */
export class ConditionStr {
  constructor(
    readonly tableMark: number,
    readonly readId: number,
    readonly value: number,
  ) {}

  isTrue(deck: Deck): boolean {
    const { tableMark, readId, value } = this;
    switch (tableMark) {
      case Mark.picksAtMost:
        return value >= MyTS.mainBulletUpCounts;
      case Mark.skillLevel:
        return (deck.petData.getBulletTabelFromActive(readId)?.skillUpCounts ?? -1) >= value;
      case Mark.cardTaken:
        return (deck.getSkillSelectById(readId)?.skillSelectUpCounts ?? -1) >= value;
      case Mark.wallBloodAtMost:
        return MyTS.leftBlood / MyTS.wallBlood <= value / 1000;
      default:
        return false;
    }
  }
}
