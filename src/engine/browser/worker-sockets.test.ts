/*
 * Tests when a socket stays in its worker and when the page opens it instead, using fake timers, a
 * fake worker and a spy in place of the page's opener. `prepareSocket` keeps its worker in module
 * state that `open` takes and clears, so a test that prepares one must also open a socket, or the
 * next test would inherit the worker.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { browserSockets } from './sockets.ts';
import { prepareSocket, workerSockets } from './worker-sockets.ts';

/** A worker whose script arrives when the test calls `say('ready')`. */
class FakeWorker extends EventTarget {
  static readonly all: FakeWorker[] = [];
  onmessage: ((event: MessageEvent) => void) | null = null;
  onerror: (() => void) | null = null;
  readonly heard: unknown[] = [];
  isOver = false;

  constructor() {
    super();
    FakeWorker.all.push(this);
  }

  say(data: unknown): void {
    const event = new MessageEvent('message', { data });
    // Reaches the `addEventListener` listener that marks the script as running. A plain
    // `EventTarget` doesn't call `onmessage`, so that is done separately.
    this.dispatchEvent(event);
    this.onmessage?.(event);
  }

  postMessage(message: unknown): void {
    this.heard.push(message);
  }

  terminate(): void {
    this.isOver = true;
  }
}

const events = { open: vi.fn(), message: vi.fn(), error: vi.fn(), close: vi.fn() };
const inPage = { send: vi.fn(), close: vi.fn() };
let openInPage: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('Worker', FakeWorker);
  FakeWorker.all.length = 0;
  openInPage = vi.spyOn(browserSockets, 'open').mockReturnValue(inPage);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('opens a socket in the page if the script of its worker has not arrived after three seconds', () => {
  const socket = workerSockets.open('ws://a', events);
  vi.advanceTimersByTime(2900);
  expect(openInPage).not.toHaveBeenCalled();
  // 2900 + 200 = 3100 ms, just past the limit of 3000.
  vi.advanceTimersByTime(200);
  expect(openInPage).toHaveBeenCalledExactlyOnceWith('ws://a', events);
  const [worker] = FakeWorker.all;
  expect(worker!.isOver).toBe(true);
  // A late error must not open a second socket: `openInPage` returns early once `instead` is set.
  worker!.onerror?.();
  expect(openInPage).toHaveBeenCalledOnce();
  socket.send(new Uint8Array(3));
  socket.close();
  expect([inPage.send.mock.calls.length, inPage.close.mock.calls.length]).toEqual([1, 1]);
});

it('uses a worker that was prepared, however long the server takes', () => {
  prepareSocket();
  prepareSocket();
  const [worker] = FakeWorker.all;
  worker!.say('ready');
  workerSockets.open('ws://a', events);
  // The timeout still fires after 3 seconds, but "ready" has set the script to "runs", so it does
  // nothing.
  vi.advanceTimersByTime(20_000);
  worker!.say('open');
  expect(openInPage).not.toHaveBeenCalled();
  expect([FakeWorker.all.length, worker!.heard, events.open.mock.calls.length]).toEqual([
    1,
    [{ open: 'ws://a' }],
    1,
  ]);
});

it('opens a socket in the page at once if the prepared worker has failed', () => {
  prepareSocket();
  FakeWorker.all[0]!.dispatchEvent(new Event('error'));
  workerSockets.open('ws://a', events);
  expect([openInPage.mock.calls.length, FakeWorker.all.length]).toEqual([1, 1]);
});

it('opens no socket in the page after it was closed', () => {
  // `close` clears the timeout, which would otherwise open the socket in the page after 3 seconds.
  workerSockets.open('ws://a', events).close();
  vi.advanceTimersByTime(5000);
  expect(openInPage).not.toHaveBeenCalled();
});
