import { beforeEach, expect, test, vi } from 'vitest';
import type { HttpReply, HttpRequest, SocketEvents } from '../../engine/platform/platform.ts';
import { screen } from '../../engine/platform/screen.ts';
import { platform } from '../../engine/platform/services.ts';
import { resetEngine } from '../../engine/testing.ts';
import { Platform } from './platform.ts';
import { Server } from './server.ts';
import { ToggleAudioStatus } from './toggle-audio-status.ts';
import './web-platform-uncalled.ts';

beforeEach(() => {
  resetEngine();
  vi.restoreAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

/**
 * Replaces the HTTP service with one that resolves to status 200 and an empty JSON object, unless
 * `reply` overrides them. The returned array fills as requests arrive, so read it after awaiting
 * the call.
 */
function answer(reply: Partial<HttpReply>): HttpRequest[] {
  const asked: HttpRequest[] = [];
  platform.http.request = async (request) => {
    asked.push(request);
    return { status: 200, text: '{}', ...reply };
  };
  return asked;
}

// `encodeURI` turns the existing %E5 into %25E5, and the replacement afterwards restores it. The
// lone % at the end of `n=100%` has no two hex digits behind it, so its %25 stays.
test.each([
  ['http://a/?n=张 三', 'http://a/?n=%E5%BC%A0%20%E4%B8%89'],
  ['http://a/?n=%E5%BC%A0&t=a%2Bb', 'http://a/?n=%E5%BC%A0&t=a%2Bb'],
  ['http://a/?n=100%', 'http://a/?n=100%25'],
])('%s is asked for as %s', async (url, address) => {
  const asked = answer({ text: '{"ret":1}' });
  expect(await Platform.request.HttpRequest(url)).toEqual({ ret: 1 });
  expect(asked[0]!.url).toBe(address);
});

test.each([
  ['a refusal', { status: 404 }, 404],
  ['an empty value', { text: 'null' }, null],
  ['a reply that is no JSON', { text: '<html>' }, expect.any(SyntaxError)],
])('a request fails with %s', async (_, reply, failure) => {
  answer(reply);
  // Both outcomes become a value, so a request that completes by mistake is compared as
  // 'completed' and fails the test.
  const outcome = await Platform.request.HttpRequest('http://a/').then(
    () => 'completed',
    (reason) => reason,
  );
  expect(outcome).toEqual(failure);
});

test('parameters are added to the URL or form the body', async () => {
  const asked = answer({});
  await Server.request('http://a/?x=1', { a: 'x y&' });
  await Server.request('http://a/', { a: 1, b: '二' }, { method: 'POST' });
  expect(asked.map(({ url, body }) => [url, body])).toEqual([
    ['http://a/?x=1&a=x%20y%26', undefined],
    ['http://a/', 'a=1&b=%E4%BA%8C'],
  ]);
});

test('the socket calls the callbacks of its current owner', () => {
  // Set at each connection, so it ends up with the handlers of the second one, on port 81.
  let events!: SocketEvents;
  const opened: string[] = [];
  platform.sockets.open = (url, heard) => {
    opened.push(url);
    events = heard;
    return { send() {}, close() {} };
  };
  const calls: unknown[] = [];
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      calls.push([name, ...args]);
  Platform.socket.connect('host');
  // Set after the first connection: the handlers look the callbacks up when an event arrives, not
  // when the socket opens.
  Platform.socket.addCallBacks(note('connect'), note('close'), note('data'), note('error'), null);
  Platform.socket.connect('host', 81);
  const data = new ArrayBuffer(1);
  events.open();
  events.message(data);
  events.close();
  expect(opened).toEqual(['ws://host', 'ws://host:81']);
  expect(calls).toEqual([['connect'], ['data', data], ['close']]);
});

test('the audio switches are on by default and are stored', () => {
  // Two switches are missing from this record and the third is null, and all three must count as
  // on.
  platform.store.set('AUDIO_STATUS', '{"key":{"sound":null}}');
  const switches = new ToggleAudioStatus(Platform.storage);
  expect([switches.isNoMusic, switches.isNoSound, switches.isNoRoleSound]).toEqual([false, false, false]);
  switches.switchMusicStatus();
  // A new instance has nothing cached, so it shows what the first one really wrote to the store.
  const later = new ToggleAudioStatus(Platform.storage);
  expect([later.isNoMusic, later.isNoSound]).toEqual([true, false]);
});

test("a listener for the game's return is called once per return", () => {
  Platform.platform.initialize();
  let shown = 0;
  const count = () => shown++;
  Platform.platform.onGameShow(count);
  // The listeners form a Set, so this second call adds nothing and the single removal below is
  // enough.
  Platform.platform.onGameShow(count);
  screen.setShown(false);
  screen.setShown(true);
  Platform.platform.offGameShow(count);
  screen.setShown(false);
  screen.setShown(true);
  expect(shown).toBe(1);
});
