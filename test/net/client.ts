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

/** Seconds of the game for each look at the network: waits pass faster than in life. */
const STEP = 0.25;
/** The same while the link waits for nothing from the network. */
const REST = 1;
const RESTING: readonly LinkState[] = ['offline', 'live', 'given up'];

/**
 * Answers of the login server that are on their way. The game's time stands still for them: on a busy machine a first one
 * took longer than all tries of a sign-in.
 */
let onTheWay = 0;
const http: HttpClient = {
  request(question) {
    onTheWay++;
    return browserHttp.request(question).finally(() => onTheWay--);
  },
};

/** The client without a picture on a real network. Its player earns coins, one at a time. */
export class Client {
  private readonly dialogs: string[] = [];
  /** The messages as they came. */
  readonly heard: MessageName[] = [];
  /** One for each request that has come to an end: its return code, or 0 when the link was lost. */
  readonly outcomes: number[] = [];
  requests = 0;
  signIns = 0;

  private isStarting = false;
  private readonly socket = GameSocket.Ins;

  private constructor() {
    vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation((_, text) => void this.dialogs.push(text));
    // Hears everything before the game does.
    const { listeners } = this.socket as unknown as { listeners: Map<number, (body: Uint8Array) => void> };
    for (const id of Object.values(encodeID)) {
      const name = decodeID[id]!;
      const listener = listeners.get(id);
      if (!name.startsWith('S2C_')) continue;
      this.socket.setAlwaysListener(id, (body) => {
        this.heard.push(name);
        listener?.(body);
      });
    }
    EventManager.AddListener(EventType.LOGIN_SCUESS, this.onSignedIn, this);
  }

  static async open(loginApi: string): Promise<Client> {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.spyOn(console, 'log').mockImplementation(() => {});
    // One client after the other, each as after its own start.
    Object.assign(GameSocket, { ins: null });
    await startGame();
    Object.assign(globalThis, { WebSocket });
    Object.assign(platform, { http, sockets: browserSockets });
    Object.assign(CONFIG, { getServerUrl: loginApi, GAMETARGET: GAMETARGET.NORMAL });
    SDKHandle.sdkMainInit();
    return new Client();
  }

  /** The coins that the client knows of. */
  get coins(): number {
    return APP.DATA.ItemBag.GetCount(item.coins);
  }

  /** In a dialog, by the text's number. */
  hasTold(textId: number): boolean {
    return this.dialogs.includes(APP.moreLanguageMgr.getMoreStr(textId));
  }

  forgetTold(): void {
    this.dialogs.length = 0;
  }

  /** As a player does it: the name first, then the server that was last. */
  async signIn(name: string): Promise<void> {
    await SDKHandle.loginAndForServerList(name, 0);
    this.choose(SDKHandle.loginData!.data!.lastest_svr!);
    await this.start();
  }

  choose(server: ServerData): void {
    SDKHandle.curServer = serverVo3.CreateVoByData(server);
  }

  /** The start button. */
  async start(): Promise<void> {
    this.isStarting = true;
    SDKHandle.sdkHandLogin();
    await this.until(() => !this.isStarting);
  }

  /** One coin more, if the server says so. */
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

  /** Lets the game run until something is so. */
  async until(condition: () => boolean): Promise<void> {
    for (let i = 0; !condition(); i++) {
      if (i > 5000) throw new Error(`still waiting; told: ${this.dialogs.join(', ')}`);
      if (onTheWay === 0) clock.step(RESTING.includes(this.socket.state) ? REST : STEP);
      await setTimeout(1);
    }
  }

  /** Ends the link, as a switch of servers does. */
  leave(): void {
    this.socket.closeSocket();
  }

  close(): void {
    EventManager.RemoveListener(EventType.LOGIN_SCUESS, this.onSignedIn, this);
    this.socket.closeSocket();
    // What has come already belongs into this game, not into that of the next client.
    clock.step(0);
  }

  /** A restored link has flushed by itself when it says this. */
  private onSignedIn(): void {
    this.signIns++;
    if (this.isStarting) APP.DATA.GetPlayerInfo(() => (this.isStarting = false));
  }
}
