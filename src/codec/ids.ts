import { encodeID } from './generated/ids.ts';

export { encodeID };

/** Name of a message that has an id. */
export type MessageName = keyof typeof encodeID;

/** Id of a message in a frame. Only messages with an id compile. */
export type MessageId = (typeof encodeID)[MessageName];

/** Message names by id. Ids received from the network may be unknown. */
export const decodeID: Readonly<Record<number, MessageName | undefined>> = /* @__PURE__ */ (() =>
  Object.fromEntries(Object.entries(encodeID).map(([name, id]) => [id, name as MessageName])))();

// Not called in this client

/** The message names as constants: `ID.C2S_Login` is "C2S_Login". */
export const ID = /* @__PURE__ */ (() =>
  Object.fromEntries(Object.keys(encodeID).map((name) => [name, name])))() as {
  readonly [Name in MessageName]: Name;
};
