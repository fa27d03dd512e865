import { FunctionType as Here } from '../../../src/card-game/tables/enums/functions.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { chipOf, coreOf, item } from './ids.ts';

/** A function that leads to an item, and what it is told: a stage and its difficulty, or a shop. */
type Way = readonly [kind: number, first: number, second: number];

const STAGE = 1;
/** A longer list helps nobody. */
const MOST_STAGES = 4;

/** Tickets that lie beside the machine which takes them. */
const sold = [
  [item.lotteryTicket, Here.Lottery],
  [item.redEquipTicket, Here.RedEquipAct],
  [item.petTicket, Here.PetAct],
  [item.cloneTicket, Here.CloneAct],
] as const;

/** Tells of each item where it comes from: the stages that drop it, the shops that sell it, the draws. */
export function withWays(rows: CardRows): CardRows {
  const ways = new Map<number, Way[]>();
  const note = (id: number, way: Way) => ways.set(id, [...(ways.get(id) ?? []), way]);

  const groups = new Map((rows.ItemGroupConfig ?? []).map((group) => [group.ID, group]));
  for (const { ID, Difficulty, DropGroup } of rows.StageConfig ?? []) {
    const { Items = [], RandomItems = [] } = groups.get(DropGroup) ?? {};
    for (const id of [...Items, ...RandomItems]) {
      if (id !== item.coin && (ways.get(id)?.length ?? 0) < MOST_STAGES) note(id, [STAGE, ID!, Difficulty!]);
    }
  }
  for (const [ticket, event] of sold) note(ticket, [event, 0, 0]);
  // Each stage has one
  note(item.clover, [STAGE, rows.StageConfig?.[0]?.ID ?? 0, 1]);
  for (const { LibName, ItemID } of rows.ShopItemConfig ?? [])
    note(ItemID!, [FunctionType.Shop, LibName!, 0]);
  for (const { ItemID } of rows.LotteryConfig ?? []) {
    for (const id of [ItemID!, chipOf(ItemID!)]) note(id, [Here.Gacha, 0, 0]);
    note(coreOf(ItemID!), [Here.DrawCore, 0, 0]);
  }

  const ItemConfig = rows.ItemConfig?.map((row) => {
    const found = ways.get(row.ID!);
    if (!found) return row;
    const column = (i: 0 | 1 | 2) => found.map((way) => way[i]);
    return { ...row, GetWayTypes: column(0), GetWayParam1s: column(1), GetWayParam2s: column(2) };
  });
  return { ...rows, ItemConfig };
}
