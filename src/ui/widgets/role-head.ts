import { CharacterBaseId, DEFAULT_FRAME } from '../../core/enums/default-looks.ts';
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import { Button } from '../../engine/controls/button.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetEnemyHeadIcon, GetFrameIcon } from '../toolbox/icons.ts';
import { at, type Bound, bindParts } from '../view/parts.ts';

const NAME = 'UIRoleHead';
const PARTS = { root: at('', Button), IconHead: Sprite, IconFrame: Sprite, level: Label, red: Node };

/**
 * A player's face in its frame, with the level. As a part of a view (`{ head: RoleHead }`) it is in its node already and
 * only needs a `Show`.
 */
export class RoleHead {
  trans: Node | null = null;
  private ui: Bound<typeof PARTS> | null = null;

  constructor(private readonly parent: Node | null = null) {}

  static make(node: Node): RoleHead {
    return new RoleHead(node);
  }

  /** This player alone: nothing stays of the one before. */
  Show(headId?: number, frameId?: number, level?: number | null, click?: () => void): void {
    // No table may know the frame: then it would leave the old one.
    if (this.ui) this.ui.IconFrame.picture = null;
    this.BindTrans(this.parent!, headId, frameId, level, click);
    this.ui!.root.interactable = click !== undefined;
  }

  /** Without a click the earlier one stays. */
  BindTrans(
    parent: Node,
    headId?: number,
    frameId?: number,
    level?: number | null,
    click?: (() => void) | null,
  ): void {
    const node = parent.getChild(NAME) ?? newHead(parent);
    if (node !== this.trans) {
      this.trans = node;
      this.ui = bindParts(node, PARTS);
    }
    if (click) onClick(node, click);
    this.RefreshRoleHead(headId, frameId, level);
  }

  /** 0 stands for the character's own face and the frame that everybody has. */
  RefreshRoleHead(headId?: number, frameId?: number, level?: number | null): void {
    this.RefreshHead(headId || CharacterBaseId, frameId || DEFAULT_FRAME);
    if (this.ui && level != null) this.ui.level.text = String(level);
  }

  RefreshHead(headId: number, frameId: number): void {
    if (!this.ui) return;
    GetEnemyHeadIcon(headId, this.ui.IconHead);
    GetFrameIcon(frameId, this.ui.IconFrame);
  }

  SetRed(isShown: boolean): void {
    if (this.ui) this.ui.red.active = isShown;
  }

  SetLocalScale(x: number, y: number): void {
    this.trans?.setScale(x, y);
  }

  Clear(): void {
    this.trans?.destroy();
    this.trans = this.ui = null;
  }
}

function newHead(parent: Node): Node {
  const node = ResLoadBase.getNode(NAME)!;
  parent.addChild(node);
  return node;
}
