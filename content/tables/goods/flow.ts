import type { TableName } from '../../../src/config/tables/index.ts';
import { item } from '../ids.ts';
import { itemType } from '../items.ts';
import type { Rule, Tables } from '../seed.ts';

type Columns = Partial<Record<TableName, string[]>>;

const REWARD_COLUMNS: Columns = {
  TableReward: ['tid'],
  TableDrawCardAward: ['itemId'],
  TableShopPool: ['randItemId'],
  TableItem: ['decompose'],
  TableTask: ['award'],
  TableActivitySevendDayAct: ['award'],
  TableActivityFirstCZ: ['award1', 'award2', 'award3'],
  TableFanpai: ['passAward', 'progressAward'],
  TableFanpaiAwardPool: ['award'],
  TableZhuanPan: ['luckReward'],
  TableZhuanPanGaiLv: ['rewardId'],
  TableGangTuanGouGoods: ['goods'],
  TableArenaAfk: ['award'],
  TableArenaRankAward: ['award'],
  TableRankAward: ['award'],
};

/** Columns that contain prices. Stars of costumes are missing, as no screen leads to them. */
const PRICE_COLUMNS: Columns = {
  TableShopPool: ['buyId'],
  TableDrawCard: ['ncost'],
  TableEquipIntensify: ['intensify_consume'],
  TableEquipQualityUp: ['cost'],
  TableWeaponIntensify: ['intensify_consume'],
  TableWallIntensify: ['intensify_consume'],
  TableSkillUp: ['costs'],
  TablePartnerLevelUp: ['cost'],
  TableArcaneSkillUp: ['cost1'],
  TableWeaponSkinUp: ['cost1', 'cost2'],
  TableWallSkinUp: ['cost1', 'cost2'],
  TableCoreSkinUp: ['cost1', 'cost2'],
  TableGang: ['upUse'],
  // Prices of washing gems
  TablePara: ['value'],
};

/** Types of items whose only use is to be spent. Others are worn, opened or equipped. */
const SPENT = [itemType.material, itemType.currency, itemType.shard, itemType.guildExperience] as number[];
/** Types of items of which a player needs only one. */
const OWNED_ONCE = [itemType.costume, itemType.frame] as number[];

/** Items that can be received can also be spent, and items that are needed can be received. */
export const goodsFlow: Rule = (tables, at) => {
  const given = new Set(itemsIn(tables, REWARD_COLUMNS));
  const priced = new Set(itemsIn(tables, PRICE_COLUMNS));
  const shards = Object.values(tables.TablePet).map(({ spItemId }) => spItemId);
  // Battles cost energy, levels need experience, partners need their shards.
  const taken = new Set([...priced, item.energy, item.experience, ...shards]);
  for (const { id, type, effect_type } of Object.values(tables.TableItem)) {
    const column = at('TableItem', id, 'id');
    if (priced.has(id) && !given.has(id)) column.wrong("is needed somewhere, but can't be received");
    const isSpent = SPENT.includes(type) && effect_type.length === 0;
    if (isSpent && given.has(id) && !taken.has(id)) column.wrong('can be received, but not spent');
  }
};

/** Items of which a player needs only one are given in a single place, and only once. */
export const givenOnce: Rule = (tables, at) => {
  const given = itemsIn(tables, REWARD_COLUMNS);
  const isOnce = (id: number) => OWNED_ONCE.includes(tables.TableItem[id]!.type);
  for (const id of new Set(given.filter(isOnce))) {
    const sources = given.filter((other) => other === id).length;
    if (sources > 1)
      at('TableItem', id, 'id').wrong('is given in several places, though players need only one');
  }
  for (const { id, poolID, buyNum } of Object.values(tables.TablePvpShop)) {
    const ware = Object.values(tables.TableShopPool).find(({ poolId }) => poolId === poolID);
    if (ware && isOnce(ware.randItemId) && buyNum !== -1)
      at('TablePvpShop', id, 'buyNum').wrong('is sold repeatedly, though players need only one');
  }
};

/** Ids of all items in these columns, whatever the form of their cells. */
function itemsIn(tables: Tables, columns: Columns): number[] {
  const cells = Object.entries(columns).flatMap(([table, names]) =>
    Object.values(tables[table as TableName]).flatMap((row) =>
      names.map((name) => (row as unknown as Record<string, unknown>)[name]),
    ),
  );
  const numbers = String(cells).split(/[_;,]/).map(Number);
  return numbers.filter((number) => tables.TableItem[number]);
}
