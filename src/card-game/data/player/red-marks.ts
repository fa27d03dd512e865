import { FunctionType } from '../../../core/enums/function-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';

/** Red points in the server's mask by their bits, the lowest first. null is an unused bit. */
const BITS: readonly (number | null)[] = [
  33,
  null,
  3004,
  null,
  null,
  3019,
  65,
  2009,
  null,
  null,
  20,
  21,
  null,
  null,
  110,
  null,
  112,
  null,
  null,
  null,
  3010,
  3015,
];
/** Red points that stay off while tasks are closed. */
const OF_MISSIONS = [32, 33];

/**
 * Red points that have a state of their own: the server's mask, and marks that the player has seen since the sign-in.
 */
export class RedMarks {
  private mask = 0;
  private readonly seen = new Set<string>();

  SetRedPointMask(id: number, isOn: boolean, isQuiet = false): void {
    const bit = BITS.indexOf(id);
    const isHidden =
      OF_MISSIONS.includes(id) && !APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Mission, true);
    if (bit >= 0 && !isOn) this.mask &= ~(1 << bit);
    else if (bit >= 0 && !isHidden) this.mask |= 1 << bit;
    if (!isQuiet) APP.Helper.RedPointHelper.Refresh();
  }

  RecordSee(key: string): void {
    this.seen.add(key);
    APP.Helper.RedPointHelper.Refresh();
  }

  IsSee(key: string): boolean {
    return this.seen.has(key);
  }

  // Not called in this client

  InitRedPointMask(mask: number): void {
    this.mask = mask;
  }

  /** Lights all red points in the mask. */
  InitNetInfo(): void {
    for (const [bit, id] of BITS.entries()) {
      if (id !== null && this.mask & (1 << bit)) APP.REDOT.SetTips(id, 1);
    }
  }
}

registerRecord('RedMarks', RedMarks);

declare module '../../ground/app.ts' {
  interface CardRecords {
    RedMarks: RedMarks;
  }
}
