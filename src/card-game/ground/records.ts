// Records of the player that exist while the card game is open. A file of `data/` ends with
//
//     registerRecord('CardBag', CardBag);
//     declare module '../ground/app.ts' { interface CardRecords { CardBag: CardBag } }
//
// which creates `APP.DATA.CardBag` each time the player enters the card game, and clears it when he leaves.
import { APP, type CardHelpers, type CardRecords, type CardServices } from './app.ts';

/** Lifecycle of a record. All methods are optional. */
export interface RecordLifecycle {
  /**
   * Runs when all records exist: subscribes to the server's messages. Subscriptions by `hear` (`requests.ts`) end by
   * themselves.
   */
  Listen?(): void;
  /**
   * Runs when all data have arrived, and again when a day, a season or the run of an event has ended: drops what the
   * record has loaded by requests of its own, and loads what it needs from the beginning.
   */
  Begin?(): void;
  /** Runs when the player leaves the card game. */
  Clear?(): void;
}

/** Gives a record its initial data again, except for `kept`: what the server sends by itself, or the player has chosen. */
export function resetData<Record_ extends object>(record: Record_, ...kept: string[]): void {
  const fresh = new (record.constructor as new () => Record_)();
  const data = Object.entries(fresh).filter(
    ([name, value]) => typeof value !== 'function' && !kept.includes(name),
  );
  Object.assign(record, Object.fromEntries(data));
}

const records = new Map<keyof CardRecords, new () => RecordLifecycle>();

export function registerRecord<Name extends keyof CardRecords>(
  name: Name,
  type: new () => CardRecords[Name] & RecordLifecycle,
): void {
  if (records.has(name)) throw new Error(`there are two records ${name}`);
  records.set(name, type);
}

const helpers = new Map<keyof CardHelpers, new () => object>();
/** Helpers of the live game that are replaced while the card game is open. */
const liveHelpers = new Map<keyof CardHelpers, unknown>();

/**
 * Like `registerRecord`, for a member of `APP.Helper`. A helper with the name of a live one extends it, and is replaced
 * by it again at the end.
 */
export function registerHelper<Name extends keyof CardHelpers>(
  name: Name,
  type: new () => CardHelpers[Name],
): void {
  helpers.set(name, type as new () => object);
}

/** Functions that objects of the live game have only while the card game is open. */
const additions: { to(): object | undefined; functions: object }[] = [];
/** Removes them again. */
const removals: (() => void)[] = [];

/** Adds functions to a helper of the live game, which stays the same object and keeps its own functions. */
export function addToHelper<Name extends keyof CardHelpers>(
  name: Name,
  functions: Partial<CardHelpers[Name]>,
): void {
  additions.push({ to: () => APP.Helper[name], functions });
}

/** The same for a record of the live game. */
export function addToRecord<Name extends keyof CardRecords>(name: Name, functions: CardRecords[Name]): void {
  additions.push({ to: () => APP.DATA[name], functions });
}

function addAll(): void {
  for (const { to, functions } of additions) {
    // Unit tests have only some objects of the live game
    const target = (to() ?? {}) as Record<string, unknown>;
    for (const [name, value] of Object.entries(functions)) {
      if (name in target) continue;
      target[name] = value;
      removals.push(() => delete target[name]);
    }
  }
}

/**
 * Functions that call these methods of a record, which is a new object each time the card game opens:
 *
 *     addToHelper('RedPointHelper', callsOf('RedMarks', 'RecordSee', 'IsSee'));
 */
export function callsOf<Name extends keyof CardRecords, Method extends keyof CardRecords[Name]>(
  name: Name,
  ...methods: Method[]
): Pick<CardRecords[Name], Method> {
  const call =
    (method: Method) =>
    (...args: unknown[]) => {
      const record = APP.DATA[name] as Record<Method, (...args: unknown[]) => unknown>;
      return record[method](...args);
    };
  return Object.fromEntries(methods.map((method) => [method, call(method)])) as never;
}

const services = new Map<keyof CardServices, new () => RecordLifecycle>();
/** Whether the card game is open, and its records and services exist. */
let isOpen = false;

/**
 * Like `registerRecord`, for a member of `APP` itself. If its module loads while the card game is open, the service
 * exists at once.
 */
export function registerService<Name extends keyof CardServices>(
  name: Name,
  type: new () => CardServices[Name] & RecordLifecycle,
): void {
  services.set(name, type);
  if (isOpen) createService(name, type).Listen?.();
}

function createService(name: keyof CardServices, type: new () => RecordLifecycle): RecordLifecycle {
  const service = new type();
  Object.assign(APP, { [name]: service });
  return service;
}

const all = (): RecordLifecycle[] => [
  ...[...services.keys()].map((name) => APP[name] as RecordLifecycle),
  ...[...records.keys()].map((name) => APP.DATA[name] as RecordLifecycle),
];

export function createRecords(): void {
  isOpen = true;
  for (const [name, type] of services) createService(name, type);
  for (const [name, type] of helpers) {
    liveHelpers.set(name, APP.Helper[name]);
    Object.assign(APP.Helper, { [name]: new type() });
  }
  addAll();
  for (const [name, type] of records) {
    if (name in APP.DATA) throw new Error(`the live game has a record ${name}, too`);
    Object.assign(APP.DATA, { [name]: new type() });
  }
  for (const record of all()) record.Listen?.();
}

export function startRecords(): void {
  for (const record of all()) record.Begin?.();
}

export function clearRecords(): void {
  isOpen = false;
  for (const record of all()) record.Clear?.();
  for (const name of services.keys()) delete (APP as Partial<CardServices>)[name];
  for (const name of records.keys()) delete (APP.DATA as Partial<CardRecords>)[name];
  for (const remove of removals.splice(0)) remove();
  Object.assign(APP.Helper, Object.fromEntries(liveHelpers));
}
