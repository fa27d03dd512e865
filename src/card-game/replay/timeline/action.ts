import type { BattleHandler } from '../director/battle-handler.ts';
import type { Param } from './params.ts';

// biome-ignore lint/suspicious/noExplicitAny: a list of parameters of any types
type Params = readonly Param<any>[];
type ValuesOf<P extends Params> = {
  -readonly [K in keyof P]: P[K] extends Param<infer Value> ? Value : never;
};

/** A kind of action that timelines can trigger, such as moving a fighter or showing an effect. */
export interface ActionBase<P extends Params = Params> {
  readonly id: number;
  /** Name in the menu of a timeline editor. */
  readonly path: string;
  readonly content: P;
  Play(battle: BattleHandler, values: ValuesOf<P>): void;
}

/** One action in a timeline: its kind, and the values of its parameters in their order. */
export interface ActionRecord {
  id: number;
  content: readonly unknown[] | null;
}

export interface Clip {
  /** Seconds. The clip is triggered once, in the first frame between `start` and `over`. */
  start: number;
  over: number;
  structure: ActionRecord;
}

export interface Timeline {
  lines: readonly (readonly Clip[])[];
}

const kinds = new Map<number, ActionBase>();
/** All kinds of actions by their ids. */
export const actionKinds: ReadonlyMap<number, ActionBase> = kinds;

/** Registers a kind of action under the id that timelines use. */
export function action<const P extends Params>(
  id: number,
  path: string,
  content: P,
  Play: ActionBase<P>['Play'] = () => {},
): ActionBase<P> {
  if (kinds.has(id)) throw new Error(`there are two actions ${id}`);
  const kind = { id, path, content, Play };
  kinds.set(id, kind as ActionBase);
  return kind;
}

/**
 * Seconds in which a clip can be triggered: longer than a step of the timeline (`LONGEST_STEP`), so that none is
 * skipped.
 */
const TRIGGER_WINDOW = 0.15;

/** Makes a clip that triggers an action at a time. Omitted values are the defaults of its parameters. */
export function clip<P extends Params>(
  start: number,
  { id, content }: ActionBase<P>,
  ...values: Partial<ValuesOf<P>>
): Clip {
  const all = content.map(({ value }, i) => (values as unknown[])[i] ?? value);
  return { start, over: start + TRIGGER_WINDOW, structure: { id, content: all.length ? all : null } };
}
