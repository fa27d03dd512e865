/*
 * Shows the weapon's level, its base damage and the milestones, and buys the next level. The level
 * is read from the character each time, so a reply only has to store it and refresh. An upgrade
 * that opens a rune slot also updates the red points and may start the guide.
 */
import { C2S_WeaponStren } from '../../codec/index.ts';
import {
  APP,
  askOnce,
  at,
  CURRENCIES,
  DevelopType,
  EventManager,
  EventType,
  GetAttrName,
  GetItemName,
  GetLevelText,
  GetWeaponSpine,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  type RowOf,
  registerController,
  resourceManager,
  ShowAssets,
  Skeleton,
  UIRoleHead,
  withView,
} from '../../ui/index.ts';
import { AttributeRow } from '../strengthen/attribute-row.ts';
import { LEVEL_PARTS, Levels } from '../strengthen/levels.ts';
import { BASE_DAMAGE, isBaseDamage } from './base-damage.ts';

/**
 * Upgrades the character's weapon by one level at a time. Every fifth level unlocks a rune slot. Highest level, costs
 * and gains: `content/tables/growth/weapon.ts`. Levels can't be taken back.
 */
class BIZWeaponUpgrade extends withView({
  name: 'UIWeaponUpgrade',
  load: () => resourceManager.resPregabGem.loadUIWeapon(),
  layer: 1,
  ui: {
    ...LEVEL_PARTS,
    assets: Node,
    UIRoleInfo: UIRoleHead,
    wpName: Label,
    weapon: Node,
    current: at('content/up/level', Label),
    damage: at('content/up/attrs/attr1', AttributeRow),
    burst: at('content/mid/burst/10007', Skeleton),
    btn_attri: Node,
    btnAchievement: Node,
  },
}) {
  private levels!: Levels<RowOf<'TableWeaponIntensify'>>;

  override OnOpen(): void {
    const { ui } = this;
    const { wpSkinId } = character();
    const rows = ResTablesConfig.Ins.getTableByName('TableWeaponIntensify');
    // Asks for the character at each call, so `next` and the milestones follow the level without
    // building `Levels` again.
    this.levels = new Levels(ui, rows, () => character().wpStren);
    ShowAssets(ui, ui.assets, CURRENCIES);
    ui.wpName.text = GetItemName(wpSkinId);
    GetWeaponSpine(ui.weapon, wpSkinId);
    onClick(ui.btnUp.node, () => this.strengthen());
    onClick(ui.btn_attri, () => APP.BIZ.Additive('BIZWeaponAttr'));
    onClick(ui.btnAchievement, () => APP.BIZ.Additive('BIZWeaponUpgradeAch'));
  }

  override OnRefresh(): void {
    const { levels, ui } = this;
    const level = character().wpStren;
    ui.current.text = GetLevelText(level);
    levels.Show();
    // Collects the cards themselves, since their number is what counts: levels that add something
    // else contribute nothing.
    const reached = levels.upTo(level).flatMap(({ add_attrs }) => add_attrs.filter(isBaseDamage));
    const added = levels.next?.add_attrs.find(isBaseDamage);
    // Hidden only if no level so far has given base damage and the next one doesn't either.
    ui.damage.node.active = reached.length > 0 || added !== undefined;
    ui.damage.ShowTexts(share(reached.length), added && share(1));
  }

  private strengthen(): void {
    // Held from before the request. The getter follows the current level, so after the reply it
    // would give the row after the one just bought, and the slot check would look one level too
    // far.
    const { next } = this.levels;
    if (!next) return;
    if (this.ui.costList.lacking) {
      APP.Tips.ShowItemNotEnough();
      return;
    }
    // Kept for the reply, so that the new level goes to the same character as the request.
    const pet = character();
    askOnce(C2S_WeaponStren, { petId: pet.id }, ({ wpLv }) => {
      pet.WpStren = wpLv;
      const opensSlot = next.unlock_slot_level > 0;
      if (opensSlot) EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      this.Refresh();
      // The reply may come when the tab is no longer active; then the burst isn't played.
      if (this.IsActive) this.ui.burst.setAnimation(0, 'idle');
      APP.Tips.DevelopFeedback(DevelopType.LevelUp);
      // A new slot may start the guide's step about runes.
      if (opensSlot) APP.GUIDE.OnStartJudgment();
    });
  }
}

const character = () => APP.DATA.PetData.GetCharacter()!;

/** Damage from a number of "base damage" cards. One card's percentage is taken from its text. */
function share(count: number): string {
  // Takes the first run of digits: a text with "5%" gives 5, so three cards make "+15%". A text
  // without digits counts as 0.
  const each = GetAttrName(1, BASE_DAMAGE).match(/\d+/)?.[0] ?? 0;
  return `+${Number(each) * count}%`;
}

registerController('BIZWeaponUpgrade', BIZWeaponUpgrade);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWeaponUpgrade: BIZWeaponUpgrade;
  }
}
