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

/** Small signs for what is special about the enemies of a battle; a tap on one tells it in words. */
export class RuleIcons {
  private readonly ui: Bound<typeof PARTS>;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.hide();
    // Any touch puts the words away, also one that something else takes.
    view.on('capture-touch-start', this.hide, this);
  }

  remove(): void {
    this.ui.specialModeInfoNode.destroy();
  }

  /** In the middle, side by side. */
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
