/*
 * Replaces the sockets, the HTTP service and the parts of `APP` that show something, so that tests
 * can play the server. A socket opened through the platform becomes a `MemoryLink`, which decodes
 * what the client sends and passes the test's frames to the client's own event handlers. HTTP
 * requests are answered from a table. `memoryNet` changes global objects, so call it before the
 * tested code connects.
 */
import { vi } from 'vitest';
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { memoryPlatform } from '../engine/platform/memory.ts';
import type { HttpReply, SocketEvents } from '../engine/platform/platform.ts';
import { platform, usePlatform } from '../engine/platform/services.ts';
import { requestReader, SAME_KEY, writeReply } from './frame.ts';

const NOTHING = new Uint8Array(0);

/** The server's end of one connection. */
export class MemoryLink {
  isClosed = false;
  readonly requests: { id: number; serverId: number; signature: string; body: Uint8Array }[] = [];
  private readonly reader = requestReader();

  constructor(
    readonly address: string,
    readonly events: SocketEvents,
  ) {}

  get ids(): number[] {
    return this.requests.map(({ id }) => id);
  }

  receive(bytes: Uint8Array): void {
    this.requests.push(...this.reader.read(bytes));
  }

  reply(id: number, { ret = 1, body = NOTHING, sid = 7, time = 0, sign = SAME_KEY } = {}): void {
    this.send(writeReply({ id, ret, body, sid, time, sign }));
  }

  /**
   * The copy's buffer holds exactly these bytes, even if `bytes` is a view into a larger one.
   */
  send(bytes: Uint8Array): void {
    this.events.message(bytes.slice().buffer);
  }
}

/** A network in memory, and services that record their calls, for tests. */
export function memoryNet() {
  const links: MemoryLink[] = [];
  const asked: URL[] = [];
  const shown: string[] = [];
  const net = {
    links,
    // Read anew each time, so after a reconnect it is the newest connection. There is none before
    // the first `open`.
    get link() {
      return links.at(-1)!;
    },
    /** Addresses of all requests to the login server. */
    asked,
    /** Replies of the login server by action. An action without a reply fails. */
    answers: {} as Record<string, object | undefined>,
    /** Toasts, dialogs and opened screens, in order. */
    shown,
    // Empties the array in place, because the recording services keep pushing to the same one.
    takeShown: () => shown.splice(0),
    // Presses the confirm button of the latest dialog: `ShowMsg` puts that dialog's callback here.
    confirm: () => {},
  };
  usePlatform(memoryPlatform());
  platform.sockets = {
    // Opening and closing fire no events. A test calls `link.events.open()` or
    // `link.events.close()` itself, and so decides when they happen.
    open(address, events) {
      const link = new MemoryLink(address, events);
      links.push(link);
      return {
        send: (data) => link.receive(data),
        close() {
          link.isClosed = true;
        },
      };
    },
  };
  platform.http = {
    async request({ url }): Promise<HttpReply> {
      const address = new URL(url);
      // Recorded before the answer is looked up, so failed requests are listed too.
      asked.push(address);
      const answer = net.answers[address.searchParams.get('action')!];
      if (!answer) throw new Error('no network');
      return { status: 200, text: JSON.stringify(answer) };
    },
  };
  recordServices(net);
  return net;
}

function recordServices(net: { shown: string[]; confirm: () => void }): void {
  const open = (name: string) => {
    net.shown.push(`open ${name}`);
    return null;
  };
  Object.assign(APP, {
    TIME: { startTime: 0, correct: 0 },
    MainLayer: null,
    ShowSmallLoading() {},
    HideSmallLoading() {},
    moreLanguageMgr: { getMoreStr: (id: number) => `#${id}`, getChineseNum: (n: number) => `<${n}>` },
    Tips: { Show_AutoClose: (text: string) => net.shown.push(`toast ${text}`) },
    DIALOG: {
      ShowMsg(_buttons: number, text: string, onConfirm?: () => void) {
        net.shown.push(`dialog ${text}`);
        // A dialog without a callback clears the previous one's, which `confirm` would otherwise
        // run.
        net.confirm = onConfirm ?? (() => {});
      },
    },
    BIZ: { Active: open, Additive: open, Achieve: open },
  });
  // Rows by result code. Other codes get undefined, as if the table had no row.
  const rows: Record<number, object> = {
    4: { tipId: 10146, errorStatus: 2 },
    0: { tipId: 10108, errorStatus: 2 },
    12: { tipId: 10120, errorStatus: 1 },
    1020: { tipId: 1, errorStatus: 0 },
    10000: { tipId: 10269, errorStatus: 2 },
  };
  vi.spyOn(ResTablesConfig.Ins, 'getServerByRecId').mockImplementation((code) => rows[Number(code)] as never);
  vi.spyOn(console, 'log').mockImplementation(() => {});
}
