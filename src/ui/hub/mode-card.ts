import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import type { FunctionType } from '../../core/enums/function-type.ts';
import { Button } from '../../engine/controls/button.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { toast } from '../../net/feedback.ts';
import { onClick } from '../nodes/clicks.ts';
import { ShowUIFunctionDesc } from '../toolbox/navigation.ts';
import { textOf } from '../toolbox/texts.ts';
import { at, madeOf } from '../view/parts.ts';
import { GoodsList } from '../widgets/goods-list.ts';

const OPENS_AT = 10743; // {0}级开启
const STAGE = 10089; // 第%s关
const NOT_AVAILABLE = 10748; // 暂未开放

/** A way to fight, such as the arena or the world boss. Without `enter`, it is announced as not yet available. */
export interface Mode {
  type: FunctionType;
  /** The player's progress in the mode. */
  stage?(): string;
  /** Lights the red point. Only called while the mode is open. */
  isReady?(): boolean;
  /** Opens the mode's ranking. */
  showRanking?(): void;
  /** Today's remaining challenges, and how to buy more: `done` refreshes the card. */
  challenges?(): { text: string; canBuy: boolean; buy(done: () => void): void } | null;
  enter?(refresh: () => void): void;
}

/** The card of a mode in a hub: rewards, progress, remaining challenges and the button that enters it. */
export class ModeCard extends madeOf({
  lock: at('lock', Node),
  unlockLevel: Label,
  stage: Node,
  progress: at('stage/text', Label),
  challengeTime: Label,
  btnAdd: Button,
  plus: at('btnAdd', Sprite),
  productionTip: Label,
  productions: at('productions/layout', GoodsList),
  btnTip: Node,
  btnChallenge: Node,
  red: at('btnChallenge/red', Node),
}) {
  Show(mode: Mode): void {
    const { ui } = this;
    const { type } = mode;
    const { ConditionHelper } = APP.Helper;
    const row = ResTablesConfig.Ins.getTableFunOpen()[type]!;
    const isReached = APP.DATA.Role.level >= row.openLv;
    ui.btnChallenge.active = isReached;
    ui.lock.active = !isReached;
    ui.unlockLevel.text = textOf(OPENS_AT, row.openLv);
    ui.productionTip.text = textOf(row.desc);
    ui.productions.Show(row.production.map(goodsOf));
    ui.progress.text = mode.stage?.() ?? textOf(STAGE, 1);
    const isOpen = ConditionHelper.IsFunctionOpenNew(type, true);
    ui.red.active = isOpen && (mode.isReady?.() ?? false);
    const challenges = mode.challenges?.();
    ui.challengeTime.node.active = Boolean(challenges) && isReached;
    ui.challengeTime.text = challenges?.text ?? '';
    ui.btnAdd.node.active = Boolean(challenges) && isOpen;

    const refresh = () => this.Show(mode);
    const enter = mode.enter ?? showNotAvailable;
    const press = (act: () => void) => ConditionHelper.IsFunctionOpenNew(type) && act();
    onClick(ui.btnTip, () => ShowUIFunctionDesc(type));
    onClick(ui.btnAdd, () => challenges?.buy(refresh));
    ui.btnAdd.interactable = challenges?.canBuy ?? false;
    ui.plus.isGrey = !ui.btnAdd.interactable;
    onClick(ui.stage, () => (mode.showRanking ? mode.showRanking() : press(showNotAvailable)));
    onClick(ui.btnChallenge, () => press(() => enter(refresh)));
  }
}

const showNotAvailable = () => toast(NOT_AVAILABLE, 1);

/** Parses "15_3017006": a type and an item id. */
function goodsOf(entry: string): [type: number, itemId: number, count: number] {
  const [type = 0, itemId = 0] = entry.split('_').map(Number);
  return [type, itemId, 0];
}
