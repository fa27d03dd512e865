import { encodeID } from './generated/ids.ts';

export { encodeID };

/** The name of a message that has a number. */
export type MessageName = keyof typeof encodeID;

/** A number that a frame can carry. A name without one is refused by the compiler. */
export type MessageId = (typeof encodeID)[MessageName];

/** The name of each message by its number; numbers that arrive from outside may have none. */
export const decodeID: Readonly<Record<number, MessageName | undefined>> = /* @__PURE__ */ (() =>
  Object.fromEntries(Object.entries(encodeID).map(([name, id]) => [id, name as MessageName])))();

/** Each name as a text. */
export const ID = /* @__PURE__ */ (() =>
  Object.fromEntries(Object.keys(encodeID).map((name) => [name, name])))() as {
  readonly [Name in MessageName]: Name;
};
