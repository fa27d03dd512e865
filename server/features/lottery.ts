// Card flip: price of a card in each layer (`cost`), and chests for full layers and for the number of cards turned:
// `content/tables/activity/card-flip.ts`. No daily limit. Everything starts afresh with the activity's next run
// (`activities.ts`); chests not claimed by then come by mail (`unclaimed.ts`).

import type { LotteryInfo, LotteryLayer } from '../../src/codec/index.ts';
import type { RowOf } from '../../src/config/tables/index.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import type { Player } from '../world/player.ts';
import { activityPart, checkActivity } from './activities.ts';
import { gain, spend } from './goods.ts';
import { goodsAt } from './stepped-goods.ts';

type Layer = With<Plain<LotteryLayer>, 'id' | 'complete' | 'is_get_box' | 'lottery_times'> & {
  cells: { k: number; v: number }[];
};
type Info = With<Plain<LotteryInfo>, 'act_id' | 'open_score_box_ids' | 'consume_score' | 'layerId'>;
type Flip = Omit<Info, 'lottery_layers'> & { lottery_layers: Layer[] };

const newLayer = (id: number): Layer => ({
  id,
  cells: [],
  complete: false,
  is_get_box: false,
  lottery_times: 0,
});

/** A player's state in the current run of each card-flip activity. */
export const flips = activityPart(
  'flips',
  Object.values(tables.TableFanpai).map(({ id }) => id),
  (act_id): Flip => ({
    act_id,
    open_score_box_ids: [],
    lottery_layers: [newLayer(1)],
    consume_score: 0,
    layerId: 1,
  }),
);

tell([flips], (player) =>
  message('S2C_LotteryGetInfo', { ret: 1, lotterys: Object.values(flips.of(player)) }),
);

/**
 * Checks a request, and returns the activity's rules and state. The new state is sent after the reply, since the
 * client compares the reply with the old one.
 */
function open(player: Player, activity: number): { rules: RowOf<'TableFanpai'>; flip: Flip } {
  const rules = tables.TableFanpai[activity] ?? refuse(Code.NOT_FOUND);
  checkActivity(player, activity);
  player.tellLast(flips);
  return { rules, flip: flips.of(player)[activity]! };
}

function layerOf({ lottery_layers }: Flip, id: number): Layer {
  return lottery_layers.find((layer) => layer.id === id) ?? refuse(Code.NOT_FOUND);
}

answer('C2S_LotteryOpenCell', (player, { act_id, cell_id }) => {
  const { rules, flip } = open(player, act_id);
  const layer = layerOf(flip, flip.layerId);
  const prizes = Object.values(tables.TableFanpaiAwardPool).filter(
    (prize) => prize.actId === act_id && prize.layer === layer.id,
  );
  if (cell_id < 1 || cell_id > prizes.length) refuse(Code.NOT_FOUND);
  if (layer.cells.some(({ k }) => k === cell_id)) refuse(Code.DONE);
  spend(player, goodsAt(rules.cost, layer.id));
  // Each prize lies under one card.
  const left = prizes.filter(({ id }) => !layer.cells.some(({ v }) => v === id));
  const prize = player.world.random.pick(left);
  const cell = { k: cell_id, v: prize.id };
  layer.cells.push(cell);
  layer.lottery_times++;
  flip.consume_score++;
  if (rules.passCondition.includes(`${layer.id}_${layer.cells.length}`)) layer.complete = true;
  const { lottery_times, complete } = layer;
  const { consume_score } = flip;
  const awards = gain(player, [prize.award]);
  return { act_id, layer_id: layer.id, cell, lottery_times, consume_score, complete, awards };
});

answer('C2S_LotteryGetLayer', (player, { act_id, layer }) => {
  const { rules, flip } = open(player, act_id);
  if (goodsAt(rules.cost, layer).length === 0) refuse(Code.NOT_FOUND);
  if (layer > 1 && !layerOf(flip, layer - 1).complete) refuse(Code.NOT_YET);
  if (!flip.lottery_layers.some(({ id }) => id === layer)) flip.lottery_layers.push(newLayer(layer));
  flip.layerId = layer;
  return { layer, lotterys: flip };
});

/** Covers all cards of a layer again, free and without a limit. */
answer('C2S_LotteryRefresh', (player, { act_id, layer_id }) => {
  layerOf(open(player, act_id).flip, layer_id).cells = [];
  return { act_id, layer_id };
});

answer('C2S_LotteryOpenScoreBox', (player, { act_id, box_id }) => {
  const { rules, flip } = open(player, act_id);
  const reward = goodsAt(rules.progressAward, box_id);
  if (reward.length === 0) refuse(Code.NOT_FOUND);
  if (flip.consume_score < box_id) refuse(Code.NOT_YET);
  if (flip.open_score_box_ids.includes(box_id)) refuse(Code.TAKEN);
  flip.open_score_box_ids.push(box_id);
  return { act_id, box_id, awards: gain(player, reward) };
});

answer('C2S_LotteryOpenLayerBox', (player, { act_id, box_id }) => {
  const { rules, flip } = open(player, act_id);
  const layer = layerOf(flip, box_id);
  if (!layer.complete) refuse(Code.NOT_YET);
  if (layer.is_get_box) refuse(Code.TAKEN);
  layer.is_get_box = true;
  return { act_id, box_id, awards: gain(player, goodsAt(rules.passAward, box_id)) };
});
