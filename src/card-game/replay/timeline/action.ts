import type { BattleHandler } from '../director/battle-handler.ts';
import type { Param } from './params.ts';

// biome-ignore lint/suspicious/noExplicitAny: a list of parameters of any types
type Params = readonly Param<any>[];
type ValuesOf<P extends Params> = {
  -readonly [K in keyof P]: P[K] extends Param<infer Value> ? Value : never;
};

/** One thing that a timeline can let happen. */
export interface ActionBase<P extends Params = Params> {
  readonly id: number;
  /** Its place in an editor's menu. */
  readonly path: string;
  readonly content: P;
  Play(battle: BattleHandler, values: ValuesOf<P>): void;
}

/** What a clip does: a kind, and its values in the order of its parameters. */
export interface ActionRecord {
  id: number;
  content: readonly unknown[] | null;
}

export interface Clip {
  /** Seconds: it happens once, as soon as the clock is in this window. */
  start: number;
  over: number;
  structure: ActionRecord;
}

export interface Timeline {
  lines: readonly (readonly Clip[])[];
}

const kinds = new Map<number, ActionBase>();
/** All kinds by their numbers. */
export const actionKinds: ReadonlyMap<number, ActionBase> = kinds;

/** Adds a kind under its number, by which timelines name it. */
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

/** No frame counts as longer than 0.1 seconds: none can jump over this. */
const WINDOW = 0.15;

/** Lets an action happen at that time. Values that are left out are those of the kind. */
export function clip<P extends Params>(
  start: number,
  { id, content }: ActionBase<P>,
  ...values: Partial<ValuesOf<P>>
): Clip {
  const all = content.map(({ value }, i) => (values as unknown[])[i] ?? value);
  return { start, over: start + WINDOW, structure: { id, content: all.length ? all : null } };
}
