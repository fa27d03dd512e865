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
 * A player's head in its frame, with the level. As a part of a view (`{ head: RoleHead }`) it is already bound to its
 * node: call `Show`.
 */
export class RoleHead {
  trans: Node | null = null;
  private ui: Bound<typeof PARTS> | null = null;

  constructor(private readonly parent: Node | null = null) {}

  static make(node: Node): RoleHead {
    return new RoleHead(node);
  }

  /** Shows a player and resets everything from the previous one. */
  Show(headId?: number, frameId?: number, level?: number | null, click?: () => void): void {
    // A frame without a row in the tables would leave the previous one.
    if (this.ui) this.ui.IconFrame.picture = null;
    this.BindTrans(this.parent!, headId, frameId, level, click);
    this.ui!.root.interactable = click !== undefined;
  }

  /** Without `click`, the previous callback stays. */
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

  /** 0 is the default head and the default frame. */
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

  Clear(): void {
    this.trans?.destroy();
    this.trans = this.ui = null;
  }

  // Not called in this client

  SetLocalScale(x: number, y: number): void {
    this.trans?.setScale(x, y);
  }
}

function newHead(parent: Node): Node {
  const node = ResLoadBase.getNode(NAME)!;
  parent.addChild(node);
  return node;
}
