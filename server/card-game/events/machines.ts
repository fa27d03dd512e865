/*
 * Answers requests to draw from capsule machines and to renew their boxes, and tells clients the
 * state of each machine. `stateOf` reads a player's record with the daily counts of past days
 * cleared; `draw` and the renewal work on that copy and store it only once all checks have passed.
 */
import { PAGE_OF_BOARD } from '../../../content/card-game/tables/sources.ts';
import { isMachineOpen } from '../../../src/card-game/rules/events/dates.ts';
import {
  boxOf,
  drawPrice,
  MOST_DRAWS,
  machineIds,
  machines,
} from '../../../src/card-game/rules/events/machines.ts';
import type { Board, MachineBoard } from '../../../src/card-game/tables/enums/events.ts';
import type { MachineRecord } from '../../../src/card-game/wire/events.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { checkCount } from '../check-request.ts';
import { checkFunction } from '../conditions.ts';
import { type Amount, type Award, gain, spend } from '../goods.ts';
import { answerNamed, tellRecords } from '../named.ts';
import { announce, News } from '../talk.ts';
import { countDraws, events, eventTime, numberOf } from './deeds.ts';

// Draws from capsule machines. Prices, free draws and daily limits, which start again at midnight:
// `src/card-game/rules/events/machines.ts`.

function stateOf(player: Player, id: MachineBoard) {
  // The free draws and today's count are valid only if the record is from the same day, else they
  // start at 0. Draws, emptied places and paid draws outlast midnight. Nothing is stored here.
  const day = numberOf(player.world, 'day');
  const kept = events.of(player).machines[id];
  const { draws = 0, gone = [], paid = 0 } = kept ?? {};
  const { free = 0, today = 0 } = kept?.day === day ? kept : {};
  return { draws, gone, day, free, today, paid };
}

/**
 * Draws capsules from the box without putting them back. An empty box is replaced by a new one. Prices:
 * `src/card-game/rules/events/machines.ts`.
 */
function draw(player: Player, id: MachineBoard, times: number): Award[] {
  checkCount(times, MOST_DRAWS);
  if (!isMachineOpen(id, eventTime(player))) refuse(Code.NO_ACTIVITY);
  const { ticket, free, capsules, ordinary } = boxOf(id);
  const state = stateOf(player, id);
  // The request is refused as a whole: with a limit of 10 and 9 draws made, 2 more don't become 1.
  if (state.today + times > (machines[id].daily ?? Number.POSITIVE_INFINITY)) refuse(Code.USED_UP);
  // Free draws are used first. Ten draws with one free left are one gift and nine to pay.
  const gifts = Math.min(times, free - state.free);
  const price = drawPrice(id, times - gifts, state.paid);
  spend(player, [price]);
  // Only draws paid with something other than tickets count here, and `drawPrice` gets this number
  // to choose the next price.
  if (price[0] !== ticket) state.paid += times - gifts;
  const drawn: Amount[] = [];
  for (let i = 0; i < times; i++) {
    // Places are compared and not goods, since two capsules may hold the same. The list is never
    // empty, because the box is refilled as soon as its last capsule is drawn.
    const left = [...capsules.keys()].filter((place) => !state.gone.includes(place));
    const place = player.world.random.pick(left);
    drawn.push(capsules[place]!);
    if (place >= ordinary) announce(player, News.GreatPrize, machines[id].raffle, capsules[place]![0]);
    // The refill happens within the loop, so ten draws with four capsules left take these four and
    // six from the new box. The list is replaced, not changed, as the stored record shares it
    // until then.
    state.gone = left.length > 1 ? [...state.gone, place] : [];
  }
  state.draws += times;
  state.today += times;
  state.free += gifts;
  events.of(player).machines[id] = state;
  countDraws(player, id, times);
  return gain(player, drawn);
}

for (const id of machineIds) {
  const { ask, renew } = machines[id];
  answerNamed(ask, (player, body) => {
    checkFunction(player, PAGE_OF_BOARD[id]);
    // The cast checks nothing; `draw` refuses invalid counts.
    const { count } = body as { count: number };
    return { award: draw(player, id, count) } as never;
  });
  if (!renew) continue;
  answerNamed(renew, (player) => {
    const state = stateOf(player, id);
    const { capsules, ordinary } = boxOf(id);
    // A box can be renewed early only once its great prizes, those from `ordinary` on, are all
    // drawn. Renewing keeps the daily counts, so it brings no further free draws.
    if (capsules.some((_, place) => place >= ordinary && !state.gone.includes(place))) refuse(Code.NOT_YET);
    events.of(player).machines[id] = { ...state, gone: [], paid: 0 };
    return {};
  });
}

tellRecords('gmact.S2C_EventMachines', {
  name: events.name,
  of: (player) =>
    Object.fromEntries(
      machineIds.map((id): [Board, MachineRecord] => {
        // The day stays on the server: the daily counts are already 0 if it is over.
        const { draws, free, today, gone, paid } = stateOf(player, id);
        return [id, { id, draws, free, today, gone, paid }];
      }),
    ),
});
