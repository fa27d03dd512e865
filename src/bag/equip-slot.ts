import {
  APP,
  at,
  BagUnit,
  GetGemMiniIcon$,
  ImageChange,
  Node,
  onClick,
  registerComponent,
  Sprite,
  UIViewBase,
  withParts,
} from '../ui/index.ts';

const PARTS = { BagUnit: Node, shade: at('part', ImageChange), gems: at('gemSlots/', [Sprite]) };

/** One part of the character's equipment: the piece worn there, the part's level and its gems. */
export class EquipSlot extends withParts(UIViewBase, PARTS) {
  /** The part of the equipment, from 0. */
  part = 0;
  private readonly worn = new BagUnit();

  override OnActive(part: number, onTap: () => void): void {
    this.part = part;
    this.node.name = `EquipSlot${part}`;
    onClick(this.node, onTap);
    this.shade.ShowImage(part);
    this.OnEquipRefresh();
    this.OnSchemaRefresh();
  }

  OnEquipRefresh(): void {
    this.worn.data = APP.DATA.PetData.GetCharacterEquipByPart(this.part);
    this.worn.BindTrans(this.BagUnit);
    this.worn.SetNumActive(false);
    this.RefreshLevelShow();
  }

  /** The level belongs to the part, not to the piece: it also shows on an empty part. */
  RefreshLevelShow(): void {
    const level = APP.DATA.PetData.GetCharacterEquipStren(this.part) ?? 0;
    if (level > 0) this.worn.SetLevel(level);
  }

  OnSchemaRefresh(): void {
    const gems = APP.Helper.GemHelper.GetInlayDetailByPart(this.part);
    this.gems.forEach((sprite, place) => {
      GetGemMiniIcon$(sprite, gems[place]);
    });
  }

  OnGemRefresh(place: number, gem: number, isOn: boolean): void {
    GetGemMiniIcon$(this.gems[place], isOn ? gem : null);
  }
}

registerComponent('EquipSlot', EquipSlot);
