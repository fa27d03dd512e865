import { addGains } from './attributes.ts';
import { battleRewardGroups } from './battle-rewards.ts';
import { affordableLevels, decomposedInto, type Equip } from './equip.ts';
import { configHost, type LoadProgress } from './host.ts';
import { PetType } from './kinds.ts';
import { Parameter } from './parameter-ids.ts';
import { groupAscending, groupBy, TableIndex } from './table-index.ts';
import type { RowOf, Rows, TableName } from './tables/index.ts';

const CONFIG_BUNDLE = 'config';
const TABLE_FOLDER = 'table';
const GUILD_EXPERIENCE = 999994;

type Id = number | string;
type LooseRows = Record<Id, Record<string, unknown>>;
type Found<N extends TableName> = RowOf<N> | undefined;

/**
 * The content tables, with look-ups for the client. Rows and indexes aren't copied, and some callers write to them:
 * texts get their line breaks, goods their limits, activities their order.
 */
export class ResTablesConfig {
  private static _instance?: ResTablesConfig;

  static get Ins(): ResTablesConfig {
    ResTablesConfig._instance ??= new ResTablesConfig();
    return ResTablesConfig._instance;
  }

  private tables?: Map<string, Record<string, unknown>>;

  private readonly _teamIdActTaskObj = this.groups('TableActivitySevendDayAct', (row) => row.taskIds);
  private readonly _combineIdActTaskObj = this.groups('TableActivitySevendDayAct', (row) => row.combineIds);
  private readonly _wepons = this.index('TableWeaponIntensify', (rows) => rows.filter((row) => row.id < 200));
  private readonly _teamIdTaskObj = this.groups('TableTask', (row) => row.teamId);
  private readonly _tableActBt = this.groups('TableActivity', (row) => row.bigType);
  private readonly _partKeyEquip = this.groups('TableEquipIntensify', (row) => row.part - 1);
  private readonly _typeKeyStageInfo = this.index('battleInfoTable', (rows) => {
    const stages: Record<Id, Rows<'battleInfoTable'>> = {};
    for (const row of rows) {
      stages[row.battleType] ??= {};
      stages[row.battleType]![row.id] = row;
    }
    return stages;
  });
  private readonly _partnerQualityUpData = this.groups(
    'TablePartnerQualityUp',
    (row) => `${row.init_quality}_${row.quality}`,
  );
  private readonly itemTypeMap = this.groups('TableItem', (row) => row.type);
  readonly equipQualityUpMap = this.groups('TableEquipQualityUp', (row) => row.grade);
  private readonly rewardGroups = this.index('TableReward', (rows) => groupAscending(rows, (row) => row.aid));
  readonly skillLevels = this.index('TableSkillUp', (rows) => groupAscending(rows, (row) => row.skillId));

  /**
   * Loads all tables, or those of one folder. The old ones stay until all have arrived. A table may come in two files,
   * each with a part of its rows.
   */
  async load(progress?: LoadProgress, folder = TABLE_FOLDER): Promise<void> {
    const assets = await configHost.loadDir(CONFIG_BUNDLE, folder, progress);
    const tables = new Map<string, Record<string, unknown>>();
    for (const { name, json } of assets) {
      const known = tables.get(name);
      if (known) Object.assign(known[name] as LooseRows, (json as Record<string, LooseRows>)[name]);
      else tables.set(name, json as Record<string, unknown>);
    }
    ResTablesConfig.Ins.tables = tables;
  }

  getTableByName<N extends TableName>(name: N): Rows<N>;
  getTableByName(name: string): LooseRows;
  getTableByName(name: string): LooseRows {
    const rows = this.tables?.get(name)?.[name];
    if (!rows) throw new Error(`The table ${name} is not loaded`);
    return rows as LooseRows;
  }

  private index<N extends TableName, T>(name: N, build: (rows: RowOf<N>[]) => T): TableIndex<N, T> {
    return new TableIndex(() => this.getTableByName(name), build);
  }

  private groups<N extends TableName>(name: N, keyOf: (row: RowOf<N>) => Id) {
    return this.index(name, (rows) => groupBy(rows, keyOf));
  }

  private find<N extends TableName>(name: N, wanted: (row: RowOf<N>) => boolean): Found<N> {
    return Object.values(this.getTableByName(name)).find(wanted);
  }

  private filter<N extends TableName>(name: N, wanted: (row: RowOf<N>) => boolean): RowOf<N>[] {
    return Object.values(this.getTableByName(name)).filter(wanted);
  }

  /** A row that must exist; throws if it doesn't. */
  private need<N extends TableName>(name: N, id: Id): RowOf<N> {
    const row = this.getTableByName(name)[id];
    if (!row) throw new Error(`${name} has no row ${id}`);
    return row;
  }

  // Items and rewards

