import { type Goods, gain } from '../../server/features/goods.ts';
import '../../server/generated/features.ts';
import { users } from '../../server/features/user.ts';
import { handleRequest, type RequestName, replyTo } from '../../server/game/answers.ts';
import { Refusal, refuse } from '../../server/game/refusal.ts';
import type { PastName } from '../../server/pasts/pasts.ts';
import { type Body, decode, encode } from '../../server/wire/bodies.ts';
import { idOf, nameOf } from '../../server/wire/names.ts';
import { Clock } from '../../server/world/clock.ts';
import type { Player } from '../../server/world/player.ts';
import { memoryStorage, type Storage } from '../../server/world/storage.ts';
import { World } from '../../server/world/world.ts';
import type { NamedMessage } from '../../src/card-game/wire/messages.ts';
import { encodeID, type MessageId, type MessageName } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { TimeUtil } from '../../src/core/time/time-util.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import type { SocketEvents } from '../../src/engine/platform/platform.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { pass, until } from '../../src/engine/testing.ts';
import { requestReader, SAME_KEY, writeReply } from '../../src/net/frame.ts';
import { serverVo3 } from '../../src/net/login/server-record.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { startGame } from '../../src/start/testing.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { storageOfPast } from './past-storage.ts';

/** Start time of every game, a Tuesday: tests don't depend on the real time. */
const MORNING = '2027-01-05T10:00';
const NOTHING = new Uint8Array(0);
/** Seconds until a pop-up has finished its opening animation. */
export const POPPED = 0.35;

/** The player of a test; by default a new one. */
interface StartOptions {
  seed?: number;
  /** Set before the sign-in, so that no pop-up announces it. */
  level?: number;
  /** An experienced account that owns some of most things. */
  past?: PastName;
}

/** Battles return to the home screen. Most tests need only an empty one. */
replaceController('BIZHome', class extends BIZBase {});

/** Only the bottom bar listens to it, and few tests open that. */
const ONLY_FOR_BOTTOM_BAR: MessageName = 'S2C_UpdateUserPower';

/** Fails the run if no record listens to a server message: the client would keep the values of the sign-in. */
function checkListener(name: MessageName): void {
  const { listeners } = GameSocket.Ins as unknown as { listeners: Map<number, unknown> };
  // Messages of the card game contain a dot. Its screens listen to them only while they are open.
  if (listeners.has(idOf(name)) || name === ONLY_FOR_BOTTOM_BAR || name.includes('.')) return;
  queueMicrotask(() => {
    throw new Error(`nobody hears ${name}`);
  });
}

/**
 * The whole game without graphics or network, with a signed-in player and the server in the same process. The same
 * seed always gives the same game.
 *
 *     const game = await HomeGame.start({ past: 'grown' });
 *     await game.popUp('BIZMail');
 */
export class HomeGame {
  /** All messages from the client, in order. */
  readonly sent: { name: MessageName; body: Uint8Array }[] = [];
  /** Return codes of requests that the server refuses. With 0 it doesn't reply at all. */
  readonly refusing = new Map<MessageName | NamedMessage, number>();
  /** Drops all messages from the server. */
  losesReplies = false;
  /**
   * The test also sends requests directly to the server. Their replies arrive without a listener, which isn't an
   * error.
   */
  skipsListenerCheck = false;
  /** Seconds by which messages from the server are delayed. */
  delay = 0;
  private events: SocketEvents | null = null;

  private constructor(
    public player: Player,
    /** The files that the server has stored. */
    readonly files: Storage,
  ) {}

  static async start({ seed = 1, level, past }: StartOptions = {}): Promise<HomeGame> {
    // The socket of an earlier game would still receive and send messages.
    GameSocket.Ins.closeSocket();
    Object.assign(GameSocket, { ins: null });
    await startGame();
    // The server's time advances with the frames, so that a slow machine makes no difference.
    const time = new Clock(() => 1000 * clock.time);
    time.set(MORNING);
    const files = past ? storageOfPast(past, time) : memoryStorage();
    const game = new HomeGame(new World(files, seed, true, time).player(1), files);
    if (level) game.world.act(() => Object.assign(users.of(game.player), { level }));
    platform.sockets = { open: (_, events) => game.openSocket(events) };
    const curServer = serverVo3.CreateVoByData({
      GwIp: 'home',
      GwPort: '1',
      ServerName: '',
      ServerId: 1,
      Id: 1,
    });
    GameSocket.Ins.signIn = { curServer, signInAgain() {} };
    await game.signIn(game.player);
    return game;
  }

