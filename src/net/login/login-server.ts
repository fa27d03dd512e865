import { CONFIG } from '../../core/config.ts';
import { Platform } from '../../core/platform/platform.ts';

/** What the login server's `ret` tells; others are errors without a name. */
export const LoginRet = {
  DOWN: 0,
  SUCCESS: 1,
  MAINTENANCE: 2,
  BANNED: 9,
  /** The client has to be updated first. */
  OUTDATED: 11,
  /** The sign-in has to begin again. */
  EXPIRED: 12,
  PAID_BEFORE: 17,
  /** The server takes no new players. */
  FULL: 19,
} as const;

export interface LoginReply<Data = unknown> {
  ret: number;
  desc?: string;
  data?: Data;
}

/**
 * One question to the login server, with its values in the order given. Fails when no answer comes within
 * five seconds, or `timeout` milliseconds, or it is no record; a refusal is an answer with its own `ret`.
 */
export async function askLoginServer<Data>(
  action: string,
  values: Record<string, string | number>,
  timeout?: number,
): Promise<LoginReply<Data>> {
  const query = Object.entries(values).map(([name, value]) => `&${name}=${encodeURIComponent(value)}`);
  const url = `${CONFIG.getServerUrl}?action=${action}${query.join('')}`;
  const reply = await Platform.request.HttpRequest<LoginReply<Data>>(url, timeout);
  if (typeof reply !== 'object') throw new Error(`no record in the answer to ${action}`);
  return reply;
}
