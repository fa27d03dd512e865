/*
 * Shows one skill and sends its upgrade. `OnOpen` sets what stays the same while the screen is
 * open, and `OnRefresh` redraws whatever depends on the skill's level or the player's. After an
 * upgrade the screen refreshes itself first, then runs the opener's callback, so that the list
 * behind it can follow.
 */
import {
  APP,
  at,
  CostList,
  DevelopType,
  GetAttrName,
  GetSkillIcon$,
  gainsOf,
  gainsUpTo,
  ImageChange,
  Label,
  Node,
  onClick,
  RichText,
  registerController,
  resourceManager,
  rows,
  Sprite,
  StateButton,
  TextChange,
  textOf,
  tinted,
  withView,
} from '../../ui/index.ts';
import { type CoreSkill, levelsOf, nextLevelOf } from './skills.ts';

const OPENS_AT = 10088;
const HIGHEST = 10087;
const OPTION = 10086;
/** Colour of an option's name. A tap on its row opens the description. */
const LINK = 0xc0560f;
/** Rows that fit without scrolling. */
const VISIBLE_GAINS = 3;
const VISIBLE_MILESTONES = 5;

/**
 * Upgrade of one skill of the core: its gains so far, its milestones, and the next level. Costs and gains:
 * `content/tables/battle/skills/levels.ts`. Levels can't be taken back.
 */
class BIZCoreUp extends withView({
  name: 'UICoreUp',
  load: () => resourceManager.resCore.loadCoreSkillUp(),
  layer: 2,
  pop: 'content',
  back: ['mask'],
  ui: {
    icon: at('content/head/iconBg/icon', Sprite),
    skillName: RichText,
    about: at('content/head/layout/descScroll/view/desc', Label),
    attrList: rows({ attrName: Label, boost: Label }),
    levelDescList: rows({
      back: at('', ImageChange),
      look: at('', TextChange),
      level: Label,
      desc: RichText,
    }),
    costList: CostList,
    btnUp: StateButton,
    redDot: Node,
    unlockTip: Node,
    tip: Label,
  },
}) {
  private skill!: CoreSkill;
  private onClickUp?: () => void;

  override OnOpen(skill: CoreSkill, onClickUp?: () => void): void {
    const { ui } = this;
    // The refresh and the tap handlers read these fields, so they have to be set before either
    // runs.
    Object.assign(this, { skill, onClickUp });
    GetSkillIcon$(skill.id, ui.icon);
    ui.about.text = skill.desc;
    ui.tip.text = textOf(OPENS_AT, skill.roleLevel);
    onClick(ui.btnUp.node, () =>
      APP.DATA.Core.SendSkillUp(skill.id, 1, () => {
        this.Refresh();
        this.onClickUp?.();
        APP.Tips.DevelopFeedback(DevelopType.LevelUp);
      }),
    );
  }

  override OnRefresh(): void {
    const { ui, skill } = this;
    const { Core, Role } = APP.DATA;
    const level = Core.GetSkillLevel(skill.id);
    // Missing at the highest level. The button then shows the text for that and is passed false as
    // its state.
    const next = nextLevelOf(skill.id);
    const isOpen = Role.level >= skill.roleLevel;
    ui.skillName.text = `${skill.bulletName}  <color=#c07a10>Lv.${level}</color>`;
    ui.btnUp.node.active = isOpen;
    ui.unlockTip.active = !isOpen;
    // A locked skill shows no costs, just the tip with the player level it needs.
    ui.costList.Show(isOpen ? next?.costs : []);
    ui.btnUp.Show(next ? '升级' : textOf(HIGHEST), next !== undefined && next !== null);
    ui.redDot.active = isOpen && Core.CanSkillLevelUp(skill.id);
    this.showGains(level);
    this.showMilestones(level);
  }

  private showGains(level: number): void {
    const { attrList } = this.ui;
    const gains = gainsOf(gainsUpTo(level, levelsOf(this.skill.id)));
    attrList.list.node.active = gains.length > 0;
    // The list grows with its rows up to the limit: 2 gains take two rows of height, 5 gains take
    // three and scroll.
    attrList.list.node.height = Math.min(gains.length, VISIBLE_GAINS) * attrList.rowHeight;
    attrList.show(gains, (row, gain) => {
      const text = GetAttrName(...gain);
      // Splits the percentage off the attribute's text: "伤害+30%" gives "伤害" and "+30%". Without a
      // percentage `share` is empty, the replacement changes nothing and the whole text stays in
      // the name.
      const [share = ''] = text.match(/[+-]?\d+(\.\d+)?%/) ?? [];
      row.attrName.text = text.replace(share, '');
      row.boost.text = share;
    });
  }

  private showMilestones(level: number): void {
    const { levelDescList } = this.ui;
    // Levels with `showDesc` 0 are no milestones, though their gains still count in `showGains`.
    const milestones = levelsOf(this.skill.id).filter(({ showDesc }) => showDesc !== 0);
    levelDescList.list.node.height =
      Math.min(milestones.length, VISIBLE_MILESTONES) * levelDescList.rowHeight;
    levelDescList.show(milestones, (row, { level: reached, desc, desc2 }) => {
      // 1 for a milestone already reached, the current level included: at level 5 the milestone of
      // level 5 gets 1 and that of level 6 gets 0.
      const state = reached <= level ? 1 : 0;
      row.back.ShowImage(state);
      row.look.ChangeStatus(state);
      // Only the first option is used. Its name, the part before "_", fills the "%s" of the
      // description. With no option both are empty strings.
      const [option = ''] = desc2;
      const [name = ''] = option.split('_');
      row.level.text = `Lv.${reached}`;
      row.desc.text = desc.replace('%s', tinted(textOf(OPTION, name), LINK));
      // Passes the whole option, name and description, because `BIZSkillDesc` splits it again.
      onClick(row.back.node, () => APP.BIZ.Additive('BIZSkillDesc', this.skill.id, option));
    });
  }
}

registerController('BIZCoreUp', BIZCoreUp);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCoreUp: BIZCoreUp;
  }
}
