import type { BodyOf, NamedRequest, ReplyTo } from '../../src/card-game/wire/messages.ts';
import { answer } from '../game/answers.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { noted } from './named.ts';

/** By request, what the player was told last. */
const told = part<Record<string, { serial: number; reply: object }>>('card answers', () => ({}));

/** As `answerNamed`, for what costs something: who asks again with the same serial hears the same, and pays once. */
export function answerOnce<Name extends NamedRequest>(
  name: Name,
  work: (player: Player, body: BodyOf<Name>) => Partial<BodyOf<ReplyTo<Name>>>,
): void {
  const fresh = noted(name, work);
  const once = (player: Player, body: BodyOf<Name>) => {
    const { serial = 0 } = body as { serial?: number };
    const before = told.of(player)[name];
    if (serial && before?.serial === serial) return before.reply;
    const reply = fresh(player, body) as object;
    told.of(player)[name] = { serial, reply };
    return reply;
  };
  answer(name as never, once as never);
}
