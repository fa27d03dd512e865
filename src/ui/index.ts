// What screens are made with, by one import. Files in this folder import each other directly, never this.

// Tables: their rows, columns, attributes
export { canSweep } from '../config/arena-sweep.ts';
export * from '../config/attributes.ts';
export type { Equip } from '../config/equip.ts';
export { FREE, MONEY } from '../config/game-cells.ts';
export type { WashPrice } from '../config/gems.ts';
export { MAILBOX_SIZE } from '../config/limits.ts';
export { parameter } from '../config/parameter.ts';
export { Parameter } from '../config/parameter-ids.ts';
export { ResTablesConfig } from '../config/res-tables-config.ts';
export { groupBy } from '../config/table-index.ts';
export type { RowOf } from '../config/tables/index.ts';

// The running game, enumerations, events, resources, time
export { APP, type Controller, type PlayerData } from '../core/app.ts';
export { audioManager } from '../core/audio/audio-manager.ts';
export { BGMEnum } from '../core/audio/helper-audio.ts';
export { CONFIG, GAMETARGET } from '../core/config.ts';
export * from '../core/enums/default-looks.ts';
export { FunctionType } from '../core/enums/function-type.ts';
export * from '../core/enums/game.ts';
export { GuidePrefs } from '../core/enums/guide-prefs.ts';
export { ItemIDEnum } from '../core/enums/item-id.ts';
export { RenameType } from '../core/enums/rename-type.ts';
export * from '../core/enums/social.ts';
export { TaskGroup } from '../core/enums/task-group.ts';
export { TaskTarget } from '../core/enums/task-target.ts';
export { type EventCallback, EventManager } from '../core/events/event-manager.ts';
export { Event_Name_UI, EventType } from '../core/events/event-type.ts';
export { Platform } from '../core/platform/platform.ts';
export { ResLoadBase } from '../core/resources/res-load-base.ts';
export { resourceManager } from '../core/resources/resource-manager.ts';
export type { ScreenOf } from '../core/screens.ts';
export { StringUtils } from '../core/text/string-utils.ts';
export type { TimeWindow } from '../core/text/syntax.ts';
export { DAY, HOUR } from '../core/time/calendar.ts';
export { S2HMS } from '../core/time/durations.ts';
export { TimeUtil } from '../core/time/time-util.ts';
export { AnimationTools } from '../core/utils/animation-tools.ts';
export { MaskWordManager } from '../core/words/mask-word-manager.ts';

// Nodes and their components
export { clone } from '../engine/assets/instantiate.ts';
export { stopTweens, tween } from '../engine/clock/tween.ts';
export { Button } from '../engine/controls/button.ts';
export { EditBox } from '../engine/controls/edit-box.ts';
export { List } from '../engine/controls/list.ts';
export { ProgressBar } from '../engine/controls/progress-bar.ts';
export { ScrollView } from '../engine/controls/scroll-view.ts';
export { Slider } from '../engine/controls/slider.ts';
export { Toggle } from '../engine/controls/toggle.ts';
export { keys } from '../engine/input/keys.ts';
export { Layout } from '../engine/layout/layout.ts';
export { Widget } from '../engine/layout/widget.ts';
export { type Color, WHITE } from '../engine/look/color.ts';
export { Sprite } from '../engine/look/sprite.ts';
export { Animation } from '../engine/motion/animation.ts';
export { Skeleton } from '../engine/motion/skeleton.ts';
export type { Component } from '../engine/node/component.ts';
export { Node } from '../engine/node/node.ts';
export { registerComponent } from '../engine/node/registry.ts';
export { Label } from '../engine/text/label.ts';
export { plainText } from '../engine/text/markup.ts';
export { RichText, textPictures } from '../engine/text/rich-text.ts';

// Requests, toasts, dialogs
export { closeMainLayer, confirm, toast } from '../net/feedback.ts';
export { SDKHandle } from '../net/login/sdk-handle.ts';
export { serverVo3 } from '../net/login/server-record.ts';
export * from '../net/messages.ts';
export { GameSocket } from '../net/socket/game-socket.ts';

