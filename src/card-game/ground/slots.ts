// Records of the player that last from the door to the way back. A file of `data/` ends with
//
//     keep('CardBag', CardBag);
//     declare module '../ground/app.ts' { interface CardSlots { CardBag: CardBag } }
//
// and from then on there is `APP.DATA.CardBag`, made anew for each visit and cleared at its end.
import { APP, type CardHelpers, type CardServices, type CardSlots } from './app.ts';

/** The steps of a record's life; none has to be there. */
export interface Slot {
  /** All records are there: hear the server's messages (`hear` of `requests.ts` ends by itself). */
  Listen?(): void;
  /** All data have come, for the first time: what asks the server by itself begins here. */
  Begin?(): void;
  /** The player leaves. */
  Clear?(): void;
}

const kept = new Map<keyof CardSlots, new () => Slot>();

export function keep<Name extends keyof CardSlots>(name: Name, type: new () => CardSlots[Name] & Slot): void {
  if (kept.has(name)) throw new Error(`there are two slots ${name}`);
  kept.set(name, type);
}

const lent = new Map<keyof CardHelpers, new () => object>();
/** What the live game has under those names. */
const replaced = new Map<keyof CardHelpers, unknown>();

/** The same for `APP.Helper`; one that the live game has as well is an extension of it, and gives way at the end. */
export function lend<Name extends keyof CardHelpers>(name: Name, type: new () => CardHelpers[Name]): void {
  lent.set(name, type as new () => object);
}

/** From `makeSlots` to `clearSlots`. */
let isOpen = false;

const served = new Map<keyof CardServices, new () => Slot>();

/** The same for `APP` itself. One whose module loads while the card game is open is there at once. */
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
