/*
 * Sends requests with `fetch` and reads the whole body as text; error statuses such as 404 resolve
 * like others.
 */
import type { HttpClient } from '../platform/platform.ts';

export const browserHttp: HttpClient = {
  async request({ url, method = 'GET', headers, body, timeout }) {
    // A missing or zero timeout sets no limit.
    const signal = timeout ? AbortSignal.timeout(timeout) : undefined;
    const reply = await fetch(url, { method, headers, body, signal });
    return { status: reply.status, text: await reply.text() };
  },
};