  getItemData(itemId: Id): Found<'TableItem'> {
    return this.getTableByName('TableItem')[itemId];
  }

  getItemQuality(itemId: Id): number {
    return this.need('TableItem', itemId).quality;
  }

  getItemsByType(type: number): RowOf<'TableItem'>[] {
    if (type < 1) return [];
    this.itemTypeMap.value[type] ??= [];
    return this.itemTypeMap.value[type]!;
  }

  getRewardById(rewardId: Id): RowOf<'TableReward'>[] {
    return [...(this.rewardGroups.value[rewardId] ?? [])];
  }

  // Parameters, texts and functions

  getTableParaById(id: Id): string {
    return this.need('TablePara', id).value;
  }

  getPrivilegeData(id: Id): string {
    return this.need('TablePrivilege', id).param;
  }

  getTableFunOpen(): Rows<'TableFunOpen'> {
    return this.getTableByName('TableFunOpen');
  }

  getFunctionOpenLevel(functionId: Id): number {
    return this.getTableFunOpen()[functionId]?.openLv ?? 0;
  }

  getTableNotifyById(id: Id): Found<'TableNotify'> {
    return this.getTableByName('TableNotify')[id];
  }

  getServerByRecId(code: Id): Found<'TableServerRet'> {
    return this.getTableByName('TableServerRet')[code];
  }

  getTableAllMaskWord(): string[] {
    return Object.values(this.getTableByName('TableMaskWord')).map((row) => row.text);
  }

  getTableAllMaskWord2(): string[] {
    return Object.values(this.getTableByName('TableMaskWord2')).map((row) => row.text);
  }

  // Activities and tasks

  getTableActivityByActId(activityId: Id): Found<'TableActivity'> {
    return this.getTableByName('TableActivity')[activityId];
  }

  getTableActivityByBigType(bigType: Id): RowOf<'TableActivity'>[] | undefined {
    return this._tableActBt.value[bigType];
  }

  getTableActivitySortByType(type: number): number | undefined {
    return this.find('TableActivity', (row) => row.type === type)?.sort;
  }

  getTableActivityActGiftById(id: Id): Found<'TableActivityActGift'> {
    return this.getTableByName('TableActivityActGift')[id];
  }

  getTableActivitySevendDayActByTeamIds(taskGroup: Id): RowOf<'TableActivitySevendDayAct'>[] {
    return this._teamIdActTaskObj.value[taskGroup] ?? [];
  }

  getActTapDataByCombineId(combination: Id): RowOf<'TableActivitySevendDayAct'>[] {
    return this._combineIdActTaskObj.value[combination] ?? [];
  }

  getTableFirstCZ(id: Id = 1): Found<'TableActivityFirstCZ'> {
    return this.getTableByName('TableActivityFirstCZ')[id];
  }

  getTableTaskByTarType(teamId: Id): RowOf<'TableTask'>[] {
    return this._teamIdTaskObj.value[teamId] ?? [];
  }

  getTableZhuanPan(): Rows<'TableZhuanPan'> {
    return this.getTableByName('TableZhuanPan');
  }

  // Shops and payments

  getTablePvpShop(shopType: number, slot: number): Found<'TablePvpShop'> {
    return this.find('TablePvpShop', (row) => row.shopType === shopType && row.wareFold === slot);
  }

  getTableTqShopObjById(id: Id): Found<'TableTqShop'> {
    return this.getTableByName('TableTqShop')[id];
  }

  getTableVipCZByCzId(id: Id): Found<'TableVipCZ'> {
    return this.getTableByName('TableVipCZ')[id];
  }

  // Guild

  getTableGangById(level: Id): Found<'TableGang'> {
    return this.getTableByName('TableGang')[level];
  }

  /** The guild experience that this level needs for the next one. Undefined at the top level. */
  getGuildLevelUpNeedExp(level: Id): number | undefined {
    const needs = this.need('TableGang', level).upUse.map((text) => text.split('_').map(Number));
    return needs.findLast(([, item]) => item === GUILD_EXPERIENCE)?.[2];
  }

  // Stages

  getStageInfosByType(battleType: Id): Rows<'battleInfoTable'> | undefined {
    return this._typeKeyStageInfo.value[battleType];
  }

  /** The rewards for giving up a battle after this many card picks. `passed`: levels of the abyss won before. */
  getStageRewardInWave(battleId: Id, picks: number, passed: readonly number[] = []): RowOf<'TableReward'>[] {
    const stages = this.getTableByName('battleInfoTable');
    const stage = stages[battleId];
    const groups = stage ? battleRewardGroups(stages, passed, stage, false, picks) : [];
    return groups.flatMap((group) => this.getRewardById(group));
  }

  // Weapon, core skills and partners

  /** Element k is the row of weapon level k + 1. */
  getTableWepons(): RowOf<'TableWeaponIntensify'>[] {
    return this._wepons.value;
  }

