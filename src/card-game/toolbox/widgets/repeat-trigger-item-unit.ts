import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { RichText } from '../../../engine/text/rich-text.ts';
import { getOrAdd } from '../../../ui/nodes/get-or-add.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';
import { ImageChange } from '../../../ui/widgets/image-change.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { itemPath, put, rarityIndex } from './pictures.ts';
import { RepeatTriggerButton } from './repeat-trigger-button.ts';

/** An item that is used up repeatedly while its cell is held. */
export class RepeatTriggerItemUnit extends madeOf({
  Block: ImageChange,
  Icon: Sprite,
  RBNum: Node,
  RBText: at('RBNum/text', Label),
  BNum: RichText,
}) {
  private readonly button = getOrAdd(this.node, RepeatTriggerButton);

  /** `step` uses one item. On release, `stop` is called before `up`. */
  Hold(step: () => void, stop?: () => void, up?: () => void): void {
    const [action, stopAction = null, upAction = null] = [step, stop, up];
    Object.assign(this.button, { delay: 0.3, startFastTime: 2, action, stopAction, upAction });
  }

  /** Shows an item's icon on the tile of its rarity. */
  SetIcon(itemId: number): void {
    put(this.ui.Icon, itemPath(itemId));
    this.SetBGBlock(ItemConfig.Get(itemId)?.Rare ?? 1);
  }

  SetBGBlock(rarity: number): void {
    this.ui.Block.ShowImage(rarityIndex(rarity));
  }

  /** Sets the text in the corner; an empty text hides it. */
  SetRBNum(text: string | number): void {
    this.ui.RBNum.active = text !== '';
    this.ui.RBText.text = String(text);
  }

  /** Sets the text below the icon. */
  SetBNum(text: string): void {
    this.ui.BNum.text = text;
  }

  /** Ends the repetition, when no item is left or no more are needed. */
  PointerUp(): void {
    this.button.OnPointUp();
  }

  // Not called in this client

  Stop(): void {
    this.button.Stop();
  }
}
