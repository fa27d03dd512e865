import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { part } from '../world/part.ts';
import type { World } from '../world/world.ts';

const secret = part<string, World>('secret', () => randomBytes(32).toString('hex'));

function mark(world: World, text: string): string {
  return createHmac('sha256', secret.of(world)).update(text).digest('base64url');
}

/**
 * Signs a value, so that only these servers can have made it. `purpose` keeps one kind of token from being used as
 * another.
 */
export function seal(world: World, purpose: string, value: unknown): string {
  const text = Buffer.from(JSON.stringify(value)).toString('base64url');
  return `${text}.${mark(world, purpose + text)}`;
}

/** The value of a sealed token; null if the signature is wrong. */
export function unseal<T>(world: World, purpose: string, sealed: string): T | null {
  const [text = '', given = ''] = sealed.split('.');
  const marks = [given, mark(world, purpose + text)].map((value) => Buffer.from(value)) as [Buffer, Buffer];
  if (marks[0].length !== marks[1].length || !timingSafeEqual(...marks)) return null;
  return JSON.parse(Buffer.from(text, 'base64url').toString());
}
