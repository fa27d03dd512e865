/*
 * Shows the equipped skills above a list of all skills, and leads to the pop-ups that equip or
 * upgrade them. It changes no data itself: those pop-ups do, and the change event of the partner
 * data draws everything again.
 */
import {
  APP,
  ArrangeType,
  cell,
  EventType,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  Sprite,
  withView,
} from '../../ui/index.ts';
import { SKILL_ROW, showIcon, showSkill } from './skill-row.ts';

/** All arcane skills, and the two that are equipped. */
class BIZArcaneSkillShow extends withView({
  name: 'UIArcaneSkillShow',
  load: () => resourceManager.resPrefabBag.loadUIArcaneSkillShow(),
  layer: 1,
  ui: {
    btnAdd: [cell({ icon: Sprite })] as const,
    list: rows({ ...SKILL_ROW, lock: Node, btnUp: Node }),
  },
}) {
  override OnOpen(): void {
    // Places count from 1 and the buttons from 0, so the second button opens place 2.
    this.ui.btnAdd.forEach(({ node }, i) => {
      onClick(node, () => this.Additive('BIZArcaneSkillEquip', i + 1));
    });
    this.Listen(EventType.OnPetDataChange, this.OnRefresh);
  }

  override OnRefresh(): void {
    const { PetData } = APP.DATA;
    const table = ResTablesConfig.Ins.getTableByName('TableArcaneSkill');
    const placed = PetData.Arrangement.get(ArrangeType.ArcaneSkill);
    // An empty place looks up id 0. Where the table has no such row, `showIcon` clears the
    // picture.
    for (const [i, { icon }] of this.ui.btnAdd.entries()) showIcon(icon, table[placed?.get(i + 1) ?? 0]);
    // Owned skills come first, and each group keeps the order of the table. A player with 401020
    // and 401030 sees 401010 last.
    const [owned, others] = [true, false].map((isOwned) =>
      Object.values(table).filter(({ id }) => PetData.GetIsHasPet(id) === isOwned),
    );
    this.ui.list.show([...owned!, ...others!], (row, skill) => {
      showSkill(row, skill);
      row.btnUp.active = PetData.GetIsHasPet(skill.id);
      row.lock.active = !row.btnUp.active;
      onClick(row.btnUp, () => this.Additive('BIZArcaneSkillUp', skill.id));
    });
  }
}

registerController('BIZArcaneSkillShow', BIZArcaneSkillShow);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZArcaneSkillShow: BIZArcaneSkillShow;
  }
}
