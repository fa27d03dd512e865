import './generated/features.ts';
import type { MessageName } from '../src/codec/index.ts';
import { type Goods, gain } from './features/goods.ts';
import { users } from './features/user.ts';
import { handleRequest, type RequestName, replyTo } from './game/answers.ts';
import { type Body, decode, encode } from './wire/bodies.ts';
import type { Message } from './wire/message.ts';
import type { Player } from './world/player.ts';
import { memoryStorage } from './world/storage.ts';
import { World } from './world/world.ts';

interface Heard {
  name: MessageName;
  body: Record<string, unknown>;
}

/** For tests of handlers: a signed-in player without a network. */
export class TestPlayer {
  readonly player: Player;
  /** All messages since the last request. */
  heard: Heard[] = [];

  constructor(
    readonly world = new World(memoryStorage(), 1, true),
    id = 1,
  ) {
    this.player = world.player(id);
    this.player.connect({ send: (message) => this.hear(message), kickOut() {} });
    this.ask('C2S_Flush', {});
  }

  /** Sends a request and returns the reply. Throws a refusal: `toThrow('code 1002')`. */
  ask<Name extends RequestName>(name: Name, body: Body<Name>): Record<string, unknown> {
    this.heard = [];
    if (!handleRequest(this.player, name, encode(name, body))) throw new Error(`no handler for ${name}`);
    return this.heard.find((heard) => heard.name === replyTo(name))?.body ?? {};
  }

  give(...goods: Goods[]): void {
    this.heard = [];
    this.world.act(() => gain(this.player, goods));
  }

  /** Sets the player's level, which unlocks its functions. */
  reachLevel(level: number): void {
    this.world.act(() => Object.assign(users.of(this.player), { level }));
  }

  private hear({ name, body }: Message): void {
    this.heard.push({ name, body: decode(name, body) as Record<string, unknown> });
  }
}
