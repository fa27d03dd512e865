import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';

const DISTANCE = 80;

const PARTS = {
  specialModeInfoNode: Node,
  specialModeInfo: [Sprite],
  specialModeShowInfo: Node,
  specialModeShowInfoTxt: Label,
} as const;

/** Icons for the special rules of a battle. A tap on one shows its text. */
export class RuleIcons {
  private readonly ui: Bound<typeof PARTS>;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.hide();
    // Any touch hides the text, even if another node handles it.
    view.on('capture-touch-start', this.hide, this);
  }

  remove(): void {
    this.ui.specialModeInfoNode.destroy();
  }

  /** Shows the icons side by side in the middle. */
  show(icons: readonly number[], texts: readonly string[]): void {
    const { specialModeInfoNode, specialModeInfo } = this.ui;
    specialModeInfoNode.active = true;
    specialModeInfo.forEach((sprite, i) => {
      sprite.node.active = i < icons.length;
      if (i >= icons.length) return;
      sprite.node.x = DISTANCE * (i - (icons.length - 1) / 2);
      resourceManager.loadSprite$(`Textures/BuffIcon/${icons[i]}`, sprite);
      onClick(sprite, () => this.showSpecialModeInfo(texts[i]!));
    });
  }

  private showSpecialModeInfo(text: string): void {
    this.ui.specialModeShowInfoTxt.text = text;
    this.ui.specialModeShowInfo.active = true;
  }

  private hide(): void {
    this.ui.specialModeShowInfo.active = false;
  }
}
