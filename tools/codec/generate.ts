/*
 * Turns `messages.txt` and `ids.txt` into TypeScript source: one module with types, encoders and
 * decoders, another that maps names to ids. The functions here return pieces of text, which
 * `generateCodec` joins and writes. `writeField` and `readField` produce the two halves of the
 * same wire format, so a change to one usually needs its match in the other.
 */
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import {
  addIdNames,
  type Field,
  KINDS,
  type Message,
  type Messages,
  parseIds,
  parseMessages,
} from '../../src/codec/schema.ts';
import { FREE_BYTES } from '../../src/codec/writer.ts';
import { writeGenerated } from '../generated.ts';

/**
 * The slash at the end matters: without it, `messages.txt` would resolve against `src/` instead of
 * `src/codec/`.
 */
const codec = new URL('../../src/codec/', import.meta.url);

/** Most bytes of a number field: a tag of two bytes and a value of ten. */
const PLAIN_BYTES = 12;

function member({ name, kind, list }: Field): string {
  return `  ${name}?: ${KINDS[kind]?.type ?? kind}${list ? '[]' : ''};`;
}

function writeField({ number, name, kind, list }: Field): string {
  // The number moves up three bits to make room for the wire type. Lists and records have type 2,
  // so a list with number 3 gets 3 * 8 + 2 = 26, from which the generated reader gets 3 back by
  // `tag >>> 3`.
  const tag = number * 8 + (list ? 2 : (KINDS[kind]?.wireType ?? 2));
  // Skips null and undefined only; 0 and false are written.
  const present = `  if (m.${name} != null)`;
  if (KINDS[kind]) {
    // Both 64-bit kinds share one writer method: a single `uint64` calls `w.long`, a list of them
    // `w.longs`.
    const method = kind.replace(/u?int64/, 'long') + (list ? 's' : '');
    return `${present} w.${method}(${tag}, m.${name});`;
  }
  // `close` needs the position that `open` returned. The braces give each record its own `at`, so
  // that several fit into one function.
  const write = (record: string) => `{ const at = w.open(${tag}); write${kind}(w, ${record}); w.close(at); }`;
  return list
    ? `${present} for (const item of m.${name}) ${write('item')}`
    : `${present} ${write(`m.${name}`)}`;
}

function readField({ number, name, kind, list }: Field): string {
  const store = (value: string) => (list ? `(m.${name} ??= []).push(${value})` : `m.${name} = ${value}`);
  let read = store(`r.${kind}()`);
  // `leave` gets back what `enter` returned, so that reading goes on in the outer record. Strings
  // and records in a list are pushed one for each tag. A list of numbers instead passes its tag
  // and the list so far to the reader, and stores what comes back.
  if (!KINDS[kind]) read = `const outer = r.enter(); ${store(`read${kind}(r)`)}; r.leave(outer)`;
  else if (list && kind !== 'string') read = `m.${name} = r.${kind}s(tag, m.${name})`;
  return `      case ${number}: { ${read}; break; }`;
}

function messageCode(name: string, { remark, fields }: Message): string {
  const comment = remark && `/** ${remark} */\n`;
  if (fields.length === 0) {
    return `
${comment}export type ${name} = Record<string, never>;
export function encode${name}(_?: ${name}): Uint8Array<ArrayBuffer> { return new Uint8Array(0); }
export function decode${name}(_: Uint8Array): ${name} { return {}; }
`;
  }
  const plain = fields.filter(({ kind, list }) => !list && KINDS[kind] && kind !== 'string');
  // Counts the worst case of single numbers and bools: ten of them need 120 bytes. Strings, lists
  // and records aren't counted.
  if (plain.length * PLAIN_BYTES > FREE_BYTES) throw new Error(`${name} has too many fields for FREE_BYTES`);
  // In the generated reader, field number 0 ends the message early, and unknown numbers are
  // skipped, so extra fields do no harm.
  return `
${comment}export interface ${name} {
${fields.map(member).join('\n')}
}
function write${name}(w: Writer, m: Sendable<${name}>): void {
${fields.map(writeField).join('\n')}
}
function read${name}(r: Reader): ${name} {
  const m: ${name} = {};
  while (r.more()) {
    const tag = r.uint32();
    switch (tag >>> 3) {
      case 0: return m;
${fields.map(readField).join('\n')}
      default: r.skip(tag);
    }
  }
  return m;
}
export function encode${name}(m: Sendable<${name}>): Uint8Array<ArrayBuffer> {
  writer.begin();
  write${name}(writer, m);
  return writer.finish();
}
export function decode${name}(bytes: Uint8Array): ${name} { return read${name}(new Reader(bytes)); }
`;
}

/**
 * One constant for each message that has an id. That of a request refers to its reply, if a reply of the same name
 * exists.
 */
function endpoint(name: string, ids: Map<string, number>): string {
  const id = ids.get(name);
  if (name.startsWith('S2C_')) {
    return `export const ${name}: ServerMessage<${name}> = { id: ${id}, decode: decode${name} };`;
  }
  // `C2S_Login` looks for `S2C_Login`. The reply counts only if it has an id, because otherwise no
  // constant exists to refer to.
  const reply = name.replace('C2S_', 'S2C_');
  const report = `id: ${id}, encode: encode${name}`;
  return ids.has(reply)
    ? `export const ${name}: Request<${name}, ${reply}> = { ${report}, reply: ${reply} };`
    : `export const ${name}: ClientMessage<${name}> = { ${report} };`;
}

function endpoints(messages: Messages, ids: Map<string, number>): string {
  // Messages without an id get no constant, and neither do names without one of the two prefixes
  // below.
  const names = [...messages.keys()].filter((name) => ids.has(name));
  // Requests refer to their replies, so those are declared first.
  const inOrder = [
    ...names.filter((name) => name.startsWith('S2C_')),
    ...names.filter((name) => name.startsWith('C2S_')),
  ];
  return `\n${inOrder.map((name) => endpoint(name, ids)).join('\n')}\n`;
}

function messagesModule(messages: Messages, ids: Map<string, number>): string {
  return `import type { ClientMessage, Request, ServerMessage } from '../message-types.ts';
import type { LongValue, Sendable } from '../long.ts';
import { Reader } from '../reader.ts';
import { Writer } from '../writer.ts';

// Encoding is synchronous, so all messages share one writer.
const writer = /* @__PURE__ */ new Writer();
${[...messages].map(([name, message]) => messageCode(name, message)).join('')}${endpoints(messages, ids)}`;
}

function idsModule(ids: Map<string, number>): string {
  const entries = [...ids].map(([name, number]) => `  ${name}: ${number},\n`);
  return `/** The number of each message by its name. */\nexport const encodeID = {\n${entries.join('')}} as const;\n`;
}

/** Generates the encoders and decoders of all messages from `messages.txt` and `ids.txt`. */
export function generateCodec(): void {
  const source = (file: string) => readFileSync(new URL(file, codec), 'utf8');
  const write = (file: string, text: string) =>
    writeGenerated(fileURLToPath(new URL(`generated/${file}`, codec)), text);
  const ids = parseIds(source('ids.txt'));
  write('messages.ts', messagesModule(addIdNames(parseMessages(source('messages.txt')), ids), ids));
  write('ids.ts', idsModule(ids));
}

// Generates at once when run as a script, but not when another module imports the function.
if (process.argv[1] === fileURLToPath(import.meta.url)) generateCodec();
