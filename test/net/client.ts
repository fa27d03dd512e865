import { setTimeout } from 'node:timers/promises';
import { vi } from 'vitest';
import { WebSocket } from 'ws';
import { item } from '../../content/tables/ids.ts';
import {
  decodeID,
  encodeC2S_Gm_AddItem,
  encodeID,
  type MessageName,
  numberToLong,
} from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { CONFIG, GAMETARGET } from '../../src/core/config.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { browserHttp } from '../../src/engine/browser/http.ts';
import { browserSockets } from '../../src/engine/browser/sockets.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import type { HttpClient } from '../../src/engine/platform/platform.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { SDKHandle } from '../../src/net/login/sdk-handle.ts';
import { type ServerData, serverVo3 } from '../../src/net/login/server-record.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import type { LinkState } from '../../src/net/socket/link-state.ts';
import { startGame } from '../../src/start/testing.ts';

/** Game seconds per check of the network. Waiting times pass faster than in reality. */
const STEP = 0.25;
/** Game seconds per check while no reply is expected. */
const REST = 1;
const RESTING: readonly LinkState[] = ['offline', 'live', 'given up'];

/**
 * Number of pending requests to the login server. The game's clock stops for them, because the first one may take
 * longer on a busy machine than all attempts of a sign-in.
 */
let pendingRequests = 0;
const http: HttpClient = {
  request(question) {
    pendingRequests++;
    return browserHttp.request(question).finally(() => pendingRequests--);
  },
};

/** The client without graphics, on a real network. Its player earns coins, one per request. */
export class Client {
  private readonly dialogs: string[] = [];
  /** Names of all messages received, in order. */
  readonly received: MessageName[] = [];
  /** The return code of each completed request, or 0 if the connection was lost. */
  readonly outcomes: number[] = [];
  requests = 0;
  signIns = 0;

  private isStarting = false;
  private readonly socket = GameSocket.Ins;

  private constructor() {
    vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation((_, text) => void this.dialogs.push(text));
    // Records every message before the game's own listener runs.
    const { listeners } = this.socket as unknown as { listeners: Map<number, (body: Uint8Array) => void> };
    for (const id of Object.values(encodeID)) {
      const name = decodeID[id]!;
      const listener = listeners.get(id);
      if (!name.startsWith('S2C_')) continue;
      this.socket.setAlwaysListener(id, (body) => {
        this.received.push(name);
        listener?.(body);
      });
    }
    EventManager.AddListener(EventType.LOGIN_SCUESS, this.onSignedIn, this);
  }

  static async open(loginApi: string): Promise<Client> {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.spyOn(console, 'log').mockImplementation(() => {});
    // Creates a new socket object, as after a start of the game.
    Object.assign(GameSocket, { ins: null });
    await startGame();
    Object.assign(globalThis, { WebSocket });
    Object.assign(platform, { http, sockets: browserSockets });
    Object.assign(CONFIG, { getServerUrl: loginApi, GAMETARGET: GAMETARGET.NORMAL });
    SDKHandle.sdkMainInit();
    return new Client();
  }

  /** Number of coins that the client shows. */
  get coins(): number {
    return APP.DATA.ItemBag.GetCount(item.coins);
  }

  /** Whether a dialog has shown this text. */
  hasShown(textId: number): boolean {
    return this.dialogs.includes(APP.moreLanguageMgr.getMoreStr(textId));
  }

  forgetDialogs(): void {
    this.dialogs.length = 0;
  }

  /** Signs in as a player does: types the name, and enters the last server. */
  async signIn(name: string): Promise<void> {
    await SDKHandle.loginAndForServerList(name, 0);
    this.choose(SDKHandle.loginData!.data!.lastest_svr!);
    await this.start();
  }

  choose(server: ServerData): void {
    SDKHandle.curServer = serverVo3.CreateVoByData(server);
  }

  /** Presses the start button. */
  async start(): Promise<void> {
    this.isStarting = true;
    SDKHandle.sdkHandLogin();
    await this.until(() => !this.isStarting);
  }

  /** Requests one coin. */
  earn(): void {
    this.requests++;
    const body = encodeC2S_Gm_AddItem({ id: numberToLong(item.coins), num: numberToLong(1) });
    const end = (ret = 0) => this.outcomes.push(ret);
    this.socket.send(encodeID.C2S_Gm_AddItem, body, encodeID.S2C_Gm_AddItem, () => end(1), false, end);
  }

  async run(seconds: number): Promise<void> {
    const end = clock.time + seconds;
    await this.until(() => clock.time >= end);
  }

  /** Runs the game until the condition holds. */
  async until(condition: () => boolean): Promise<void> {
    for (let i = 0; !condition(); i++) {
      if (i > 5000) throw new Error(`still waiting; told: ${this.dialogs.join(', ')}`);
      if (pendingRequests === 0) clock.step(RESTING.includes(this.socket.state) ? REST : STEP);
      await setTimeout(1);
    }
  }

  /** Closes the connection, as when the player changes servers. */
  leave(): void {
    this.socket.closeSocket();
  }

  close(): void {
    EventManager.RemoveListener(EventType.LOGIN_SCUESS, this.onSignedIn, this);
    this.socket.closeSocket();
    // Handles messages that have already arrived, so that the next client doesn't receive them.
    clock.step(0);
  }

  /** At a first sign-in, the client still has to request the player's data. A restored connection has done so. */
  private onSignedIn(): void {
    this.signIns++;
    if (this.isStarting) APP.DATA.GetPlayerInfo(() => (this.isStarting = false));
  }
}
