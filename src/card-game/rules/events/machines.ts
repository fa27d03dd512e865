import { SystemConfig, settingOf } from '../../../config/legacy/SystemConfig.ts';
import { Board } from '../../tables/enums/events.ts';
import { ItemGroupConfig } from '../../tables/goods.ts';
import { ActivityEquipmentConfig, RandomRewardConfig } from '../../tables/shops.ts';
import type { NamedRequest } from '../../wire/messages.ts';
import { type Amount, sideBySide } from '../goods.ts';

/** A box with so many capsules: who draws long enough has all of them, and a new box comes. */
export interface Machine {
  /** Row of `ActivityEquipmentConfig`. */
  raffle: number;
  ask: NamedRequest;
  /** Brings a new box once the great prizes are out. */
  renew?: NamedRequest;
  /** The first draws are paid with diamonds, later ones with tickets; a renewed box starts again, an emptied one doesn't. */
  startsWithDiamonds?: true;
  /** Draws a day, where coins pay for them. */
  daily?: number;
}

export const machines: Readonly<Partial<Record<Board, Machine>>> = {
  [Board.RedEquip]: { raffle: 1, ask: 'cs.C2S_RedActivityDrawCard' },
  [Board.Pet]: { raffle: 2, ask: 'cs.C2S_PetActivityDrawCard' },
  [Board.Clone]: { raffle: 3, ask: 'cs.C2S_CloneActivityDrawCard' },
  [Board.Lottery]: {
    raffle: 4,
    ask: 'cs.C2S_Red2ActivityDrawCard',
    renew: 'cs.C2S_Red2ActivityResetJackpot',
    startsWithDiamonds: true,
  },
  [Board.Gashapon]: { raffle: 5, ask: 'gmact.C2S_GashaponItems', daily: 10 },
};

export const machineIds = Object.keys(machines).map(Number) as Board[];

export interface Box {
  /** As the machine's requests name it. */
  id: number;
  ticket: number;
  /** Tickets for one draw. */
  cost: number;
  /** Draws of a day that cost nothing. */
  free: number;
  capsules: readonly Amount[];
  /** The great prizes lie behind so many others. */
  plain: number;
}

export function boxOf(machine: Board): Box {
  const { raffle } = machines[machine]!;
  const { ConsumeItem, ConsumeItemNum, FreeTimes } = ActivityEquipmentConfig.Get(raffle)!;
  const { ID, ItemGroup } = RandomRewardConfig.rows().find(({ RaffleID }) => RaffleID === raffle)!;
  const { Items, Cnts, RandomItems, RandomCnts } = ItemGroupConfig.Get(Number(ItemGroup))!;
  return {
    id: ID,
    ticket: ConsumeItem,
    cost: ConsumeItemNum[0]!,
    free: FreeTimes,
    capsules: [...sideBySide(Items, Cnts), ...sideBySide(RandomItems, RandomCnts)],
    plain: Items.length,
  };
}

/** Draws at once. */
export const MOST_DRAWS = 10;

/** Draws that are paid with diamonds, until the player renews the box. */
export const diamondDraws = (machine: Board): number =>
  machines[machine]!.startsWithDiamonds ? settingOf('LimitTimeLotteryDiamond') : 0;

/** What so many draws cost after `paid` draws were paid with diamonds. */
export function drawPrice(machine: Board, count: number, paid: number): Amount {
  const { ticket, cost } = boxOf(machine);
  const most = diamondDraws(machine);
  // Several at once must not go beyond the limit
  const isPaid = count > 1 ? paid <= most - MOST_DRAWS : paid < most;
  if (!isPaid) return [ticket, cost * count];
  const [item = ticket, price = cost] = SystemConfig.Get('LimitTimeLotteryOneDiamond') ?? [];
  return [item, price * count];
}