  /** Costs and attributes of a skill's next level. Null at the top. */
  getSkillUpData(skillId: Id, level: number): RowOf<'TableSkillUp'> | null {
    return this.skillLevels.value[skillId]?.find((row) => row.level === level + 1) ?? null;
  }

  getAllPartners(): RowOf<'TablePet'>[] {
    return this.filter('TablePet', (row) => row.type === PetType.partner);
  }

  getPartnerQualityUpData(
    initialQuality: number,
    quality: number,
    level: number,
  ): RowOf<'TablePartnerQualityUp'> | null {
    const steps = this._partnerQualityUpData.value[`${initialQuality}_${quality}`];
    return steps?.find((row) => row.level === level) ?? null;
  }

  // Equipment, whose parts are 0 to 5 here and 1 to 6 in the tables

  getEquipPart(equipId: Id): number | null {
    return this.getTableByName('TableEquip')[equipId]?.part ?? null;
  }

  private equipSteps(equip: Equip): RowOf<'TableEquipQualityUp'>[] {
    const { grade } = this.need('TableEquip', equip.id);
    const steps = this.equipQualityUpMap.value[grade];
    if (!steps) throw new Error(`TableEquipQualityUp has no grade ${grade}`);
    return steps;
  }

  private equipStep(equip: Equip, quality: number, level: number): Found<'TableEquipQualityUp'> {
    return this.equipSteps(equip).findLast((step) => step.quality === quality && step.level === level);
  }

  getEquipInitAttr(equip: Equip): RowOf<'TableEquipQualityUp'>['base_attr'] | null {
    return this.equipStep(equip, this.getItemQuality(equip.id), 0)?.base_attr ?? null;
  }

  getEquipBaseAttr(equip: Equip): RowOf<'TableEquipQualityUp'>['base_attr'] {
    return this.equipStep(equip, equip.quality, equip.level)?.base_attr ?? [];
  }

  /** [attribute id, the equipment's value, the step's value] of each extra attribute that the equipment has. */
  getEquipExtraAttr(equip: Equip): [id: number, value: number, step: number][] {
    const { attrs } = equip;
    if (!attrs || Object.keys(attrs).length === 0) return [];
    const extra = this.equipStep(equip, equip.quality, equip.level)?.extra_attr ?? [];
    return extra.flatMap(([id, value]) => (attrs[id] === undefined ? [] : [[id, attrs[id], value]]));
  }

  /** The equipment's current step and the next one, which is null at the top. */
  getEquipQualityUpData(
    equip: Equip | null | undefined,
  ): [current: RowOf<'TableEquipQualityUp'>, next: RowOf<'TableEquipQualityUp'> | null] | null {
    if (!equip) return null;
    const row = this.getTableByName('TableEquip')[equip.id];
    if (!row) {
      console.error(`没有找到装备: ${equip.id}`);
      return null;
    }
    const steps = this.equipQualityUpMap.value[row.grade] ?? [];
    const at = steps.findIndex((step) => step.quality === equip.quality && step.level === equip.level);
    return at < 0 ? null : [steps[at]!, steps[at + 1] ?? null];
  }

  /** The items that decomposing the equipment returns, by id. */
  getEquipDecomposeGet(equip: Equip | null | undefined): Record<number, number> | null {
    if (!equip) return null;
    // The order of these calculations matters: 0.7 isn't exact, so that 0.7 of 90 gives 62.
    const share = Number.parseInt(this.getTableParaById(Parameter.DecomposingShare), 10) / 1000;
    return decomposedInto(equip, this.need('TableItem', equip.id), this.equipSteps(equip), share);
  }

  /** The next strengthening level of a part. Null at its top level. */
  getEquipNextStrenData(
    part: number,
    level = configHost.equipStren(part) ?? 0,
  ): RowOf<'TableEquipIntensify'> | null {
    const levels = this._partKeyEquip.value[part];
    if (!levels) throw new Error(`No equipment part ${part}`);
    return levels.find((row) => row.intensify_level === level + 1) ?? null;
  }

  /** How many more strengthening levels the bag pays for, by part. */
  getEquipCanStrenghLevel(): Record<number, number> {
    return affordableLevels(
      (part) => this._partKeyEquip.value[part] ?? [],
      (part) => configHost.equipStren(part) ?? 0,
      configHost.itemCount,
    );
  }

  /** Adds up the attributes that strengthening has given each part, under "kind_attribute". */
  getEquipAddAttr(levels: Record<number, number>, sums: Record<number, Record<string, number>>): void {
    for (const row of Object.values(this.getTableByName('TableEquipIntensify'))) {
      const part = row.part - 1;
      if (levels[part]! >= row.intensify_level) addGains(sums[part]!, row.add_attrs);
    }
  }
}
