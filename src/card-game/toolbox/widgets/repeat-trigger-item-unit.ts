import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { RichText } from '../../../engine/text/rich-text.ts';
import { getOrAdd } from '../../../ui/nodes/get-or-add.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';
import { ImageChange } from '../../../ui/widgets/image-change.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { itemPath, put, shadeOf } from './pictures.ts';
import { RepeatTriggerButton } from './repeat-trigger-button.ts';

/** Goods that are used up, one after the other, while their cell is held. */
export class RepeatTriggerItemUnit extends madeOf({
  Block: ImageChange,
  Icon: Sprite,
  RBNum: Node,
  RBText: at('RBNum/text', Label),
  BNum: RichText,
}) {
  private readonly button = getOrAdd(this.node, RepeatTriggerButton);

  /** `step` takes one; `stop` hears when the finger goes, before `up` does. */
  Hold(step: () => void, stop?: () => void, up?: () => void): void {
    const [action, stopAction = null, upAction = null] = [step, stop, up];
    Object.assign(this.button, { delay: 0.3, startFastTime: 2, action, stopAction, upAction });
  }

  /** An item's icon on the tile of its rarity. */
  SetIcon(itemId: number): void {
    put(this.ui.Icon, itemPath(itemId));
    this.SetBGBlock(ItemConfig.Get(itemId)?.Rare ?? 1);
  }

  SetBGBlock(rarity: number): void {
    this.ui.Block.ShowImage(shadeOf(rarity));
  }

  /** In the corner; none for an empty text. */
  SetRBNum(text: string | number): void {
    this.ui.RBNum.active = text !== '';
    this.ui.RBText.text = String(text);
  }

  /** Below. */
  SetBNum(text: string): void {
    this.ui.BNum.text = text;
  }

  /** As if the finger had gone: there is none left, or enough of it. */
  PointerUp(): void {
    this.button.OnPointUp();
  }

  // Not called in this client

  Stop(): void {
    this.button.Stop();
  }
}
