// What screens are made with, by one import. The pieces themselves import each other, never this.

export { ResTablesConfig } from '../config/ResTablesConfig.ts';
export { APP } from '../core/app.ts';
export { FunctionType } from '../core/enums/function-type.ts';
export { ItemIDEnum } from '../core/enums/item-id.ts';
export { EventManager } from '../core/events/event-manager.ts';
export { EventType } from '../core/events/event-type.ts';
export { resourceManager } from '../core/resources/resource-manager.ts';

export { tween } from '../engine/clock/tween.ts';
export { Button } from '../engine/controls/button.ts';
export { EditBox } from '../engine/controls/edit-box.ts';
export { List } from '../engine/controls/list.ts';
export { ProgressBar } from '../engine/controls/progress-bar.ts';
export { ScrollView } from '../engine/controls/scroll-view.ts';
export { Slider } from '../engine/controls/slider.ts';
export { Toggle } from '../engine/controls/toggle.ts';
export { Sprite } from '../engine/look/sprite.ts';
export { Node } from '../engine/node/node.ts';
export { Label } from '../engine/text/label.ts';
export { RichText } from '../engine/text/rich-text.ts';

export { toast } from '../net/feedback.ts';
export * from '../net/messages.ts';

export { registerController } from './controller/registry.ts';
export { withTabs } from './hub/hub.ts';
export { onClick } from './nodes/clicks.ts';
export { fillCellsLoopScroll } from './nodes/fill-cells.ts';
export { onHold } from './nodes/hold.ts';
export { ShowUIRewards } from './rewards/show-ui-rewards.ts';
export * from './toolbox/attributes.ts';
export * from './toolbox/counts.ts';
export * from './toolbox/figures.ts';
export * from './toolbox/how-to-play.ts';
export * from './toolbox/icons.ts';
export * from './toolbox/names.ts';
export * from './toolbox/navigation.ts';
export * from './toolbox/quality.ts';
export * from './toolbox/texts.ts';
export * from './toolbox/tones.ts';
export * from './toolbox/view-chores.ts';
export { at, type Bound, bindParts, type Parts, type Report } from './view/parts.ts';
export { cell, type Row, rows } from './view/rows.ts';
export { withView } from './view/screen.ts';
export { BagUnit } from './widgets/bag-unit.ts';
export { BoostRow } from './widgets/boost-row.ts';
export { CostList } from './widgets/cost-list.ts';
export { CostUnit } from './widgets/cost-unit.ts';
export { ImageChange } from './widgets/image-change.ts';
export { ItemUnit } from './widgets/item-unit.ts';
export { RoleHead } from './widgets/role-head.ts';
export { SkinCell } from './widgets/skin-cell.ts';
export { StarRow } from './widgets/star-row.ts';
export { StateButton } from './widgets/state-button.ts';
export { TapGroup } from './widgets/tap-group.ts';
export { TextChange } from './widgets/text-change.ts';
export { UIAssets } from './widgets/ui-assets.ts';
