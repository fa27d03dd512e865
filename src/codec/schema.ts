/** A primitive field type. */
interface Kind {
  type: 'number' | 'LongValue' | 'boolean' | 'string';
  /**
   * The lower three bits of a field's tag: 0 is a varint, 1 eight bytes, 2 a length followed by
   * content, and 5 four bytes.
   */
  wireType: 0 | 1 | 2 | 5;
  /** Whether fields may be lists of this type. */
  listed: boolean;
}

export const KINDS: Readonly<Record<string, Kind>> = {
  uint32: { type: 'number', wireType: 0, listed: true },
  int32: { type: 'number', wireType: 0, listed: true },
  uint64: { type: 'LongValue', wireType: 0, listed: true },
  int64: { type: 'LongValue', wireType: 0, listed: true },
  bool: { type: 'boolean', wireType: 0, listed: false },
  string: { type: 'string', wireType: 2, listed: true },
  double: { type: 'number', wireType: 1, listed: false },
  float: { type: 'number', wireType: 5, listed: false },
};

export interface Field {
  number: number;
  name: string;
  /** A key of `KINDS`, or the name of another message. */
  kind: string;
  list: boolean;
}

export interface Message {
  /** The comment directly above the message. */
  remark: string;
  /**
   * In the order of the text, which need not be that of the numbers.
   */
  fields: Field[];
}

export type Messages = Map<string, Message>;

/** The lines with content, each with the comment above it. */
function* lines(text: string): Generator<[line: string, remark: string]> {
  let remark = '';
  for (const line of text.split(/\r?\n/)) {
    if (line.startsWith('#')) {
      // Comment lines are joined without a separator; the space after each `#` keeps their words
      // apart.
      remark += line.slice(1);
      continue;
    }
    if (line !== '') yield [line, remark.trim()];
    // An empty line gets here too, so a comment that is followed by one belongs to no message.
    remark = '';
  }
}

function parseField(text: string): Field {
  // "3 items Item[]" gives number 3, name "items", kind "Item" and a list. Without a match all
  // parts are undefined, and the next line throws.
  const [, number, name, kind, list] = /^([1-9]\d*) (\w+) (\w+)(\[\])?$/.exec(text) ?? [];
  if (!number || !name || !kind) throw new Error(`can't read the field "${text}"`);
  return { number: Number(number), name, kind, list: list !== undefined };
}

function checkFields(fields: Field[], messages: Messages): void {
  for (const [i, { number, name, kind, list }] of fields.entries()) {
    if (!KINDS[kind] && !messages.has(kind)) throw new Error(`${name} is of an unknown kind, ${kind}`);
    // For the name of a message `KINDS[kind]` is undefined, so lists of records pass.
    if (list && KINDS[kind]?.listed === false) throw new Error(`${name} can't be a list of ${kind}`);
    // Compares only with the fields before, so the error names the second of two that clash.
    if (fields.slice(0, i).some((other) => other.number === number || other.name === name))
      throw new Error(`${number} ${name} repeats a number or a name`);
  }
}

export function parseMessages(text: string): Messages {
  const messages: Messages = new Map();
  // Puts the file and the message in front of an error, so that the checks inside needn't know
  // either.
  const within = (name: string, work: () => void) => {
    try {
      work();
    } catch (error) {
      throw new Error(`messages.txt, ${name}: ${(error as Error).message}`);
    }
  };
  for (const [line, remark] of lines(text)) {
    // A line without ": " is a message without fields. "Wall 1 lv uint32" thus becomes a name as a
    // whole and fails the test for word characters.
    const [name = '', fields] = line.split(': ', 2);
    within(name, () => {
      if (!/^\w+$/.test(name)) throw new Error("can't read this line");
      if (messages.has(name)) throw new Error('stands there twice');
      messages.set(name, { remark, fields: fields ? fields.split(', ').map(parseField) : [] });
    });
  }
  // Needs a second pass, since a field may refer to a message that is defined further down.
  for (const [name, { fields }] of messages) within(name, () => checkFields(fields, messages));
  return messages;
}

export function parseIds(text: string): Map<string, number> {
  const ids = new Map<string, number>();
  const taken = new Set<number>();
  for (const [line] of lines(text)) {
    const [, number, name] = /^(\d+) (\w+)$/.exec(line) ?? [];
    if (!number || !name) throw new Error(`ids.txt: can't read "${line}"`);
    // Ids are compared as numbers, so "7" and "07" clash.
    if (ids.has(name) || taken.has(Number(number)))
      throw new Error(`ids.txt: "${line}" repeats a number or a name`);
    ids.set(name, Number(number));
    taken.add(Number(number));
  }
  return ids;
}

/** Some ids spell a message's name with different capitals: such a message is available under both names. */
export function addIdNames(messages: Messages, ids: ReadonlyMap<string, number>): Messages {
  // Built before names are added. If two messages differ only in capitals, the later one is found.
  const byLetters = new Map([...messages].map(([name, message]) => [name.toLowerCase(), message]));
  for (const id of ids.keys()) {
    const message = byLetters.get(id.toLowerCase());
    // Both names share one `Message` object, and the map passed in is itself changed. Ids without
    // a message are skipped.
    if (message) messages.set(id, message);
  }
  return messages;
}
