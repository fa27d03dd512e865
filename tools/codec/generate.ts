import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { type Field, type Messages, parseIds, parseMessages } from './schema.ts';

const codec = new URL('../../src/codec/', import.meta.url);

const WIRE_TYPES: Record<string, number> = {
  uint32: 0,
  int32: 0,
  uint64: 0,
  int64: 0,
  bool: 0,
  double: 1,
  float: 5,
};

const TYPES: Record<string, string> = {
  uint32: 'number',
  int32: 'number',
  uint64: 'LongValue',
  int64: 'LongValue',
  bool: 'boolean',
  string: 'string',
  double: 'number',
  float: 'number',
};

/** The names of the runtime's functions for each kind: `writeUint32`, `readUint32s` and so on. */
const WRITERS: Record<string, string> = {
  uint32: 'Uint32',
  int32: 'Int32',
  uint64: 'Long',
  int64: 'Long',
  bool: 'Bool',
  string: 'String',
  double: 'Double',
  float: 'Float',
};

const READERS: Record<string, string> = { ...WRITERS, uint64: 'Uint64', int64: 'Int64' };

function writeField({ number, name, kind, list }: Field): string {
  const tag = number * 8 + (list ? 2 : (WIRE_TYPES[kind] ?? 2));
  const writer = WRITERS[kind];
  if (writer) return `  if (m.${name} != null) w.write${writer}${list ? 's' : ''}(${tag}, m.${name});`;
  const write = (value: string) => `{ const at = w.open(${tag}); write${kind}(${value}); w.close(at); }`;
  return list
    ? `  if (m.${name} != null) for (const item of m.${name}) ${write('item')}`
    : `  if (m.${name} != null) ${write(`m.${name}`)}`;
}

function readField({ number, name, kind, list }: Field): string {
  const reader = READERS[kind];
  if (reader && list && kind !== 'string')
    return `    case ${number}: m.${name} = r.read${reader}s(tag, m.${name}); break;`;
  if (reader)
    return list
      ? `    case ${number}: (m.${name} ??= []).push(r.read${reader}()); break;`
      : `    case ${number}: m.${name} = r.read${reader}(); break;`;
  const store = list ? `(m.${name} ??= []).push(read${kind}())` : `m.${name} = read${kind}()`;
  return `    case ${number}: { const outer = r.enter(); ${store}; r.leave(outer); break; }`;
}

function message(name: string, fields: Field[]): string {
  const members = fields.map((f) => `  ${f.name}?: ${TYPES[f.kind] ?? f.kind}${f.list ? '[]' : ''};`);
  if (fields.length === 0)
    return `
export type ${name} = Record<string, never>;
export function encode${name}(_?: ${name}): Uint8Array { return new Uint8Array(0); }
export function decode${name}(_: Uint8Array): ${name} { return {}; }
`;
  return `
export interface ${name} {
${members.join('\n')}
}
function write${name}(m: ${name}): void {
${fields.map(writeField).join('\n')}
}
function read${name}(): ${name} {
  const m: ${name} = {};
  while (r.more()) {
    const tag = r.readUint32();
    switch (tag >>> 3) {
    case 0: return m;
${fields.map(readField).join('\n')}
    default: r.skip(tag);
    }
  }
  return m;
}
export function encode${name}(m: ${name}): Uint8Array { w.begin(); write${name}(m); return w.finish(); }
export function decode${name}(bytes: Uint8Array): ${name} { r.start(bytes); return read${name}(); }
`;
}

function messagesModule(messages: Messages): string {
  return `import type { LongValue } from '../long.ts';
import * as r from '../reader.ts';
import * as w from '../writer.ts';
${[...messages].map(([name, fields]) => message(name, fields)).join('')}`;
}

function idsModule(ids: Map<string, number>): string {
  return `/** The number of each message by its name. */
export const encodeID = {
${[...ids].map(([name, number]) => `  ${name}: ${number},`).join('\n')}
} as const;
`;
}

function replace(file: string, text: string): void {
  const url = new URL(`generated/${file}`, codec);
  if (existsSync(url) && readFileSync(url, 'utf8') === text) return;
  mkdirSync(new URL('.', url), { recursive: true });
  writeFileSync(url, text);
}

/** Writes the codec's functions from `messages.txt` and `ids.txt`. Leaves files alone that are up to date. */
export function generateCodec(): void {
  replace('messages.ts', messagesModule(parseMessages(readFileSync(new URL('messages.txt', codec), 'utf8'))));
  replace('ids.ts', idsModule(parseIds(readFileSync(new URL('ids.txt', codec), 'utf8'))));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) generateCodec();
