import { FunctionType as LiveFunction } from '../../../core/enums/function-type.ts';
import { type ItemSource, isStage, sourcesOf, stageOf, stagesFor } from '../../rules/item-sources.ts';
import { ALL_STARS } from '../../rules/report.ts';
import { ConditionType } from '../../tables/enums/conditions.ts';
import { ShopConfig } from '../../tables/shops.ts';
import { FunctionOpenConfig } from '../../tables/stages.ts';
import { APP, GetFunctionConditionWord, GetPVESweepInfo, Sweep, word } from '../../toolbox/index.ts';

/** Sources of this type are counters of this game's shop: the live one sells nothing for cards. */
const isShop = ({ type }: ItemSource) => type === LiveFunction.Shop;

export function isOpen(source: ItemSource): boolean {
  const { ConditionHelper } = APP.Helper;
  if (isStage(source))
    return ConditionHelper.IsConditionEnough(ConditionType.StageOpen, source.first, source.second);
  return isShop(source) || ConditionHelper.IsFunctionOpen(source.type, true);
}

/** What the player must do before he can use a source. */
export function whyClosed(source: ItemSource): string {
  const { type, first, second } = source;
  const content = isStage(source)
    ? APP.Helper.ConditionHelper.GetConditionContent(ConditionType.StageOpen, first, second)
    : GetFunctionConditionWord(type);
  return content ? content + word('open') : word('not_open_yet');
}

/** The most sources of each kind that are listed. */
const MAX_SOURCES = 4;

/** Sources of an item: first other modes and shops, then stages. Open ones come first in each group. */
export function listedSources(item: number): ItemSource[] {
  const stages = stagesFor(item);
  const toCome = stages.filter((source) => !isOpen(source)).sort((a, b) => stageOrder(a) - stageOrder(b));
  const others = sourcesOf(item).filter((source) => !isStage(source));
  return [
    ...[...others.filter(isOpen), ...others.filter((source) => !isOpen(source))].slice(0, MAX_SOURCES),
    ...[...stages.filter(isOpen), ...toCome].slice(0, MAX_SOURCES),
  ];
}

/** Sorts stages in the order in which players reach them. */
const stageOrder = ({ first, second }: ItemSource) => second * 10_000 + first;

export function sourceText(source: ItemSource): string {
  if (isShop(source)) return word('way_shop', ShopConfig.Get(source.first)?.name ?? '');
  const stage = stageOf(source);
  if (!stage) return FunctionOpenConfig.Get(source.type)?.name ?? '';
  const name = APP.Helper.ConditionHelper.GetStageShowName(source.first, source.second);
  const times = isWon(source) ? `　${word('sweeps_left', sweepsOf(source), stage.MaxTimes)}` : '';
  return `${name}　${stage.name}${times}`;
}

// --- Stages that can be swept: won again without a fight

const recordOf = ({ first, second }: ItemSource) => APP.DATA.Dungeons.GetStageInfo(first, second);

/** Won with all stars. */
export const isWon = (source: ItemSource): boolean => isStage(source) && recordOf(source)?.star === ALL_STARS;

/** How often it can be swept now, with the attempts and the stamina that are left. */
function sweepsOf(source: ItemSource): number {
  const { state, times } = GetPVESweepInfo(stageOf(source)!, recordOf(source));
  return state === Sweep.Ready ? times : 0;
}

export const canSweep = (source: ItemSource): boolean => isWon(source) && (recordOf(source)?.cnt ?? 0) > 0;

/** The sources to recommend: the first stage that can be swept, and the first with stars to win. */
export function recommended(sources: readonly ItemSource[]): ItemSource[] {
  const stages = sources.filter((source) => isStage(source) && isOpen(source));
  return [stages.find(isWon), stages.find((source) => !isWon(source))].filter(
    (source) => source !== undefined,
  );
}

export function openSource(source: ItemSource): void {
  if (isStage(source)) {
    // Selects the stage on the map
    APP.DATA.Dungeons.SelectedStageID = source.first;
    APP.BIZ.Active('BIZDungeon', source.second);
  } else if (isShop(source)) APP.BIZ.Active('BIZCardShop', source.first);
  else APP.Helper.ConditionHelper.Goto(source.type);
}
