import { FunctionType as LiveFunction } from '../../../core/enums/function-type.ts';
import { ConditionType } from '../../tables/enums/conditions.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { ShopConfig } from '../../tables/shops.ts';
import { FunctionOpenConfig, StageConfig } from '../../tables/stages.ts';
import { APP, word } from '../../toolbox/index.ts';

/** A function that leads to an item, and what it is told. */
export interface Way {
  type: number;
  first: number;
  second: number;
}

/** Here the parameters are a stage and its difficulty. */
const STAGE = 1;

const isStage = ({ type }: Way) => type === STAGE;
/** A counter of this game's shop: the live one has nothing for cards. */
const isShop = ({ type }: Way) => type === LiveFunction.Shop;

export function isOpen(way: Way): boolean {
  const { ConditionHelper } = APP.Helper;
  if (isStage(way)) return ConditionHelper.IsConditionEnough(ConditionType.StageOpen, way.first, way.second);
  return isShop(way) || ConditionHelper.IsFunctionOpen(way.type, true);
}

/** First what isn't fought for, then open stages from the last on, then those to come. */
export function waysTo(item: number): Way[] {
  const { GetWayTypes = [], GetWayParam1s = [], GetWayParam2s = [] } = ItemConfig.Get(item) ?? {};
  const all = GetWayTypes.flatMap((type, i) =>
    type ? [{ type, first: GetWayParam1s[i] ?? 0, second: GetWayParam2s[i] ?? 0 }] : [],
  );
  const stages = all.filter(isStage);
  return [
    ...all.filter((way) => !isStage(way)),
    ...stages.filter(isOpen).reverse(),
    ...stages.filter((way) => !isOpen(way)),
  ];
}

export function wayText(way: Way): string {
  if (isShop(way)) return word('way_shop', ShopConfig.Get(way.first)?.name ?? '');
  if (!isStage(way)) return FunctionOpenConfig.Get(way.type)?.name ?? '';
  const name = APP.Helper.ConditionHelper.GetStageShowName(way.first, way.second);
  return `${name}　${StageConfig.Get(way.first, way.second)?.name ?? ''}`;
}

export function follow(way: Way): void {
  if (isStage(way)) {
    // The map opens where its stage lies
    APP.DATA.Dungeons.SelectedStageID = way.first;
    APP.BIZ.Active('BIZDungeon', way.second);
  } else if (isShop(way)) APP.BIZ.Active('BIZCardShop', way.first);
  else APP.Helper.ConditionHelper.Goto(way.type, way.first, way.second);
}

/** Where it can be won again. */
export const wonStages = (item: number): StageConfig[] =>
  waysTo(item)
    .filter((way) => isStage(way) && APP.DATA.Dungeons.IsStageClear(way.first, way.second))
    .flatMap((way) => StageConfig.Get(way.first, way.second) ?? []);