// Controllers, views and hubs
export { BIZBase } from './controller/biz-base.ts';
export { registerController } from './controller/registry.ts';
export { Hub, withTabs } from './hub/hub.ts';
export type { Mode } from './hub/mode-card.ts';
export { withModes } from './hub/mode-hub.ts';
export { type ChallengePrice, challengePrices, offerChallenge } from './hub/offer-challenge.ts';
export { loadCommonViews } from './loading/common-views.ts';
export { inTime } from './loading/in-time.ts';
// Taps, lists, countdowns
export { onClick } from './nodes/clicks.ts';
export { eachSecond } from './nodes/each-second.ts';
export { getOrAdd } from './nodes/get-or-add.ts';
export { onHold } from './nodes/hold.ts';
export { listen } from './nodes/listen.ts';
export { onTapOrSwipe } from './nodes/swipes.ts';
// Texts, names, pictures, figures, prices, navigation
export { loadTriumph, showQualityUp, showTriumph, type Triumph } from './rewards/biz-triumph.ts';
export { TryShowBoughtCard } from './rewards/bought-cards.ts';
export { loadGemChest } from './rewards/gem-chest.ts';
export { tryShowHeldAwards } from './rewards/held-awards.ts';
export { TryShowLevelUp } from './rewards/held-level-up.ts';
export { hop } from './rewards/hero-moves.ts';
export { loadPartnerEntrance } from './rewards/partner-entrance.ts';
export { rarestFirst } from './rewards/rarest-first.ts';
export { type Reward, ShowUIRewards, showAwards } from './rewards/show-ui-rewards.ts';
export { SUMMON_MESSAGE } from './rewards/summoned-partner.ts';
export { loadSuccessMessage } from './tips/success-message.ts';
export * from './toolbox/advertisement.ts';
export * from './toolbox/attributes.ts';
export * from './toolbox/cells.ts';
export * from './toolbox/counts.ts';
export * from './toolbox/figures.ts';
export * from './toolbox/how-to-play.ts';
export * from './toolbox/icons.ts';
export * from './toolbox/names.ts';
export * from './toolbox/navigation.ts';
export { GemPartIconPath } from './toolbox/paths.ts';
export { canPay } from './toolbox/paying.ts';
export { bindPlanTabs as choosePlan } from './toolbox/plans.ts';
export * from './toolbox/quality.ts';
export { shared } from './toolbox/shared.ts';
export * from './toolbox/staying.ts';
export * from './toolbox/texts.ts';
export * from './toolbox/tones.ts';
export * from './toolbox/view-chores.ts';
export { BaseComponent, withParts } from './view/base-component.ts';
export { copies } from './view/copies.ts';
export { at, type Bound, bindParts, madeOf, type PartMaker, type Parts, type Report } from './view/parts.ts';
export { cell, type Row, type Rows, rows } from './view/rows.ts';
export { Screen, withPopUp, withView } from './view/screen.ts';
export { UIViewBase } from './view/ui-view-base.ts';
export { View, type ViewOf, type ViewOptions } from './view/view.ts';

// Widgets that a view's parts name
export { ActivitySign } from './widgets/activity-sign.ts';
export { BagList } from './widgets/bag-list.ts';
export { type BagRecord, BagUnit } from './widgets/bag-unit.ts';
export { BoostRow } from './widgets/boost-row.ts';
export { CostList } from './widgets/cost-list.ts';
export { CostUnit } from './widgets/cost-unit.ts';
export { Dropdown } from './widgets/dropdown.ts';
export { FigurePlace } from './widgets/figure-place.ts';
export { type Goods, GoodsList, goodsOf } from './widgets/goods-list.ts';
export { ImageChange } from './widgets/image-change.ts';
export { ItemUnit } from './widgets/item-unit.ts';
export { gradeText } from './widgets/kind-marks.ts';
export { type PersonLook, PersonRow } from './widgets/person-row.ts';
export { PlaceAward } from './widgets/place-award.ts';
export { PriceChoice } from './widgets/price-choice.ts';
export { RankTypeDropdown } from './widgets/rank-type-dropdown.ts';
export { RoleHead } from './widgets/role-head.ts';
export { SkinCell } from './widgets/skin-cell.ts';
export { StarRow } from './widgets/star-row.ts';
export { StateButton } from './widgets/state-button.ts';
export { loadTallStage, showTallStage } from './widgets/tall-stage.ts';
export { TapGroup } from './widgets/tap-group.ts';
export { type Price, type TaskLook, TaskRow, type TaskState } from './widgets/task-row.ts';
export { TextChange } from './widgets/text-change.ts';
export { TopPlayer } from './widgets/top-player.ts';
export { UIAssets } from './widgets/ui-assets.ts';
export { UIRoleHead } from './widgets/ui-role-head.ts';
export { Villagers } from './widgets/villagers.ts';
