/**
 * Parses the text of `messages.txt` and `ids.txt` and throws an error at the first mistake.
 * `parseMessages` reads all lines before it checks any field, because a field may have the kind of
 * a message that stands further down. `parseIds` works on its own and doesn't compare its names
 * with the messages.
 */
export const KINDS = ['uint32', 'int32', 'uint64', 'int64', 'bool', 'string', 'double', 'float'] as const;

export interface Field {
  number: number;
  name: string;
  /** One of `KINDS`, or the name of another message. */
  kind: string;
  list: boolean;
}

export type Messages = Map<string, Field[]>;

function* lines(text: string): Generator<string> {
  for (const line of text.split(/\r?\n/)) {
    // Only a `#` in the first column starts a comment, because this test sees the line before it
    // is trimmed.
    if (line.trim() !== '' && !line.startsWith('#')) yield line.trim();
  }
}

function parseField(text: string, message: string): Field {
  // `3 items uint32[]` gives number 3, name `items`, kind `uint32` and a list. Without a match all
  // parts are undefined, which the next line reports.
  const [, number, name, kind, list] = /^(\d+) (\w+) (\w+)(\[\])?$/.exec(text.trim()) ?? [];
  if (!number || !name || !kind) throw new Error(`messages.txt, ${message}: can't read "${text.trim()}"`);
  return { number: Number(number), name, kind, list: list !== undefined };
}

function checkMessage(name: string, fields: Field[], messages: Messages): void {
  for (const field of fields) {
    const place = `messages.txt, ${name}.${field.name}`;
    const isRecord = messages.has(field.kind);
    if (!isRecord && !(KINDS as readonly string[]).includes(field.kind))
      throw new Error(`${place}: there is no kind ${field.kind}`);
    if (field.list && ['bool', 'double', 'float'].includes(field.kind))
      throw new Error(`${place}: no list of ${field.kind} exists on the wire`);
    // Number 0 passes the pattern in `parseField` and is refused here.
    if (field.number < 1 || fields.some((f) => f !== field && f.number === field.number))
      throw new Error(`${place}: number ${field.number} is taken or not allowed`);
    if (fields.some((f) => f !== field && f.name === field.name))
      throw new Error(`${place} stands there twice`);
  }
}

export function parseMessages(text: string): Messages {
  const messages: Messages = new Map();
  for (const line of lines(text)) {
    // `Login: 1 name string, 2 roles uint32[]` has two fields; `Login` alone is a message without
    // fields.
    const [, name, rest] = /^(\w+)(?:: (.+))?$/.exec(line) ?? [];
    if (!name) throw new Error(`messages.txt: can't read "${line}"`);
    if (messages.has(name)) throw new Error(`messages.txt: ${name} stands there twice`);
    messages.set(name, rest ? rest.split(',').map((field) => parseField(field, name)) : []);
  }
  for (const [name, fields] of messages) checkMessage(name, fields, messages);
  return messages;
}

export function parseIds(text: string): Map<string, number> {
  const ids = new Map<string, number>();
  const taken = new Set<number>();
  for (const line of lines(text)) {
    const [, number, name] = /^(\d+) (\w+)$/.exec(line) ?? [];
    if (!number || !name) throw new Error(`ids.txt: can't read "${line}"`);
    // Numbers are compared by value, so `07` and `7` clash.
    if (ids.has(name) || taken.has(Number(number)))
      throw new Error(`ids.txt: "${line}" repeats a name or a number`);
    ids.set(name, Number(number));
    taken.add(Number(number));
  }
  return ids;
}
