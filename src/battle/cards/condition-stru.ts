import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { MyTS } from '../core/my-ts.ts';
import type { SkillSelectTabel } from './skill-select-tabel.ts';

/** What conditions ask about, beside the battle's state. */
export interface Deck {
  readonly petData: PetBulletData;
  getSkillSelectById(id: number): SkillSelectTabel | null;
}

/** One condition of a card. */
export class ConditionStr {
  constructor(
    readonly tableMark: number,
    readonly readId: number,
    readonly value: number,
  ) {}

  isTrue(deck: Deck): boolean {
    const { tableMark, readId, value } = this;
    switch (tableMark) {
      case 100:
        return value >= MyTS.mainBulletUpCounts;
      case 101:
        return (deck.petData.getBulletTabelFromActive(readId)?.skillUpCounts ?? -1) >= value;
      case 102:
        return (deck.getSkillSelectById(readId)?.skillSelectUpCounts ?? -1) >= value;
      case 200:
        return MyTS.leftBlood / MyTS.wallBlood <= value / 1000;
      default:
        return false;
    }
  }
}
