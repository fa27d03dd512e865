/*
 * Shows a bag piece beside the one worn on the same part, with buttons that forge the part, open
 * the decomposing view or wear the piece. OnOpen derives the part from the piece, binds the
 * buttons and draws both sides through SetData, which hands each side the other piece to compare
 * with. Later changes of the pet data draw both sides again.
 */
import type { Equipment } from '../data/index.ts';
import {
  APP,
  at,
  Event_Name_UI,
  EventManager,
  EventType,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  textOf,
  withPopUp,
} from '../ui/index.ts';
import { EquipDetail } from './equip-detail.ts';

const WEAR = 10067;
const REPLACE = 10888;

/**
 * Compares a piece from the bag with the one worn on the same part. Quality belongs to the piece, levels belong to the
 * part.
 */
class BIZEquipCompare extends withPopUp({
  name: 'UIEquipCompare',
  load: () => resourceManager.resPrefabBag.loadUIEquipCompare(),
  ui: {
    worn: at('content/curEquipRoot', EquipDetail),
    chosen: at('content/curSelectRoot', EquipDetail),
    btnForge: Node,
    btnDecompose: Node,
    btnReplace: Node,
    replaceText: at('content/curSelectRoot/btnReplace/label', Label),
    red: Node,
  },
}) {
  override OnOpen(equipment: Equipment): void {
    const { btnForge, btnDecompose, btnReplace } = this.ui;
    // The table counts parts from 1, while the pet data and the views count from 0: the table's
    // part 1 is part 0 from here on.
    const part = ResTablesConfig.Ins.getEquipPart(equipment.id)! - 1;
    // Opens over the bag instead of this pop-up, which closes if its piece is used up meanwhile.
    onClick(btnForge, () => APP.BIZ.Additive('BIZEquipDevelop', 0, part));
    onClick(btnDecompose, () => APP.BIZ.Additive('BIZEquipDecompose'));
    onClick(btnReplace, () =>
      APP.Helper.CharacterHelper.SendEquipReplace(part, equipment.uniqueId, () =>
        EventManager.TriggerListener(EventType.OnBagChanged),
      ),
    );
    const show = () => this.SetData(part, equipment);
    show();
    this.Listen(EventType.OnPetDataChange, show);
    // Wearing or decomposing the piece takes it out of the bag, so this check also closes the
    // pop-up after a successful replacement.
    this.Listen(EventType.OnBagChanged, () => {
      if (!APP.DATA.EquipmentBag.GetData(equipment.uniqueId)) this.Leave();
    });
  }

  override OnPassive(): void {
    super.OnPassive();
    EventManager.TriggerListener(Event_Name_UI.Bag_Click_Item_Reset);
  }

  private SetData(part: number, equipment: Equipment): void {
    const { ui } = this;
    // Read again on each call, since the worn piece may have changed after opening.
    const worn = APP.DATA.PetData.GetCharacterEquipByPart(part);
    ui.worn.SetData(part, worn, equipment);
    ui.chosen.SetData(part, equipment, worn);
    ui.replaceText.text = textOf(worn ? REPLACE : WEAR);
    ui.red.active = APP.DATA.EquipmentBag.IsBetter(equipment);
  }
}

registerController('BIZEquipCompare', BIZEquipCompare);

declare module '../core/screens.ts' {
  interface Screens {
    BIZEquipCompare: BIZEquipCompare;
  }
}
