import { CONFIG } from '../../core/config.ts';
import { Platform } from '../../core/platform/platform.ts';

/** Values of `ret` in the login server's replies. Others are errors without a name. */
export const LoginRet = {
  DOWN: 0,
  SUCCESS: 1,
  MAINTENANCE: 2,
  BANNED: 9,
  /** The client must be updated first. */
  OUTDATED: 11,
  /** The player must sign in again. */
  EXPIRED: 12,
  PAID_BEFORE: 17,
  /** The server accepts no new players. */
  FULL: 19,
} as const;

export interface LoginReply<Data = unknown> {
  ret: number;
  desc?: string;
  data?: Data;
}

/**
 * Sends a request to the login server, with its values in the given order. Throws if no record arrives within five
 * seconds (`TIMEOUT` in `src/core/platform/server.ts`) or `timeout` milliseconds. A refusal doesn't throw: it is a
 * reply with its own `ret`.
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
