import { ResTablesConfig } from '../config/ResTablesConfig.ts';
import { type Call, type Path, Syntax } from '../core/text/syntax.ts';
import type { Point } from '../engine/node/matrix.ts';
import { controllerByName } from '../ui/controller/registry.ts';

/** One thing that the player is to do or to read. */
export interface Step {
  entry: number;
  /** Its number in the entry, from 1. */
  id: number;
  /** The step that follows; 0 after the last. */
  nextEntry: number;
  nextStep: number;
  /** All must hold before it starts. */
  startMethods: Call[];
  /** When all hold it counts as done. */
  overMethods: Call[];
  operation: Call;
  controls: Path[];
  /** The view that must be on top for the hand to show. */
  focus: string;
  /** Seconds before it begins. */
  delay: number;
  /** Nothing else can be touched during it, and after it. */
  mask: boolean;
  maskAfter: boolean;
  /** It starts only when a screen asks for it. */
  isTrigger: boolean;
  /** Of the hand, from the control. */
  offset: Point;
}

/** Chains of steps by their numbers, each in order. */
export type Entries = ReadonlyMap<number, readonly Step[]>;

/** Those above run in a battle. */
const LAST_HOME_ENTRY = 2000;
export const isOfBattle = (entry: number): boolean => entry > LAST_HOME_ENTRY;

/** An entry that leads to a screen which this version of the game doesn't have is left out. */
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
