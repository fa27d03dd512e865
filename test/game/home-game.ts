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
import { lived } from './lived.ts';

/** When each game begins, a Tuesday: no test depends on the hour at which it runs. */
const MORNING = '2027-01-05T10:00';
const NOTHING = new Uint8Array(0);
/** Seconds until a pop-up stands still. */
export const POPPED = 0.35;

/** With whom a game begins: somebody new, unless it says otherwise. */
interface Beginning {
  seed?: number;
  /** Reached long ago: no pop-up tells of it. */
  level?: number;
  /** Somebody who has played already, and owns something of most things. */
  past?: PastName;
}

/** Where a battle leads back to; here it shows nothing. */
replaceController('BIZHome', class extends BIZBase {});

/** The bar below the screens tells of the power; few tests have it. */
const HEARD_BY_THE_BAR: MessageName = 'S2C_UpdateUserPower';

/** A record that has lost its listener would only show what was true at the sign-in: then the whole run fails. */
function checkHeard(name: MessageName): void {
  const { listeners } = GameSocket.Ins as unknown as { listeners: Map<number, unknown> };
  // Those of the card game are for its own screens.
  if (listeners.has(idOf(name)) || name === HEARD_BY_THE_BAR || name.includes('.')) return;
  queueMicrotask(() => {
    throw new Error(`nobody hears ${name}`);
  });
}

/**
 * The whole game without a picture, with a signed-in player and the server's world in the same process: nothing has
 * to wait for a network, and the same seed makes the same game.
 */
export class HomeGame {
  /** What the client has asked and told, in order. */
  readonly asked: { name: MessageName; body: Uint8Array }[] = [];
  /** Requests that the server refuses, with the return code; with 0 it says nothing. */
  readonly refusing = new Map<MessageName | NamedMessage, number>();
  /** What the server says gets lost on its way. */
  isDeaf = false;
  /** Somebody also asks the server past this client, which then hears replies that it doesn't wait for. */
  isPlayedFor = false;
  /** Seconds until the client hears what the server says. */
  delay = 0;
  private events: SocketEvents | null = null;

  private constructor(
    public player: Player,
    /** What the servers have stored. */
    readonly files: Storage,
  ) {}

  static async start({ seed = 1, level, past }: Beginning = {}): Promise<HomeGame> {
    // An earlier game would go on listening and speaking.
    GameSocket.Ins.closeSocket();
    Object.assign(GameSocket, { ins: null });
    await startGame();
    // Its time passes in frames, too: a busy machine changes nothing.
    const time = new Clock(() => 1000 * clock.time);
    time.set(MORNING);
    const files = past ? lived(past, time) : memoryStorage();
    const game = new HomeGame(new World(files, seed, true, time).player(1), files);
    if (level) game.world.act(() => Object.assign(users.of(game.player), { level }));
    platform.sockets = { open: (_, events) => game.accept(events) };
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

  /** In place of whoever was signed in. */
  async signIn(player: Player): Promise<void> {
    if (APP.DATA.IsInGame) APP.DATA.Clear();
    this.player = player;
    this.connect();
    APP.DATA.GetPlayerInfo();
    await this.until(() => APP.DATA.IsInGame);
    this.asked.length = 0;
  }

  /** A link with the player signed in on it, also in place of a lost one. */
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

  /** The client doesn't get it back by itself. */
  loseLink(): void {
    this.events!.close();
  }

  /** Lets frames pass until something is so; fails when it never is. */
  async until(condition: () => unknown, frames = 20_000): Promise<void> {
    for (let i = 0; !condition(); i++) {
      if (i === frames) throw new Error(`nothing came of it in ${frames} frames: ${condition}`);
      await pass(1 / clock.frameRate);
    }
  }

  /** A pop-up over the home screen, as the player finds it. */
  async popUp(name: string, ...args: unknown[]): Promise<void> {
    APP.BIZ.Active('BIZHome');
    // The real one would have brought what it shares with others.
    await until(resourceManager.resPrefabHome.load());
    APP.BIZ.Additive(name, ...args);
    await pass(POPPED);
  }

  /** Goods from the server, as if they had been won. */
  give(...goods: Goods[]): void {
    this.world.act(() => gain(this.player, goods));
  }

  /** Waits for the callback of something that is asked of a record: what the server has changed is known by then. */
  async done(ask: (callback: () => void) => void): Promise<void> {
    let isDone = false;
    ask(() => {
      isDone = true;
    });
    await this.until(() => isDone, 100);
  }

  /** What a screen asks by itself. Ends with the reply, which all records have heard by then. */
  async ask<Name extends RequestName>(name: Name, body: Body<Name>): Promise<Body<MessageName>> {
    const replyName = replyTo(name)!;
    let reply: Uint8Array | null = null;
    GameSocket.Ins.send(encodeID[name], encode(name, body), encodeID[replyName], (bytes) => {
      reply = bytes;
    });
    await this.until(() => reply, 100);
    return decode(replyName, reply!);
  }

  private accept(events: SocketEvents) {
    this.events = events;
    const reader = requestReader();
    return {
      send: (data: Uint8Array) => {
        for (const { id, body } of reader.read(data)) this.answer(nameOf(id) as RequestName, body);
      },
      close() {},
    };
  }

  private answer(name: RequestName, body: Uint8Array): void {
    this.asked.push({ name, body });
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

  /** A message from the server: tests use it for those that this server never sends. */
  send(name: MessageName, body: Uint8Array, ret = 1): void {
    if (this.isDeaf) return;
    const time = this.world.clock.now();
    const frame = writeReply({ id: idOf(name), sid: 1, time, ret, sign: SAME_KEY, body });
    const { events } = this;
    const arrive = () => {
      const isAwaited = GameSocket.Ins.isWaitingFor(idOf(name) as MessageId);
      events!.message(frame.slice().buffer);
      // It is handed on in the next frame.
      if (!isAwaited && !this.isPlayedFor) TimeUtil.setTimeout(0, () => checkHeard(name));
    };
    if (this.delay) TimeUtil.setTimeout(this.delay, arrive);
    else arrive();
  }
}
