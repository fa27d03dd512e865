import type {
  LotteryInfo,
  LotteryLayer,
  Plain,
  S2C_LotteryGetLayer,
  S2C_LotteryOpenCell,
  UintMap,
} from '../../codec/index.ts';

/** One layer of the card flip. */
export class ActFanpaiLayer {
  id: number | undefined;
  /** All cards were turned: the layer's box can be claimed, and the next layer opens. */
  complete = false;
  is_get_box = false;
  lottery_times = 0;
  /** Open cards by position, from 1. `v` is the row of the reward. */
  cells: Record<number, Plain<UintMap>> = {};

  static create(layer: Plain<LotteryLayer> = {}): ActFanpaiLayer {
    const created = new ActFanpaiLayer();
    created.refushData(layer);
    return created;
  }

  refushData({ cells = [], ...others }: Plain<LotteryLayer>): void {
    Object.assign(this, others);
    for (const cell of cells) this.cells[cell.k ?? 0] = cell;
  }

  refushCellData({ layer_id, cell, complete, lottery_times }: Plain<S2C_LotteryOpenCell>): void {
    this.id ??= layer_id;
    this.complete = complete ?? this.complete;
    this.lottery_times = lottery_times ?? this.lottery_times;
    if (cell) this.cells[cell.k ?? 0] = cell;
  }

  get isBoxWaiting(): boolean {
    return this.complete && !this.is_get_box;
  }

  resetCell(): void {
    this.cells = {};
  }
}

/** The player's state in a card flip activity. */
export class ActFanpaiInfo {
  act_id: number | undefined;
  /** Number of turned cards. Boxes open at certain numbers. */
  consume_score = 0;
  layerId = 1;
  open_score_box_ids: number[] = [];
  lottery_layers: Record<number, ActFanpaiLayer> = {};

  static create(info: Plain<LotteryInfo>): ActFanpaiInfo {
    const created = new ActFanpaiInfo();
    created.refushData(info);
    return created;
  }

  /** Missing fields keep their values, but a list of layers replaces all layers. */
  refushData({ lottery_layers, ...others }: Plain<LotteryInfo>): void {
    Object.assign(this, others);
    if (!lottery_layers) return;
    const layers = lottery_layers.map((layer) => [layer.id ?? 0, ActFanpaiLayer.create(layer)] as const);
    this.lottery_layers = Object.fromEntries(layers);
  }

  get currentLayer(): ActFanpaiLayer | undefined {
    return this.lottery_layers[this.layerId];
  }

  refreshLayer({ layer = 0 }: Plain<S2C_LotteryGetLayer>): void {
    this.layerId = layer;
    this.lottery_layers[layer] ??= ActFanpaiLayer.create();
  }

  refushCellData(reply: Plain<S2C_LotteryOpenCell>): void {
    const { layer_id = 0, consume_score = 0 } = reply;
    this.consume_score = consume_score;
    this.lottery_layers[layer_id] ??= ActFanpaiLayer.create();
    this.lottery_layers[layer_id].refushCellData(reply);
  }

  resetLayer(layerId: number): void {
    this.lottery_layers[layerId]?.resetCell();
  }
}
