import { decodeID, encodeID, type MessageName } from '../../src/codec/index.ts';

/** The card game's messages, "cs.C2S_Flush": the codec doesn't know them, and their bodies are JSON. */
let named: ReadonlyMap<string, number> = new Map();
let namesById = new Map<number, string>();

export function addNamed(ids: ReadonlyMap<string, number>): void {
  named = ids;
  namesById = new Map([...ids].map(([name, id]) => [id, name]));
}

export const isNamed = (name: string): boolean => named.has(name);

export const idOf = (name: MessageName): number => encodeID[name] ?? named.get(name);

/** Nothing for a number that no message has. */
export const nameOf = (id: number): MessageName | undefined =>
  decodeID[id] ?? (namesById.get(id) as MessageName | undefined);
