/*
 * Adds look-ups to `ResTablesConfig` by copying them onto its prototype, while the module
 * augmentation at the end gives the class their types. The copy runs when this module is first
 * imported, so calling a getter before that fails although it compiles. The getters go through
 * `ResTablesConfig.Ins` at each call, and so read the tables of the latest load.
 */
import { configHost } from './host.ts';
import { ResTablesConfig } from './res-tables-config.ts';
import type { RowOf, TableName } from './tables/index.ts';

type Id = number | string;

const rows = <N extends TableName>(name: N) => ResTablesConfig.Ins.getTableByName(name);
const all = <N extends TableName>(name: N): RowOf<N>[] => Object.values(rows(name));

const getters = {
  getTableReward: () => rows('TableReward'),
  // The 0 is the result for a skill without rows, where `Math.max` of nothing would give
  // -Infinity.
  getSkillMaxLevel: (skillId: Id): number =>
    Math.max(0, ...(ResTablesConfig.Ins.skillLevels.value[skillId] ?? []).map(({ level }) => level)),
  getEquipQualityUpMap: () => ResTablesConfig.Ins.equipQualityUpMap.value,
  TableAttrDetailById: (id: Id) => rows('TableAttrDetail')[id],
  getTableActivitySevendDayActById: (id: Id) => rows('TableActivitySevendDayAct')[id],
  getTableTaskById: (id: Id) => rows('TableTask')[id],
  getTableShopPoolById: (id: Id) => rows('TableShopPool')[id],
  getTableVipCZOne: (id: Id) => rows('TableVipCZ')[id],
  getTableVipCZAll: () => rows('TableVipCZ'),
  getTableVipCZArrByActid: (activityId: number) =>
    all('TableVipCZ').filter((row) => row.actId === activityId),
  // If several rows share a `czId`, the one with the lowest id wins, since `Object.values` lists
  // integer keys in ascending order.
  getTableVipYKByCZId: (rechargeId: number) =>
    all('TableVipYK').find((row) => row.czId === rechargeId) ?? null,
  getTableVipYKById: (id: Id) => rows('TableVipYK')[id],

  getSysMusicFileById(id: Id): string {
    const row = rows('TableSysMusic')[id];
    if (!row) configHost.showText(10704, 2); // 没有该音乐配置
    return row?.file ?? '';
  },

  // The content has no tables of VIP levels: these three throw
  getTableVipInfo: () => ResTablesConfig.Ins.getTableByName('TableVipInfo'),
  getTableVipInfoById: (id: Id) => ResTablesConfig.Ins.getTableByName('TableVipInfo')[id],
  getTableVipGiftInfo: (giftId: number) =>
    Object.values(ResTablesConfig.Ins.getTableByName('TableVipGiftInfo')).find(
      (row) => row.giftId === giftId,
    ) ?? null,
};

Object.assign(ResTablesConfig.prototype, getters);

type Getters = typeof getters;

declare module './res-tables-config.ts' {
  interface ResTablesConfig extends Getters {}
}
