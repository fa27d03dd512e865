/** A reply of the earlier design: its fields by name, `ret` 1 for success. */
export interface NamedReply {
  ret?: number;
  // biome-ignore lint/suspicious/noExplicitAny: no table tells the fields of these messages
  [field: string]: any;
}

export type NamedCallback = (reply: NamedReply) => void;

/** Answers the earlier design's messages ("abysm.C2S_AbysmGetData"), which no server knows. */
export interface NamedResponder {
  /** Calls `onReply` or `onFail` once. */
  request(name: string, body: object | null, onReply: NamedCallback, onFail: NamedCallback): void;
  /** Null takes the listener away. */
  listen(name: string, listener: NamedCallback | null): void;
}

let responder: NamedResponder | null = null;

export function setNamedResponder(next: NamedResponder | null): void {
  responder = next;
}

const ignore: NamedCallback = () => {};

export function requestByName(
  name: string,
  body: object | null = null,
  onReply: NamedCallback | null = null,
  onFail: NamedCallback | null = null,
): void {
  if (responder) {
    responder.request(name, body, onReply ?? ignore, onFail ?? ignore);
    return;
  }
  console.log('nobody answers', name);
  onFail?.({ ret: 0 });
}

export function listenByName(name: string, listener: NamedCallback | null): void {
  if (responder) responder.listen(name, listener);
  else console.log('nobody answers', name);
}
