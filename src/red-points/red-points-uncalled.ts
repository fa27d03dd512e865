/*
 * Adds methods to `BIZRedot` and `Helper_RedPoint` when it is loaded, so it has to be imported for
 * its effect before anyone calls them. One set changes which lines are selected; the other offers
 * the rule groups under further names, some of which share a group.
 */
import { APP } from '../core/app.ts';
import { arena } from './bases-rules.ts';
import { BIZRedot } from './biz-redot.ts';
import { costume, partners, weapon } from './growth-rules.ts';
import { Helper_RedPoint } from './helper-red-point.ts';
import { chat, social, tasks } from './home-rules.ts';
import type { Line } from './selected-lines.ts';

type Args = readonly unknown[] | null | undefined;

/** Whether two lists of arguments name the same object. */
function SAMEARGS(a: Args, b: Args): boolean {
  // Two missing lists match, but a missing list doesn't match an empty one.
  if (!a || !b) return !a && !b;
  return a.length === b.length && a.every((arg, i) => arg === b[i]);
}

/**
 * Compares by content, since the lines of a selection are built anew each time and aren't the same
 * objects.
 */
const isIn = (lines: readonly Line[], { ID, args }: Line) =>
  lines.some((line) => line.ID === ID && SAMEARGS(line.args, args));

const ofSelection = {
  SAMEARGS,
  ResetLine(this: BIZRedot): void {
    this.Execute();
  },
  /** Selects more objects. */
  PickLine(this: BIZRedot, lines: readonly Line[]): void {
    // Hands over the whole new list, including lines that were already selected.
    this.SelectLines([...this.SelectedLines, ...lines]);
  },
  DropLine(this: BIZRedot, lines: readonly Line[]): void {
    this.SelectLines(this.SelectedLines.filter((line) => !isIn(lines, line)));
  },
};

/** The rules by groups. `Refresh` runs those of the open screen. */
const groups = {
  /** Whether one of these screens is open. */
  FocusBIZ: (...names: readonly string[]): boolean => names.includes(APP.BIZ.Focus?.Name ?? ''),
  InitWeaponDevelopRed: weapon,
  InitCostumeDevelopRed: costume,
  InitPartnerDevelopRed: partners,
  InitArena: arena,
  InitChatRed: chat,
  InitFriendRed: social,
  InitEmail: social,
  InitDailyMission: tasks,
  InitIllustReward: tasks,
};

// Goes on the prototype, so instances that already exist get the methods too.
Object.assign(BIZRedot.prototype, ofSelection);
Object.assign(Helper_RedPoint.prototype, groups);

type OfSelection = typeof ofSelection;
type Groups = typeof groups;

/**
 * Only informs the type checker; the assignments above do the work.
 */
declare module './biz-redot.ts' {
  interface BIZRedot extends OfSelection {}
}
declare module './helper-red-point.ts' {
  interface Helper_RedPoint extends Groups {}
}
