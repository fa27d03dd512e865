import { FunctionType as LiveFunction } from '../../../core/enums/function-type.ts';
import { type ItemSource, isStage, sourcesOf, stageOf, stagesFor } from '../../rules/item-sources.ts';
import { ALL_STARS } from '../../rules/report.ts';
import { ConditionType } from '../../tables/enums/conditions.ts';
import { ShopConfig } from '../../tables/shops.ts';
import { FunctionOpenConfig } from '../../tables/stages.ts';
import { APP, GetFunctionConditionWord, GetPVESweepInfo, Sweep, word } from '../../toolbox/index.ts';

/** Sources of this type are counters of this game's shop: the live one sells nothing for cards. */
const isShop = ({ type }: ItemSource) => type === LiveFunction.Shop;

export function isOpen(way: ItemSource): boolean {
  const { ConditionHelper } = APP.Helper;
  if (isStage(way)) return ConditionHelper.IsConditionEnough(ConditionType.StageOpen, way.first, way.second);
  return isShop(way) || ConditionHelper.IsFunctionOpen(way.type, true);
}

/** What the player must do before he can use a source. */
export function whyClosed(way: ItemSource): string {
  const { type, first, second } = way;
  const content = isStage(way)
    ? APP.Helper.ConditionHelper.GetConditionContent(ConditionType.StageOpen, first, second)
    : GetFunctionConditionWord(type);
  return content ? content + word('open') : word('not_open_yet');
}

/** The most sources of each kind that are listed. */
const MOST = 4;

/** Sources of an item: first other modes and shops, then stages. Open ones come first in each group. */
export function waysTo(item: number): ItemSource[] {
  const stages = stagesFor(item);
  const toCome = stages.filter((way) => !isOpen(way)).sort((a, b) => placeOf(a) - placeOf(b));
  const others = sourcesOf(item).filter((way) => !isStage(way));
  return [
    ...[...others.filter(isOpen), ...others.filter((way) => !isOpen(way))].slice(0, MOST),
    ...[...stages.filter(isOpen), ...toCome].slice(0, MOST),
  ];
}

/** Sorts stages in the order in which players reach them. */
const placeOf = ({ first, second }: ItemSource) => second * 10_000 + first;

export function wayText(way: ItemSource): string {
  if (isShop(way)) return word('way_shop', ShopConfig.Get(way.first)?.name ?? '');
  const stage = stageOf(way);
  if (!stage) return FunctionOpenConfig.Get(way.type)?.name ?? '';
  const name = APP.Helper.ConditionHelper.GetStageShowName(way.first, way.second);
  const times = isWon(way) ? `　${word('sweeps_left', sweepsOf(way), stage.MaxTimes)}` : '';
  return `${name}　${stage.name}${times}`;
}

// --- Stages that can be swept: won again without a fight

const recordOf = ({ first, second }: ItemSource) => APP.DATA.Dungeons.GetStageInfo(first, second);

/** Won with all stars. */
export const isWon = (way: ItemSource): boolean => isStage(way) && recordOf(way)?.star === ALL_STARS;

/** How often it can be swept now, with the attempts and the stamina that are left. */
function sweepsOf(way: ItemSource): number {
  const { state, times } = GetPVESweepInfo(stageOf(way)!, recordOf(way));
  return state === Sweep.Ready ? times : 0;
}

export const canSweep = (way: ItemSource): boolean => isWon(way) && (recordOf(way)?.cnt ?? 0) > 0;

/** The sources to recommend: the first stage that can be swept, and the first with stars to win. */
export function recommended(ways: readonly ItemSource[]): ItemSource[] {
  const stages = ways.filter((way) => isStage(way) && isOpen(way));
  return [stages.find(isWon), stages.find((way) => !isWon(way))].filter((way) => way !== undefined);
}

export function follow(way: ItemSource): void {
  if (isStage(way)) {
    // Selects the stage on the map
    APP.DATA.Dungeons.SelectedStageID = way.first;
    APP.BIZ.Active('BIZDungeon', way.second);
  } else if (isShop(way)) APP.BIZ.Active('BIZCardShop', way.first);
  else APP.Helper.ConditionHelper.Goto(way.type);
}
