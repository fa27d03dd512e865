import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart } from '../world/part.ts';

/** The day's turns of the lucky wheel and the milestones whose rewards were taken. */
export const turns = dailyPart('wheel', () => ({ drawn: 0, isFreeTurnUsed: false, taken: [] as number[] }));

tell([turns], (player) => {
  const { drawn, isFreeTurnUsed, taken } = turns.of(player);
  const turn_table = Object.values(tables.TableZhuanPan).map(({ id }) => ({
    t_tp: id,
    ads: Object.values(tables.TableZhuanPanGaiLv)
      .filter(({ turnTableId }) => turnTableId === id)
      .map(({ id, rewardId: [type, value, size] }) => ({ type, value, size, id })),
    awardIds: taken,
    dayDrawNum: drawn,
    drst: isFreeTurnUsed ? 1 : 0,
  }));
  return message('S2C_OpObject', { turnTable: { turn_table } });
});
