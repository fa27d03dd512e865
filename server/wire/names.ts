import { decodeID, encodeID, type MessageName } from '../../src/codec/index.ts';

/** Numbers of the card game's messages ("cs.C2S_Flush"). The codec doesn't know them; their bodies are JSON. */
let named: ReadonlyMap<string, number> = new Map();
let namesById = new Map<number, string>();

export function addNamed(ids: ReadonlyMap<string, number>): void {
  named = ids;
  namesById = new Map([...ids].map(([name, id]) => [id, name]));
}

export const isNamed = (name: string): boolean => named.has(name);

export const idOf = (name: MessageName): number => encodeID[name] ?? named.get(name);

/** The name of a message's number, if there is one. */
export const nameOf = (id: number): MessageName | undefined =>
  decodeID[id] ?? (namesById.get(id) as MessageName | undefined);
