/** What a message holds that is called by its name, "abysm.C2S_AbysmGetData"; `ret` is 1 for success. */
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

/** The card game's, while that is open: no other messages are called by name. */
export const byName = (): ByName => way;

export function useNames(names: ByName | null): void {
  way = names ?? nobody;
}
