/*
 * Fills a panel with one row for each weapon level that opens a slot, and removes it on confirm.
 * The texts and states are set once at the start, from the config tables, the player's data and
 * the battle's upgrade count. A row is either locked, open but still masked, or in effect.
 */
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { GetAttrName } from '../../ui/toolbox/attributes.ts';
import { BaseComponent, withParts } from '../../ui/view/base-component.ts';
import { type Row, rows } from '../../ui/view/rows.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';

const SLOT = { level: Label, desc: Label, mask: Node, lock: Node, unlockDesc: Label };

/**
 * The character's runes. Each takes effect after as many card picks as the number of its slot. Weapon levels that
 * open the slots: `content/tables/growth/weapon.ts`.
 */
export class UIRoleSkill extends withParts(BaseComponent, {
  title: Label,
  list: rows(SLOT),
  confirm: Button,
}) {
  override start(): void {
    this.showRoleSkillTxt();
    onClick(this.confirm, () => this.clickConfirm());
  }

  private showRoleSkillTxt(): void {
    this.title.text = `主子弹升级次数：${MyTS.mainBulletUpCounts}`;
    const levels = Object.values(ResTablesConfig.Ins.getTableByName('TableWeaponIntensify'));
    // Weapon levels with 0 here open no slot and get no row.
    const slots = levels.filter((row) => row.unlock_slot_level !== 0);
    this.list.show(slots, showSlot);
  }

  private clickConfirm(): void {
    this.node.destroy();
    GameEvent.dispathEvent(EventString.CloseRoleSkill);
  }
}

function showSlot(
  { level, desc, mask, lock, unlockDesc }: Row<typeof SLOT>,
  { unlock_slot_level: slot, intensify_level }: RowOf<'TableWeaponIntensify'>,
): void {
  // While the player's data or character is absent, the weapon level counts as 0.
  const isLocked = (APP.DATA.PetData?.GetCharacter?.()?.wpStren ?? 0) < intensify_level;
  level.text = String(slot);
  lock.active = isLocked;
  unlockDesc.text = `武器强化${intensify_level}级解锁`;
  desc.node.active = !isLocked;
  desc.text = runeText(slot);
  // With 2 upgrades so far, an open slot 3 is masked; the third upgrade clears it. Locked slots
  // show the lock instead.
  mask.active = !isLocked && MyTS.mainBulletUpCounts < slot;
}

function runeText(slot: number): string {
  const rune = APP.DATA.PetData?.GetRuneSchema?.().get(slot);
  // An empty slot and a rune without a table row both end in the fallback text.
  const [kind, id] = (rune && ResTablesConfig.Ins.getTableByName('TableRune')[rune]?.attr[0]) || [];
  return kind === undefined || id === undefined ? '未装配' : GetAttrName(kind, id, 1);
}
