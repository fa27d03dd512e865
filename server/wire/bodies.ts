import { readFileSync } from 'node:fs';
import * as functions from '../../src/codec/generated/messages.ts';
import { type MessageName, type Plain, plain } from '../../src/codec/index.ts';
import { addIdNames, KINDS, parseIds, parseMessages } from '../../src/codec/schema.ts';
import { Code, refuse } from '../game/refusal.ts';
import { isNamed } from './names.ts';

type Codec = typeof functions;
type Decoded<Name extends string> = `decode${Name}` extends keyof Codec
  ? ReturnType<Extract<Codec[`decode${Name}`], (bytes: Uint8Array) => unknown>>
  : Record<string, never>;

export type { Plain };

/** The fields of a message or record; each may be missing. */
export type Body<Name extends string> = Plain<Decoded<Name>>;

/** A record whose named fields are required, so that they are sent even if they are 0 or empty. */
export type With<T, Field extends keyof T> = T & { [K in Field]-?: NonNullable<T[K]> };

type Value = string | number | boolean;
type Records<T> = { [K in keyof T]-?: NonNullable<T[K]> extends Value | unknown[] ? never : K }[keyof T];

/** A request as its handler reads it: missing fields are 0, false or empty. */
export type Asked<T> = { [K in Exclude<keyof T, Records<T>>]-?: NonNullable<T[K]> } & Pick<T, Records<T>>;

type Fields = Record<string, unknown>;

/** The codec's encoder and decoder of each message. A few messages have only a number. */
const codec = functions as unknown as Record<string, (value: never) => unknown>;

const source = (file: string) => readFileSync(new URL(`../../src/codec/${file}`, import.meta.url), 'utf8');
const messages = addIdNames(parseMessages(source('messages.txt')), parseIds(source('ids.txt')));

export function encode<Name extends MessageName>(name: Name, body: Body<Name>): Uint8Array {
  if (isNamed(name)) return new TextEncoder().encode(JSON.stringify(body));
  const write = codec[`encode${name}`] as ((body: Fields) => Uint8Array) | undefined;
  return write ? write(body as Fields) : new Uint8Array(0);
}

export function decode<Name extends MessageName>(name: Name, bytes: Uint8Array): Body<Name> {
  if (isNamed(name)) return JSON.parse(new TextDecoder().decode(bytes) || '{}');
  const read = codec[`decode${name}`] as ((bytes: Uint8Array) => Fields) | undefined;
  return (read ? plain(read(bytes)) : {}) as Body<Name>;
}

/** Decodes a request. Refuses unreadable bytes instead of failing, since they come from outside. */
export function decodeRequest<Name extends MessageName>(name: Name, bytes: Uint8Array): Asked<Body<Name>> {
  const body = readable(name, bytes) as Fields;
  for (const { name: field, kind, list } of messages.get(name)?.fields ?? []) {
    if (body[field] === undefined) body[field] = list ? [] : KINDS[kind] && NOTHING[KINDS[kind].type];
  }
  return body as Asked<Body<Name>>;
}

function readable<Name extends MessageName>(name: Name, bytes: Uint8Array): Body<Name> {
  try {
    return decode(name, bytes);
  } catch {
    return refuse(Code.NOT_FOUND);
  }
}

export function hasField(name: MessageName, field: string): boolean {
  return isNamed(name) || (messages.get(name)?.fields.some((other) => other.name === field) ?? false);
}

const NOTHING = { number: 0, LongValue: 0, boolean: false, string: '' };
