import { FunctionType as LiveFunction } from '../../../core/enums/function-type.ts';
import { ConditionType } from '../../tables/enums/conditions.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { ShopConfig } from '../../tables/shops.ts';
import { FunctionOpenConfig, StageConfig } from '../../tables/stages.ts';
import {
  ALL_STARS,
  APP,
  GetFunctionConditionWord,
  GetPVESweepInfo,
  Sweep,
  word,
} from '../../toolbox/index.ts';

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

/** What has to be done before it opens. */
export function whyClosed(way: Way): string {
  const { type, first, second } = way;
  const content = isStage(way)
    ? APP.Helper.ConditionHelper.GetConditionContent(ConditionType.StageOpen, first, second)
    : GetFunctionConditionWord(type);
  return content ? content + word('open') : word('not_open_yet');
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
  const stage = stageOf(way);
  if (!stage) return FunctionOpenConfig.Get(way.type)?.name ?? '';
  const name = APP.Helper.ConditionHelper.GetStageShowName(way.first, way.second);
  const times = isWon(way) ? `　${word('sweeps_left', sweepsOf(way), stage.MaxTimes)}` : '';
  return `${name}　${stage.name}${times}`;
}

// --- Stages that were won: each drops it again without a fight

export const stageOf = (way: Way): StageConfig | undefined =>
  (isStage(way) && StageConfig.Get(way.first, way.second)) || undefined;

const recordOf = ({ first, second }: Way) => APP.DATA.Dungeons.GetStageInfo(first, second);

/** With all its stars. */
export const isWon = (way: Way): boolean => isStage(way) && recordOf(way)?.star === ALL_STARS;

/** As often as its attempts and the player's stamina allow. */
function sweepsOf(way: Way): number {
  const { state, times } = GetPVESweepInfo(stageOf(way)!, recordOf(way));
  return state === Sweep.Ready ? times : 0;
}

export const canSweep = (way: Way): boolean => isWon(way) && (recordOf(way)?.cnt ?? 0) > 0;

/** The best to go for: the first that can be swept, and the first that still has stars to win. */
export function recommended(ways: readonly Way[]): Way[] {
  const stages = ways.filter((way) => isStage(way) && isOpen(way));
  return [stages.find(isWon), stages.find((way) => !isWon(way))].filter((way) => way !== undefined);
}

export function follow(way: Way): void {
  if (isStage(way)) {
    // The map opens where its stage lies
    APP.DATA.Dungeons.SelectedStageID = way.first;
    APP.BIZ.Active('BIZDungeon', way.second);
  } else if (isShop(way)) APP.BIZ.Active('BIZCardShop', way.first);
  else APP.Helper.ConditionHelper.Goto(way.type, way.first, way.second);
}