  get world(): World {
    return this.player.world;
  }

  /** Signs in a player, after signing out the previous one. */
  async signIn(player: Player): Promise<void> {
    if (APP.DATA.IsInGame) APP.DATA.Clear();
    this.player = player;
    this.connect();
    APP.DATA.GetPlayerInfo();
    await this.until(() => APP.DATA.IsInGame);
    this.sent.length = 0;
  }

  /** Opens a connection for the player, also in place of a lost one. */
  connect(): void {
    const socket = GameSocket.Ins;
    socket.checkCanConnect();
    this.events!.open();
    this.player.connect({
      send: ({ name, body }) => this.send(name, body),
      kickOut() {},
    });
    if (socket.isRestoring)
      APP.DATA.GetPlayerInfo(() => EventManager.TriggerListener(EventType.LOGIN_SCUESS));
  }

  /** Breaks the connection. It stays lost until `connect`. */
  loseLink(): void {
    this.events!.close();
  }

  /** Runs frames until the condition holds. Throws after `frames` frames. */
  async until(condition: () => unknown, frames = 20_000): Promise<void> {
    for (let i = 0; !condition(); i++) {
      if (i === frames) throw new Error(`nothing came of it in ${frames} frames: ${condition}`);
      await pass(1 / clock.frameRate);
    }
  }

  /** Opens a pop-up over the home screen, and waits for its animation. */
  async popUp(name: string, ...args: unknown[]): Promise<void> {
    APP.BIZ.Active('BIZHome');
    // The real home screen loads these prefabs, which pop-ups share.
    await until(resourceManager.resPrefabHome.load());
    APP.BIZ.Additive(name, ...args);
    await pass(POPPED);
  }

  /** Gives the player goods, and sends the change to the client. */
  give(...goods: Goods[]): void {
    this.world.act(() => gain(this.player, goods));
  }

  /** Calls a method that takes a callback, and waits for the callback. The client has received all changes by then. */
  async done(ask: (callback: () => void) => void): Promise<void> {
    let isDone = false;
    ask(() => {
      isDone = true;
    });
    await this.until(() => isDone, 100);
  }

  /** Sends a request as a screen does, and returns the reply after all records have received it. */
  async ask<Name extends RequestName>(name: Name, body: Body<Name>): Promise<Body<MessageName>> {
    const replyName = replyTo(name)!;
    let reply: Uint8Array | null = null;
    GameSocket.Ins.send(encodeID[name], encode(name, body), encodeID[replyName], (bytes) => {
      reply = bytes;
    });
    await this.until(() => reply, 100);
    return decode(replyName, reply!);
  }

  private openSocket(events: SocketEvents) {
    this.events = events;
    const reader = requestReader();
    return {
      send: (data: Uint8Array) => {
        for (const { id, body } of reader.read(data)) this.handle(nameOf(id) as RequestName, body);
      },
      close() {},
    };
  }

  private handle(name: RequestName, body: Uint8Array): void {
    this.sent.push({ name, body });
    const code = this.refusing.get(name);
    if (code === 0) return;
    try {
      if (code) refuse(code);
      if (!handleRequest(this.player, name, body)) throw new Error(`no handler for ${name}`);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      const reply = replyTo(name);
      if (reply) this.send(reply, NOTHING, error.code);
    }
  }

  /** Sends a message from the server. Tests call it for messages that the local server never sends. */
  send(name: MessageName, body: Uint8Array, ret = 1): void {
    if (this.losesReplies) return;
    const time = this.world.clock.now();
    const frame = writeReply({ id: idOf(name), sid: 1, time, ret, sign: SAME_KEY, body });
    const { events } = this;
    const arrive = () => {
      const isAwaited = GameSocket.Ins.isWaitingFor(idOf(name) as MessageId);
      events!.message(frame.slice().buffer);
      // The client handles the message in the next frame.
      if (!isAwaited && !this.skipsListenerCheck) TimeUtil.setTimeout(0, () => checkListener(name));
    };
    if (this.delay) TimeUtil.setTimeout(this.delay, arrive);
    else arrive();
  }
}
