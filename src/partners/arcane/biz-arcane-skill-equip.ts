/*
 * Lets the player choose one of the owned skills for the place whose number `OnOpen` receives. A
 * tap on a row only changes the selection; the button sends the place and the selected skill. The
 * list and the button's label are then drawn again when the partner data change, so the
 * arrangement in `PetData` decides what is shown as equipped.
 */
import {
  APP,
  ArrangeType,
  EventType,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  StateButton,
  textOf,
  withPopUp,
} from '../../ui/index.ts';
import { SKILL_ROW, showSkill } from './skill-row.ts';

const TAKE_OFF = 10072;
const PUT_ON = 10067;

/** Equips an arcane skill in one of the two places, or takes it off. */
class BIZArcaneSkillEquip extends withPopUp({
  name: 'UIArcaneSkillEquip',
  load: () => resourceManager.resPrefabBag.loadUIArcaneSkillEquip(),
  close: 'content/boarder/btnClose',
  ui: { list: rows({ ...SKILL_ROW, select: Node }), btnEquip: StateButton },
}) {
  private place = 1;
  private selected: number | null = null;

  override OnOpen(place: number): void {
    this.place = place;
    this.selected = null;
    // Equipping and taking off send the same call, whatever the label says. The selection is read
    // at the press, and without one nothing is sent.
    onClick(this.ui.btnEquip.node, () => {
      if (this.selected) APP.DATA.PetData.SendArcaneSkillEquip(place, this.selected);
    });
    this.Listen(EventType.OnPetDataChange, () => this.OnRefresh());
  }

  override OnRefresh(): void {
    const { ui, place, selected } = this;
    const { PetData } = APP.DATA;
    const placed = [...(PetData.Arrangement.get(ArrangeType.ArcaneSkill) ?? [])];
    // A skill in the other place is hidden, one in this place stays listed so that it can be taken
    // off. With 401020 in place 2, place 1 doesn't offer it, but place 2 does.
    const isFree = (id: number) => !placed.some(([other, skill]) => skill === id && other !== place);
    const skills = Object.values(ResTablesConfig.Ins.getTableByName('TableArcaneSkill'));
    const owned = skills.filter(({ id }) => PetData.GetIsHasPet(id) && isFree(id));
    ui.list.show(owned, (row, skill) => {
      showSkill(row, skill);
      row.select.active = skill.id === selected;
      onClick(row.node, () => this.SetSelect(skill.id));
    });
    const isThere = placed.some(([other, skill]) => skill === selected && other === place);
    if (isThere) ui.btnEquip.ShowSecond(textOf(TAKE_OFF));
    else ui.btnEquip.Show(textOf(PUT_ON));
  }

  /** Selects a skill; a second tap deselects it. */
  SetSelect(skill: number): void {
    this.selected = skill === this.selected ? null : skill;
    this.OnRefresh();
  }
}

registerController('BIZArcaneSkillEquip', BIZArcaneSkillEquip);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZArcaneSkillEquip: BIZArcaneSkillEquip;
  }
}
