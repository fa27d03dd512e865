// Draws of gems and partners: `TableDrawCard` has the prices (`ncost`) and the draws a day for an advertisement
// (`adfreetime`), `TableDrawCardAward` the prizes and chances, both in `content/tables/goods/draws.ts`. Draws for
// tickets have no daily limit. Those for an advertisement count from midnight on; unused ones lapse. Duplicates: gems
// pile up, a partner that the player already has becomes shards (`goods.ts`).

import { itemType } from '../../content/tables/items.ts';
import type { RowOf } from '../../src/config/tables/index.ts';
import { FunctionType } from '../../src/core/enums/function-type.ts';
import { GachaType } from '../../src/core/enums/game.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { checkOpen } from './functions.ts';
import { gain, spend } from './goods.ts';
import { rareFindNotice } from './rare-find-notice.ts';
import { progress } from './tasks.ts';

type Pool = RowOf<'TableDrawCard'>;

/** Draws from each pool since its last guaranteed prize. */
const drawsSincePrize = part<Record<number, number>>('drawsSincePrize', () => ({}));
/** Today's draws that were paid for with an advertisement, by pool. */
const adDraws = dailyPart<Record<number, number>>('adDraws', () => ({}));

tell(
  [drawsSincePrize, adDraws],
  (player) => message('S2C_GetCardInfo', { infos: pools(player) }),
  (player) => ({ cardPool: { update: pools(player) } }),
);

function pools(player: Player) {
  return Object.values(tables.TableDrawCard).map((pool) => ({
    id: pool.id,
    fNum: pool.freetime,
    fAdNum: adDrawsLeft(player, pool),
    num: [{ k: 1, v: drawsToPrize(player, pool) }],
    total: 0,
  }));
}

function adDrawsLeft(player: Player, { id, adfreetime }: Pool): number {
  return Math.max(0, adfreetime - (adDraws.of(player)[id] ?? 0));
}

/**
 * A pool's guaranteed prize (`naward` in `TableDrawCard`): every tenth draw in the shop, and every twentieth draw of
 * partners, comes from a better group. The count goes on after midnight.
 */
function surePrize({ naward: [prize] }: Pool): { every: number; group: number } {
  const [every = 0, group = 0] = prize ?? [];
  return { every, group };
}

/**
 * Draws up to and including the next guaranteed prize; 0 for a pool without one. If `every` has been lowered since, the
 * player may have drawn more often already: then it is the next draw.
 */
function drawsToPrize(player: Player, pool: Pool): number {
  const { every } = surePrize(pool);
  return every && Math.max(1, every - (drawsSincePrize.of(player)[pool.id] ?? 0));
}

/** The function that unlocks each type of pool. */
const FUNCTIONS: Record<number, FunctionType> = {
  1: FunctionType.ShopNormalGacha,
  2: FunctionType.ShopAdvancedGacha,
  3: FunctionType.PartnerGacha,
};

answer('C2S_CardLuckDraw', (player, { id, type }) => {
  const pool = tables.TableDrawCard[id] ?? refuse(Code.NOT_FOUND);
  checkOpen(player, FUNCTIONS[pool.type]!);
  const draws = type === GachaType.Ten ? 10 : 1;
  if (type === GachaType.AdFree) {
    if (adDrawsLeft(player, pool) === 0) refuse(Code.USED_UP);
    adDraws.of(player)[id] = (adDraws.of(player)[id] ?? 0) + 1;
  } else {
    if (type !== GachaType.One && type !== GachaType.Ten) refuse(Code.NOT_FOUND);
    const [kind, ticket, count] =
      pool.ncost.find(([, , , bought]) => bought === draws) ?? refuse(Code.NOT_FOUND);
    spend(player, [[kind, ticket, count]]);
  }
  const pawards = Array.from({ length: draws }, () => draw(player, pool)).flat();
  pawards.sort((a, b) => worth(a.award.value!) - worth(b.award.value!));
  progress(player, TaskTarget.Draw, pool.type, draws);
  return { id, pawards };
});

/** The client reveals results one by one, so the best comes last: by quality, and new partners after everything else. */
function worth(item: number): number {
  const { type, quality } = tables.TableItem[item]!;
  return type === itemType.pet ? NEW_PARTNER + quality : quality;
}
const NEW_PARTNER = 100;

function draw(player: Player, pool: Pool) {
  const { group } = surePrize(pool);
  const draws = (drawsSincePrize.of(player)[pool.id] ?? 0) + 1;
  const isSure = drawsToPrize(player, pool) === 1;
  drawsSincePrize.of(player)[pool.id] = isSure ? 0 : draws;
  const wanted = isSure ? group : pool.cardId;
  const prizes = Object.values(tables.TableDrawCardAward).filter(({ cardPoolId }) => cardPoolId === wanted);
  const prize = player.world.random.pick(prizes, ({ gailv }) => gailv);
  const awards = gain(player, [[prize.type, prize.itemId, prize.num]]);
  if (prize.guangbo) for (const { value } of awards) announce(player, prize.guangbo, value!);
  return awards.map((award) => ({ award }));
}

/** The channel whose messages run across the screens of all players online. */
const MARQUEE = 9;

function announce(player: Player, id: number, item: number): void {
  const notice = rareFindNotice(player, id, item);
  for (const hearer of player.world.online()) {
    hearer.pushLater('S2C_UpdateChatMsg', { channel: MARQUEE, msg_notices: { notice } });
  }
}
