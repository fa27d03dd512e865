import { readFileSync } from 'node:fs';
import protobuf from 'protobufjs';
import { parseMessages } from '../../src/codec/schema.ts';

/** The same messages in a general library, as a reference for our codec's speed. The two differ in a few details. */
export function referenceCodec(): protobuf.Root {
  const messages = parseMessages(
    readFileSync(new URL('../../src/codec/messages.txt', import.meta.url), 'utf8'),
  );
  const root = new protobuf.Root();
  for (const [name, { fields }] of messages) {
    const type = new protobuf.Type(name);
    for (const { number, name, kind, list } of fields) {
      const packed = list && /^u?int/.test(kind);
      type.add(new protobuf.Field(name, number, kind, list ? 'repeated' : undefined, undefined, { packed }));
    }
    root.add(type);
  }
  return root;
}
