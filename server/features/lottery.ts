import type { LotteryInfo, LotteryLayer } from '../../src/codec/index.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';

type Layer = With<Plain<LotteryLayer>, 'id' | 'cells' | 'complete' | 'is_get_box' | 'lottery_times'>;
type Flip = With<Plain<LotteryInfo>, 'act_id' | 'open_score_box_ids' | 'consume_score' | 'layerId'> & {
  lottery_layers: Layer[];
};

const begun = part<Record<number, Flip>>('flips', () => ({}));

export function newLayer(id: number): Layer {
  return { id, cells: [], complete: false, is_get_box: false, lottery_times: 0 };
}

/** The card flip of an activity. */
export function flipOf(player: Player, activity: number): Flip {
  const all = begun.of(player);
  all[activity] ??= {
    act_id: activity,
    open_score_box_ids: [],
    lottery_layers: [newLayer(1)],
    consume_score: 0,
    layerId: 1,
  };
  return all[activity];
}

tell([begun], (player) => {
  const lotterys = Object.values(tables.TableFanpai).map(({ id }) => flipOf(player, id));
  return message('S2C_LotteryGetInfo', { ret: 1, lotterys });
});
