/*
 * Checks when `fetchFile` takes over a request made by `fetchAhead` and when it sends its own, by
 * counting the calls of a stubbed `fetch`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fetchAhead, fetchFile } from './fetch-file.ts';

const FILE = 'http://game/bundles/login/page.webp';
const ask = vi.fn<(url: string) => Promise<Response>>();

beforeEach(() => {
  // `fileUrl` resolves against this address, so "login/page.webp" becomes `FILE`, the key under
  // which the request ahead is stored.
  vi.stubGlobal('document', { baseURI: 'http://game/' });
  vi.stubGlobal(
    'fetch',
    ask.mockReset().mockImplementation(async () => new Response('picture')),
  );
});
afterEach(() => {
  vi.unstubAllGlobals();
});

test('a file that was requested ahead is fetched once, and again when it is needed again', async () => {
  fetchAhead(FILE);
  expect(await (await fetchFile('login/page.webp')).text()).toBe('picture');
  expect(ask).toHaveBeenCalledTimes(1);
  expect(await (await fetchFile('login/page.webp')).text()).toBe('picture');
  expect(ask).toHaveBeenCalledTimes(2);
});

test('a request ahead that has failed is repeated', async () => {
  ask.mockRejectedValueOnce(new Error('offline'));
  fetchAhead(FILE);
  // Lets the rejection's handler run first, which forgets the failed reply.
  await new Promise(setImmediate);
  expect(await (await fetchFile('login/page.webp')).text()).toBe('picture');
});

test('a reply that nobody has taken for long is requested again, before it breaks off', async () => {
  vi.useFakeTimers();
  fetchAhead(FILE);
  // An untaken reply is forgotten after half the timeout of 60 seconds, so after 40 it is gone.
  vi.advanceTimersByTime(40_000);
  vi.useRealTimers();
  await fetchFile('login/page.webp');
  expect(ask).toHaveBeenCalledTimes(2);
});
