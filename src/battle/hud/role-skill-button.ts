/*
 * Shows a portrait with a counter and opens a panel when it is tapped. The counter follows the
 * `MainBulletUp` event, while the panel is loaded on demand and put into the upper UI node. A flag
 * in `MyTS` marks the panel as opening or open, from the tap until `CloseRoleSkill` or a failed
 * load.
 */
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { resourceLoader } from '../../core/resources/resource-loader.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { showPortrait } from '../core/portrait.ts';
import { UIRoleSkill } from './ui-role-skill.ts';

const PARTS = { roleSkillLevIcon: Sprite, roleSkillLev: Label };

/** The character's portrait with the number of card picks. A tap shows its runes and pauses the battle. */
export class RoleSkillButton {
  private readonly ui: Bound<typeof PARTS>;
  private nodeUIRoleSkill: Node | null = null;
  /**
   * Tells a load that finishes after `classOver` to add no panel.
   */
  private isOver = false;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.ui.roleSkillLev.text = '';
    showPortrait(this.ui.roleSkillLevIcon);
    onClick(this.ui.roleSkillLevIcon, () => this.open());
    // The flag outlives this object, and a load cut short by `classOver` leaves it set. Without
    // the reset, `open` would then ignore taps in the next battle.
    MyTS.isOpeningRoleSkill = false;
    GameEvent.addEventListener(EventString.MainBulletUp, this.mainBulletUp, this);
    GameEvent.addEventListener(EventString.CloseRoleSkill, this.closeRoleSkill, this);
  }

  classOver(): void {
    this.isOver = true;
    GameEvent.removeListenersOf(this);
    this.nodeUIRoleSkill?.destroy();
  }

  private mainBulletUp(): void {
    this.ui.roleSkillLev.text = String(MyTS.mainBulletUpCounts);
  }

  private async open(): Promise<void> {
    if (MyTS.isOpeningRoleSkill) return;
    // Set before the await, so that a second tap during the load can't open a second panel.
    MyTS.isOpeningRoleSkill = true;
    const prefab = await resourceLoader.loadRes('battle/uiRoleSkill', 'prefab', null, Bundle_Name.UI);
    if (this.isOver) return;
    if (!prefab) {
      // Clears the flag, so the next tap tries the load again.
      this.closeRoleSkill();
      return;
    }
    this.nodeUIRoleSkill = instantiate(prefab);
    this.nodeUIRoleSkill.addComponent(UIRoleSkill);
    MyTS.uiUpestNode.addChild(this.nodeUIRoleSkill);
  }

  private closeRoleSkill(): void {
    MyTS.isOpeningRoleSkill = false;
  }
}
