import { ResTablesConfig } from '../config/res-tables-config.ts';
import { type Call, type Path, Syntax } from '../core/text/syntax.ts';
import type { Point } from '../engine/node/matrix.ts';
import { controllerByName } from '../ui/controller/registry.ts';

/** One step of the guide: an action or a text. A row of `TableGuide`. */
export interface Step {
  entry: number;
  /** Number within the entry, from 1. */
  id: number;
  /** The following step; both are 0 after the last one. */
  nextEntry: number;
  nextStep: number;
  /** Conditions to start: all must hold. */
  startMethods: Call[];
  /** The step counts as done when all of these hold. */
  overMethods: Call[];
  operation: Call;
  controls: Path[];
  /** The view that must be on top for the hand to show. */
  focus: string;
  /** Seconds to wait before the step begins. */
  delay: number;
  /** Whether other taps are blocked during the step, and after it. */
  mask: boolean;
  maskAfter: boolean;
  /** Starts only when a battle triggers it. */
  isTrigger: boolean;
  /** Of the hand from the control. */
  offset: Point;
}

/** Steps in order, by entry. An entry is a chain of steps about one topic. */
export type Entries = ReadonlyMap<number, readonly Step[]>;

/** Entries with greater numbers run in battles. */
const LAST_HOME_ENTRY = 2000;
export const isOfBattle = (entry: number): boolean => entry > LAST_HOME_ENTRY;

/** Reads `TableGuide`. Leaves out entries that need a screen missing from this version. */
export function readEntries(): Entries {
  const entries = new Map<number, Step[]>();
  for (const row of Object.values(ResTablesConfig.Ins.getTableByName('TableGuide'))) {
    const [x, y] = row.offset;
    const step: Step = {
      entry: row.entry,
      id: row.step,
      nextEntry: row.nextEntry,
      nextStep: row.nextStep,
      startMethods: conditions(row.startCondition),
      overMethods: conditions(row.overCondition),
      operation: Syntax.Analysis(row.operation)[0]!,
      controls: row.paths.map(Syntax.Path2Sturcture),
      focus: row.focus,
      delay: row.delay,
      mask: row.mask === 1,
      maskAfter: row.maskAfter === 1,
      isTrigger: row.isTrigger === 1,
      offset: { x, y },
    };
    entries.set(
      row.entry,
      [...(entries.get(row.entry) ?? []), step].sort((a, b) => a.id - b.id),
    );
  }
  return new Map([...entries].filter(([, steps]) => steps.every(canBeReached)).sort(([a], [b]) => a - b));
}

const conditions = (text: string): Call[] => (text ? Syntax.Analysis(text) : []);

function canBeReached({ startMethods, overMethods }: Step): boolean {
  const named = [...startMethods, ...overMethods].flatMap(({ args }) => args ?? []).map(String);
  return named.every((name) => !name.startsWith('BIZ') || controllerByName(name) !== undefined);
}
