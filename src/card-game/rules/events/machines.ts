import { SystemConfig, settingOf } from '../../../config/legacy/system-config.ts';
import { Board, type MachineBoard } from '../../tables/enums/events.ts';
import { OperationType as Kind } from '../../tables/enums/shops.ts';
import { ItemGroupConfig } from '../../tables/goods.ts';
import { ActivityEquipmentConfig, RandomRewardConfig } from '../../tables/shops.ts';
import type { NamedRequest } from '../../wire/messages.ts';
import { type Amount, amountsOf } from '../goods.ts';

// Capsule machines of events. Ticket, price and free draws of each: `ActivityEquipmentConfig` in
// `content/card-game/tables/events.ts`; draws for diamonds: `LimitTimeLotteryDiamond` and `LimitTimeLotteryOneDiamond`
// in `parameters.ts`. Free draws and daily limits start again at midnight, the box stays as it is.

/** A capsule machine. Its box holds a fixed set of capsules; when all are drawn, a new box follows. */
export interface Machine {
  /** The event with whose dates the machine opens (`dates.ts`). Without one, only its rounds count. */
  event?: Kind;
  /** Row of `ActivityEquipmentConfig`. */
  raffle: number;
  ask: NamedRequest;
  /** The request for a new box. It is possible once the main prizes are drawn. */
  renew?: NamedRequest;
  /**
   * The first draws cost diamonds, later ones tickets. A renewed box starts with diamonds again, one that was emptied
   * doesn't.
   */
  startsWithDiamonds?: true;
  /** Highest number of draws in a day, for machines that take coins. All others have no limit. */
  daily?: number;
}

export const machines: Readonly<Record<MachineBoard, Machine>> = {
  [Board.RedEquip]: { event: Kind.RedEquipActivity, raffle: 1, ask: 'cs.C2S_RedActivityDrawCard' },
  [Board.Pet]: { event: Kind.PetActivity, raffle: 2, ask: 'cs.C2S_PetActivityDrawCard' },
  [Board.Clone]: { event: Kind.CloneActivity, raffle: 3, ask: 'cs.C2S_CloneActivityDrawCard' },
  [Board.Lottery]: {
    event: Kind.LotteryMachine,
    raffle: 4,
    ask: 'cs.C2S_Red2ActivityDrawCard',
    renew: 'cs.C2S_Red2ActivityResetJackpot',
    startsWithDiamonds: true,
  },
  [Board.Gashapon]: { raffle: 5, ask: 'gmact.C2S_GashaponItems', daily: 10 },
};

export const machineIds = Object.keys(machines).map(Number) as MachineBoard[];

export interface Box {
  /** The box's id in requests. */
  id: number;
  ticket: number;
  /** Number of tickets for one draw. */
  cost: number;
  /** Number of free draws in a day. */
  free: number;
  capsules: readonly Amount[];
  /** Number of ordinary capsules. They come first in `capsules`, and the main prizes follow. */
  ordinary: number;
}

export function boxOf(machine: MachineBoard): Box {
  const { raffle } = machines[machine];
  const { ConsumeItem, ConsumeItemNum, FreeTimes } = ActivityEquipmentConfig.Get(raffle)!;
  const { ID, ItemGroup } = RandomRewardConfig.rows().find(({ RaffleID }) => RaffleID === raffle)!;
  const { Items, Cnts, RandomItems, RandomCnts } = ItemGroupConfig.Get(Number(ItemGroup))!;
  return {
    id: ID,
    ticket: ConsumeItem,
    cost: ConsumeItemNum[0]!,
    free: FreeTimes,
    capsules: [...amountsOf(Items, Cnts), ...amountsOf(RandomItems, RandomCnts)],
    ordinary: Items.length,
  };
}

/** The most draws in one request. */
export const MOST_DRAWS = 10;

/** Number of draws that cost diamonds before the machine takes tickets. */
export const diamondDraws = (machine: MachineBoard): number =>
  machines[machine].startsWithDiamonds ? settingOf('LimitTimeLotteryDiamond') : 0;

/** The price of `count` draws, after `paid` draws that cost diamonds. */
export function drawPrice(machine: MachineBoard, count: number, paid: number): Amount {
  const { ticket, cost } = boxOf(machine);
  const most = diamondDraws(machine);
  // Ten draws at once must not go beyond the limit
  const isPaid = count > 1 ? paid <= most - MOST_DRAWS : paid < most;
  if (!isPaid) return [ticket, cost * count];
  const [item = ticket, price = cost] = SystemConfig.Get('LimitTimeLotteryOneDiamond') ?? [];
  return [item, price * count];
}
