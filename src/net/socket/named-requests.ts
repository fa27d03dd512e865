/** The body of a message that is sent by name, "abysm.C2S_AbysmGetData". `ret` is 1 for success. */
interface Named {
  ret?: number;
  // biome-ignore lint/suspicious/noExplicitAny: no table tells the fields of these messages
  [field: string]: any;
}

export type NamedCallback = (message: Named) => void;

interface ByName {
  ask(name: string, body: object | null, done?: NamedCallback | null, onFail?: NamedCallback | null): void;
  hear(name: string, apply: NamedCallback): void;
  forget(name: string): void;
}

const nobody: ByName = {
  ask(name, _body, _done, onFail) {
    console.log('nobody answers', name);
    onFail?.({ ret: 0 });
  },
  hear() {},
  forget() {},
};

let way = nobody;

/** The sender of named messages: the card game's while it is open. Otherwise all of them fail. */
export const namedRequests = (): ByName => way;

export function setNamedRequests(names: ByName | null): void {
  way = names ?? nobody;
}
