/*
 * Extends the prototype of `HIMBIZ` with a few more methods when this module is loaded, and merges
 * their types into the class. They add no state of their own and build on the methods and the
 * focus that the class already has.
 */
import { TimeUtil } from '../../core/time/time-util.ts';
import { HIMBIZ } from './him-biz.ts';

const methods = {
  /** Like `ActiveHistory`, without a result. */
  AddHistory(this: HIMBIZ, name: string): void {
    this.ActiveHistory(name);
  },

  AdditiveFallBack(this: HIMBIZ, name: string, argument?: unknown): void {
    if (this.Focus) this.Focus.AdditiveFallBack(name, argument);
    else console.error(`could not AdditiveFallBack [${name}] without Focus`);
  },

  IsAdditived(this: HIMBIZ, name: string): boolean {
    return this.GetBranch(name) !== null;
  },

  WaitForFallBack(this: HIMBIZ, name?: string | null, skipActivation?: boolean, milliseconds?: number): void {
    this.WaitForAnimationOver(() => this.FallBack(name, skipActivation), milliseconds);
  },

  /** Blocks touches for that time (0: until the next frame), then calls `then`. */
  WaitForAnimationOver(this: HIMBIZ, then: () => void, milliseconds = 0): void {
    const mask = this.Additive('BIZMask');
    TimeUtil.setTimeout(milliseconds / 1000, () => {
      // The mask goes before `then` runs, because `then` may change the focus and `BranchClose`
      // removes a branch from whichever screen is focused at that moment.
      if (mask) this.BranchClose(mask);
      then();
    });
  },
};

Object.assign(HIMBIZ.prototype, methods);

type Methods = typeof methods;

declare module './him-biz.ts' {
  interface HIMBIZ extends Methods {}
}
