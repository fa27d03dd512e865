/*
 * Shows one skill's present and next level with the price of the step, and asks the server for the
 * upgrade. `steps` finds the next row of the table from the present level, both for drawing and
 * again at each press, so a press uses the level reached by then. The level rises only in the
 * callback of the request, after which the view is refreshed.
 */
import { C2S_UpgradeAoshuSkill } from '../../codec/index.ts';
import { isEitherCovered } from '../../data/index.ts';
import {
  APP,
  ask,
  at,
  BoostRow,
  Button,
  DevelopType,
  GetLevelText,
  gainsOf,
  gainsUpTo,
  onClick,
  PriceChoice,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  Sprite,
  withPopUp,
} from '../../ui/index.ts';
import { showIcon } from './skill-row.ts';

/** Upgrades an arcane skill with copies of itself. Costs and gains: `content/tables/growth/arcane.ts`. */
class BIZArcaneSkillUp extends withPopUp({
  name: 'UIArcaneSkillUp',
  load: () => resourceManager.resPrefabBag.loadUIArcaneSkillUp(),
  close: 'content/boarder/btnClose',
  ui: {
    icon: at('content/arcaneSkill/icon', Sprite),
    levelBoost: BoostRow,
    attrList: rows({ boost: at('', BoostRow) }),
    costRoot: PriceChoice,
    btnUp: Button,
  },
}) {
  private skill = 0;

  override OnOpen(skill: number): void {
    const { icon, btnUp } = this.ui;
    this.skill = skill;
    showIcon(icon, ResTablesConfig.Ins.getTableByName('TableArcaneSkill')[skill]);
    onClick(btnUp.node, () => this.raise());
  }

  override OnRefresh(): void {
    const { ui, level } = this;
    const { levels, next } = this.steps();
    const now = gainsUpTo(level, levels);
    ui.btnUp.node.active = next !== undefined;
    // At the highest level both sides get the same text, "5级" for level 5.
    ui.levelBoost.Show(GetLevelText(level), GetLevelText(next ? level + 1 : level));
    // At the highest level, its own price remains visible.
    const { cost1, cost2 } = next ?? levels.at(-1)!;
    ui.costRoot.Show(cost1, cost2);
    const then = gainsOf(gainsUpTo(level + 1, levels));
    ui.attrList.show(then, ({ boost }, gain) => boost.ShowAttribute(gain, now));
  }

  /**
   * The level is the `star` of the skill's entry in the bag, or 0 for a skill that isn't held.
   */
  private get level(): number {
    return APP.DATA.PetData.PetBag.get(this.skill)?.star ?? 0;
  }

  /**
   * The table holds the levels of all skills, so it is filtered first. At level 1, `next` is the
   * row of level 2; at the highest level it is undefined, which hides the button and stops
   * `raise`.
   */
  private steps() {
    const rows = Object.values(ResTablesConfig.Ins.getTableByName('TableArcaneSkillUp'));
    const levels = rows.filter(({ skillId }) => skillId === this.skill);
    return { levels, next: levels.find(({ level }) => level === this.level + 1) };
  }

  private raise(): void {
    const { skill } = this;
    const { next } = this.steps();
    if (!next) return;
    if (!isEitherCovered(next.cost1, next.cost2)) {
      APP.Tips.ShowItemNotEnough();
      return;
    }
    ask(C2S_UpgradeAoshuSkill, { id: skill }, () => {
      // The entry is looked up again, as time has passed since the press. The client counts the
      // new level itself here.
      const held = APP.DATA.PetData.PetBag.get(skill);
      if (held) held.star++;
      this.Refresh();
      // The player may have closed the pop-up before the reply came.
      if (this.ui.isOpen) APP.Tips.DevelopFeedback(DevelopType.LevelUp);
    });
  }
}

registerController('BIZArcaneSkillUp', BIZArcaneSkillUp);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZArcaneSkillUp: BIZArcaneSkillUp;
  }
}
