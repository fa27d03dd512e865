import { settingOf } from '../../../config/legacy/system-config.ts';
import { registerRecord } from '../../ground/records.ts';
import { word } from '../../ground/words.ts';
import type { GemProgrammeRecord } from '../../wire/records.ts';
import { Bag } from '../bag.ts';

/** A named set of gems ("gem plan") that a card can put on at once. */
export class GemProgramme implements GemProgrammeRecord {
  id = 0;
  name = '';
  /** Gem ids by slots; 0 for an empty one. */
  gems: number[] = [];
  gemfeature = 0;
  useknightid = 0;

  InitByServer(record: GemProgrammeRecord): void {
    Object.assign(this, record);
  }
}

const sorted = (ids: readonly number[]) => [...ids].sort((a, b) => a - b).join();

export class GemProgrammeBag extends Bag<GemProgrammeRecord, GemProgramme> {
  protected readonly type = GemProgramme;

  /** Whether another plan already has this name. */
  IsNameContent(name: string, id?: number): boolean {
    return this.Array.some((other) => other.name === name && other.id !== id);
  }

  /** A name for a new plan that no other has: "新方案", "新方案2" … */
  get newName(): string {
    const first = word('ExclusiveGem_37');
    let name = first;
    for (let number = 2; this.IsNameContent(name); number++) name = first + number;
    return name;
  }

  /** Whether a plan already holds these gems, in any order. */
  IsGemContent(gems: readonly number[], gemfeature: number): boolean {
    return this.Array.some((other) => sorted(other.gems) === sorted(gems) && other.gemfeature === gemfeature);
  }

  IsMaxNum(): boolean {
    return this.Dic.size >= settingOf('GemPlanNum');
  }
}

registerRecord('GemProgrammeBag', GemProgrammeBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    GemProgrammeBag: GemProgrammeBag;
  }
}
