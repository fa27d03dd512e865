/*
 * Lists the core's skills beside its model and opens the upgrade screen for the one tapped. The
 * list is redrawn on refresh, which also follows each change of the bag and each upgrade, since
 * both move the progress bars and red dots. The model is drawn apart from that, on opening and
 * through the callback given to the skin screen.
 */
import {
  APP,
  CURRENCIES,
  EventType,
  GetPartnerOrCoreSpine,
  GetSkillIcon$,
  Label,
  Node,
  onClick,
  ProgressBar,
  registerController,
  resourceManager,
  rows,
  ShowAssets,
  Sprite,
  textOf,
  UIRoleHead,
  withView,
} from '../../ui/index.ts';
import { type CoreSkill, coreSkills, nextLevelOf } from './skills.ts';

const OPENS_AT = 10088;

/**
 * The core, the robot that fights beside the character, and its skills. The player's level unlocks each skill:
 * `roleLevel` in `content/tables/battle/skills`.
 */
class BIZCore extends withView({
  name: 'UICore',
  load: () => resourceManager.resCore.load(),
  layer: 1,
  hidesBackground: true,
  ui: {
    spine: Node,
    btnSkin: Node,
    assets: Node,
    UIRoleInfo: UIRoleHead,
    list: rows({
      icon: Sprite,
      level: Label,
      progressBg: ProgressBar,
      lock: Node,
      tip: Label,
      redDot: Node,
    }),
  },
}) {
  override OnOpen(): void {
    const { ui } = this;
    ShowAssets(ui, ui.assets, CURRENCIES);
    this.showCore();
    onClick(ui.btnSkin, () => APP.BIZ.Additive('BIZCoreSkin', 0, () => this.showCore()));
    this.Listen(EventType.OnBagChanged, () => this.Refresh());
  }

  override OnRefresh(): void {
    const { Core, Role } = APP.DATA;
    this.ui.list.show(coreSkills(), (row, skill) => {
      const isOpen = Role.level >= skill.roleLevel;
      row.lock.active = !isOpen;
      row.tip.text = textOf(OPENS_AT, skill.roleLevel);
      row.level.node.active = isOpen;
      row.level.text = `Lv.${Core.GetSkillLevel(skill.id)}`;
      row.redDot.active = isOpen && Core.CanSkillLevelUp(skill.id);
      // A locked skill has an empty bar, however much of the cost the player holds.
      row.progressBg.progress = isOpen ? shareOfNextCost(skill) : 0;
      // Removes the row's earlier picture, so that it isn't shown for this skill until the new
      // icon is set.
      row.icon.picture = null;
      GetSkillIcon$(skill.id, row.icon);
      // The callback redraws this list after each upgrade made in `BIZCoreUp`.
      onClick(row.node, () => this.Additive('BIZCoreUp', skill, () => this.Refresh()));
    });
  }

  private showCore(): void {
    const { spine } = this.ui;
    // The node may still hold the model of the former skin, which would otherwise stay beside the
    // new one.
    spine.destroyAllChildren();
    GetPartnerOrCoreSpine(APP.DATA.Core.GetCoreCurSkinId()!, spine);
  }
}

/** Share of the next level's first cost that the player already has; 1 at the highest level. */
function shareOfNextCost({ id }: CoreSkill): number {
  // A cost holds the item's id at index 1 and the amount at index 2. With 30 of 120 the share is
  // 0.25, and with 200 of 120 it is capped at 1. Further costs don't affect the bar.
  const [cost] = nextLevelOf(id)?.costs ?? [];
  return cost ? Math.min(1, APP.DATA.ItemBag.GetCount(cost[1]) / cost[2]) : 1;
}

registerController('BIZCore', BIZCore);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCore: BIZCore;
  }
}
