// Widgets of the card game's screens. Their views lie in `content/card-game/views/kit`, under the same names.

export { AttrUnit, attributeIcon, CompareUnit } from './attr-unit.ts';
export { AttributeRow, PairRow } from './bonds.ts';
export { CardCell, type CardState, RoundFace } from './card-cell.ts';
export { CardFigure } from './card-figure.ts';
export { CountChoice } from './count-choice.ts';
export { Crew } from './crew.ts';
export { DragItem, DropItem, DropItemContainer } from './drag.ts';
export { EmojiItem } from './emoji-item.ts';
export { fitRows } from './fit-rows.ts';
export { type Goods, GoodsCell, GoodsRow } from './goods-cell.ts';
export { Guest, roomBelow } from './guest.ts';
export {
  faceOf,
  facePath,
  figureOf,
  itemPath,
  type Pictured,
  put,
  putPictured,
  rarityIndex,
  sleeperOf,
} from './pictures.ts';
export { PlayerPlate } from './player-plate.ts';
export { PowerMeter } from './power-meter.ts';
export { type Action, PriceButton, PriceTag, type Tone } from './price-button.ts';
export { Purse, TEAM_POWER } from './purse.ts';
export { RepeatTriggerButton } from './repeat-trigger-button.ts';
export { RepeatTriggerItemUnit } from './repeat-trigger-item-unit.ts';
export { Shine } from './shine.ts';
export { TeamChoice } from './team-choice.ts';
export { TeamRow } from './team-row.ts';
export { GoodsSign, Thing, type ThingContent } from './thing.ts';
export { type Point, Walker } from './walker.ts';
