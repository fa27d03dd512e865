import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';

/** The draws from each pool since its last sure prize. */
export const drawsSincePrize = part<Record<number, number>>('drawsSincePrize', () => ({}));
/** The day's draws that cost an advertisement. */
export const adDraws = dailyPart<Record<number, number>>('adDraws', () => ({}));

tell(
  [drawsSincePrize, adDraws],
  (player) => message('S2C_GetCardInfo', { infos: pools(player) }),
  (player) => ({ cardPool: { update: pools(player) } }),
);

function pools(player: Player) {
  return Object.values(tables.TableDrawCard).map(({ id, adfreetime, freetime, naward }) => {
    const untilPrize = (naward[0]?.[0] ?? 0) - (drawsSincePrize.of(player)[id] ?? 0);
    return {
      id,
      fNum: freetime,
      fAdNum: Math.max(0, adfreetime - (adDraws.of(player)[id] ?? 0)),
      num: [{ k: 1, v: Math.max(0, untilPrize) }],
      total: 0,
    };
  });
}
