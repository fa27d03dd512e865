import {
  APP,
  at,
  EventType,
  GetRoleSpine,
  Label,
  listen,
  madeOf,
  Node,
  ResTablesConfig,
  type UIViewBase,
} from '../ui/index.ts';
import './equip-slot.ts';
import type { EquipSlot } from './equip-slot.ts';

const EQUIPMENT = [0, 1, 2, 3, 4, 5];

/** The character with its power, equipment and gems. Follows their changes by itself. */
export class Character extends madeOf({
  spine: Node,
  power: at('cap/text', Label),
  leftRoot: Node,
  rightRoot: Node,
}) {
  private equipSlots: EquipSlot[] = [];

  /** `open` runs when a part of the equipment is tapped. */
  show(view: UIViewBase, open: (part: number) => void): void {
    const { leftRoot, rightRoot } = this.ui;
    this.equipSlots = EQUIPMENT.map(
      (part) =>
        view.Additive('EquipSlot', part < 3 ? leftRoot : rightRoot, part, () => open(part)) as EquipSlot,
    );
    this.showFigure();
    this.showPower();
    this.followChanges();
  }

  private followChanges(): void {
    const { node, equipSlots } = this;
    listen(node, EventType.OnUserCapChange, () => this.showPower());
    listen(node, EventType.OnCharacterSkinChange, ([costume, weapon]) => this.showFigure(costume, weapon));
    listen(node, EventType.OnPetDataChange, () => {
      for (const slot of equipSlots) slot.OnEquipRefresh();
    });
    listen(node, EventType.OnEquipStrenLevelChange, () => {
      for (const slot of equipSlots) slot.RefreshLevelShow();
    });
    listen(node, EventType.OnGemInlayDataChange, ([{ id = 0, pos = 1 }, isOn]) => {
      const part = ResTablesConfig.Ins.getTableByName('TableGem')[id]?.part;
      if (part) equipSlots[part - 1]?.OnGemRefresh(pos - 1, id, isOn);
    });
  }

  Refresh(): void {
    this.showPower();
    this.showGems();
    for (const slot of this.equipSlots) slot.OnEquipRefresh();
  }

  /** Shows the gems of the plan in use. */
  showGems(): void {
    for (const slot of this.equipSlots) slot.OnSchemaRefresh();
  }

  /** The event comes before the records change, so it passes the new skins. */
  private showFigure(costume?: number, weapon?: number): void {
    const { PetData } = APP.DATA;
    this.ui.spine.destroyAllChildren();
    GetRoleSpine(
      this.ui.spine,
      costume ?? PetData.GetRoleCurSkinId(),
      weapon ?? PetData.GetCharacter()?.wpSkinId,
    );
  }

  private showPower(): void {
    this.ui.power.text = String(APP.DATA.PetData.GetCharacter()?.power ?? 0);
  }
}
