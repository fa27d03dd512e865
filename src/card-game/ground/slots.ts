// Records of the player that exist while the card game is open. A file of `data/` ends with
//
//     keep('CardBag', CardBag);
//     declare module '../ground/app.ts' { interface CardSlots { CardBag: CardBag } }
//
// which creates `APP.DATA.CardBag` each time the player enters the card game, and clears it when he leaves.
import { APP, type CardHelpers, type CardServices, type CardSlots } from './app.ts';

/** Lifecycle of a record. All methods are optional. */
export interface Slot {
  /**
   * Runs when all records exist: subscribes to the server's messages. Subscriptions by `hear` (`requests.ts`) end by
   * themselves.
   */
  Listen?(): void;
  /** Runs when all data have arrived for the first time: sends the record's own first requests. */
  Begin?(): void;
  /** Runs when the player leaves the card game. */
  Clear?(): void;
}

const kept = new Map<keyof CardSlots, new () => Slot>();

export function keep<Name extends keyof CardSlots>(name: Name, type: new () => CardSlots[Name] & Slot): void {
  if (kept.has(name)) throw new Error(`there are two slots ${name}`);
  kept.set(name, type);
}

const lent = new Map<keyof CardHelpers, new () => object>();
/** Helpers of the live game that are replaced while the card game is open. */
const replaced = new Map<keyof CardHelpers, unknown>();

/**
 * Like `keep`, for a member of `APP.Helper`. A helper with the name of a live one extends it, and is replaced by it
 * again at the end.
 */
export function lend<Name extends keyof CardHelpers>(name: Name, type: new () => CardHelpers[Name]): void {
  lent.set(name, type as new () => object);
}

/** Whether the services exist: from `makeSlots` to `clearSlots`. */
let isOpen = false;

const served = new Map<keyof CardServices, new () => Slot>();

/**
 * Like `keep`, for a member of `APP` itself. If its module loads while the card game is open, the service exists at
 * once.
 */
export function serve<Name extends keyof CardServices>(
  name: Name,
  type: new () => CardServices[Name] & Slot,
): void {
  served.set(name, type);
  if (isOpen) makeService(name, type).Listen?.();
}

function makeService(name: keyof CardServices, type: new () => Slot): Slot {
  const service = new type();
  Object.assign(APP, { [name]: service });
  return service;
}

const slots = (): Slot[] => [
  ...[...served.keys()].map((name) => APP[name] as Slot),
  ...[...kept.keys()].map((name) => APP.DATA[name] as Slot),
];

export function makeSlots(): void {
  isOpen = true;
  for (const [name, type] of served) makeService(name, type);
  for (const [name, type] of lent) {
    replaced.set(name, APP.Helper[name]);
    Object.assign(APP.Helper, { [name]: new type() });
  }
  for (const [name, type] of kept) {
    if (name in APP.DATA) throw new Error(`the live game has a slot ${name}, too`);
    Object.assign(APP.DATA, { [name]: new type() });
  }
  for (const slot of slots()) slot.Listen?.();
}

export function beginSlots(): void {
  for (const slot of slots()) slot.Begin?.();
}

export function clearSlots(): void {
  isOpen = false;
  for (const slot of slots()) slot.Clear?.();
  for (const name of served.keys()) delete (APP as Partial<CardServices>)[name];
  for (const name of kept.keys()) delete (APP.DATA as Partial<CardSlots>)[name];
  Object.assign(APP.Helper, Object.fromEntries(replaced));
}
