import { audioManager } from '../../core/audio/audio-manager.ts';
import type { DevelopType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { touches } from '../../engine/input/touches.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';
import { GetDevelopFeedbackTex$ } from '../toolbox/icons.ts';
import { GetItemName } from '../toolbox/names.ts';
import { textOf } from '../toolbox/texts.ts';
import { View, type ViewOf } from '../view/view.ts';

type Callback = (() => void) | null;

const NOT_ENOUGH_GOODS = 1000007; // 道具不足
const NOT_ENOUGH_OF = 10760; // {0}不足

const parts = {
  BG: Node,
  MSGContent: Label,
  RichTxt: RichText,
  MSGItemContent: Node,
  ItemIcon: Sprite,
  Itemname: Label,
  ItemCnt: Label,
  DevelopFeedback: Sprite,
};
type Toast = ViewOf<typeof parts>;

const view = new View({
  name: 'UITips',
  load: () => resourceManager.resPrefabCommon.loadUITips(),
  layer: 5,
  ui: parts,
});

/**
 * Toasts: short messages above everything else. Newer ones push older ones up, and all close together. The touch that
 * closes them still reaches what lies below. How long one shows is decided by the code that opens it (`seconds`).
 */
export class BIZTips extends BIZBase {
  tips: Toast[] = [];
  private stopWatching: (() => void) | null = null;
  /** Closes the toasts; set by the newest one. */
  timer = 0;
  /** The picture that praises an upgrade. */
  private feedbackUi: Toast | null = null;
  private feedbackTimer = 0;
  private isFeedbackLoading = false;

  /** `rich` 1 interprets the tags of rich text. */
  Show_AutoClose(text: string, seconds = 0.6, onClose?: Callback, rich?: number): void {
    const end = () => {
      this.Passive();
      onClose?.();
    };
    this.open(text, rich, () => {
      this.timer = TimeUtil.setTimeout(seconds, end);
      this.endWithTouch(end);
      EventManager.TriggerListener(EventType.OnBIZActive, this.Name);
    });
  }

  Show_AutoCloseById(
    id: number,
    seconds?: number,
    onClose?: Callback,
    rich?: number,
    args: unknown[] = [],
  ): void {
    this.Show_AutoClose(textOf(id, ...args), seconds, onClose, rich);
  }

  ShowItemNotEnough(itemId?: number | null, onClose?: Callback, seconds = 1): void {
    if (!itemId) this.Show_AutoCloseById(NOT_ENOUGH_GOODS, seconds, onClose);
    else this.Show_AutoCloseById(NOT_ENOUGH_OF, seconds, onClose, 0, [GetItemName(itemId)]);
  }

  /** Shows a picture that praises an upgrade, one for all simultaneous upgrades. A later call keeps it open longer. */
  async DevelopFeedback(kind: DevelopType, seconds = 1): Promise<void> {
    if (this.isFeedbackLoading) return;
    this.isFeedbackLoading = true;
    audioManager.playEffect('sound_develop');
    await view.options.load();
    this.isFeedbackLoading = false;
    this.feedbackUi ??= view.open();
    const { BG, DevelopFeedback } = this.feedbackUi;
    BG.active = false;
    GetDevelopFeedbackTex$(kind, DevelopFeedback);
    this.feedbackUi.Show();
    TimeUtil.cancelTimeout(this.feedbackTimer);
    this.feedbackTimer = TimeUtil.setTimeout(seconds, () => this.Passive());
  }

  override OnPassive(): void {
    TimeUtil.cancelTimeout(this.timer);
    TimeUtil.cancelTimeout(this.feedbackTimer);
    this.stopWatching?.();
    for (const toast of this.tips) toast.Close();
    this.tips = [];
    this.feedbackUi?.Close();
    this.feedbackUi = null;
  }

  async open(text: string, rich = 0, opened?: (toast: Toast) => void): Promise<void> {
    await view.options.load();
    // The previous toast stays open as long as this one.
    TimeUtil.cancelTimeout(this.timer);
    const toast = view.open();
    toast.MSGContent.node.active = !rich;
    toast.RichTxt.node.active = Boolean(rich);
    (rich ? toast.RichTxt : toast.MSGContent).text = text;
    this.endWithTouch(() => this.Passive());
    for (const older of this.tips) older.BG.y += toast.BG.height + 8;
    this.tips.push(toast);
    toast.Show();
    opened?.(toast);
  }

  private endWithTouch(end: () => void): void {
    this.stopWatching?.();
    this.stopWatching = touches.watch((event) => event === 'touch-start' && end());
  }

  // Not called in this client

  /** Stays until the player taps. */
  Show(text: string): void {
    this.open(text);
  }
}

registerController('BIZTips', BIZTips);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTips: BIZTips;
  }
}

declare module '../../core/app.ts' {
  interface Tips extends BIZTips {}
}
