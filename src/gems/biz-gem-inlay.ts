import type { Equipment } from '../data/growth/equipment.ts';
import {
  APP,
  at,
  cell,
  EventType,
  GetItemIcon$,
  GetItemName,
  GetLvString,
  GetQualityBanner$,
  GetQualityBg$,
  ImageChange,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  Sprite,
  TapGroup,
  textOf,
  withView,
} from '../ui/index.ts';
import { gradeText } from '../ui/widgets/kind-marks.ts';
import { showGem } from './gem-slot.ts';
import { UIEquipAttr } from './ui-equip-attr.ts';

/** As the server tells of another player's gems: places count from 1. */
type GemPlaces = readonly { k?: number; v?: number }[];

/** One part of somebody's equipment. */
interface Part {
  /** From 0. */
  part: number;
  piece: Equipment | null;
  level: number;
  /** What the level adds, by kinds and attributes. */
  added: Record<string, number>;
  gems: readonly (number | undefined)[];
}

const GEMS = 0;
/** 帽子 */
const FIRST_PART = 10131;
const PLACE = {
  icon: at('gem/icon', Sprite),
  qualityBg: at('gem/qualityBg', Sprite),
  desc: Label,
  noInlay: Node,
  btnLock: ImageChange,
  btnDemount: Node,
};

/** One part of the equipment: the gems in it, what it gives, and the way to make it stronger. */
class BIZGemInlay extends withView({
  name: 'UIGemInlay',
  load: () => resourceManager.resPrefabBag.loadUIGemInlay(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/btnClose'],
  ui: {
    banner: at('content/up/qualityBg', Sprite),
    shade: at('content/up/part', ImageChange),
    equipIcon: Sprite,
    equipQualityIcon: Sprite,
    equipName: Label,
    grade: Label,
    level: Label,
    tapGroup: TapGroup,
    slotRoot: Node,
    attrRoot: Node,
    attrs: at('content/down/attrRoot', UIEquipAttr),
    slots: at('content/down/slotRoot/', [cell(PLACE)]),
    btnForge: Node,
  },
}) {
  /** Another player's part can only be looked at: then it comes with its piece, its gems and its level. */
  override OnOpen(part: number, isSelf = true, piece?: Equipment, gems: GemPlaces = [], level = 0): void {
    const { ui } = this;
    ui.tapGroup.OnClick = (tab) => {
      ui.slotRoot.active = tab === GEMS;
      ui.attrRoot.active = tab !== GEMS;
    };
    ui.tapGroup.SetTags(GEMS);
    ui.btnForge.active = isSelf;
    if (isSelf) this.showOwn(part);
    else if (piece) this.show(partOf(piece, gems, level), false);
  }

  private showOwn(part: number): void {
    const show = () => this.show(ownPart(part), true);
    show();
    this.Listen(EventType.OnGemInlayDataChange, show);
    this.Listen(EventType.OnEquipStrenLevelChange, show);
    this.Listen(EventType.OnPetDataChange, show);
    this.ui.slots.forEach(({ btnLock, btnDemount }, place) => {
      onClick(btnDemount, () => APP.Helper.GemHelper.SendGemOff(part + 1, place));
      onClick(btnLock, () => turnLock(btnLock, APP.Helper.GemHelper.GetInlayDetailByPart(part)[place]));
    });
    onClick(this.ui.btnForge, () => APP.BIZ.Additive('BIZEquipDevelop', 0, part));
  }

  private show({ part, piece, level, added, gems }: Part, isSelf: boolean): void {
    const { ui } = this;
    ui.level.text = GetLvString(level);
    ui.shade.node.active = piece === null;
    ui.shade.ShowImage(part);
    ui.equipName.text = textOf(FIRST_PART + part);
    // The texts lie on it, also where nothing is worn.
    GetQualityBanner$(piece?.quality ?? 1, ui.banner);
    if (piece) {
      GetQualityBg$(piece.quality, ui.equipQualityIcon);
      GetItemIcon$(piece.cfg, null, ui.equipIcon);
      ui.equipName.text = GetItemName(piece.id);
      ui.grade.text = gradeText(piece.id);
      ui.attrs.Show(piece, added);
    }
    ui.slots.forEach((slot, place) => {
      const gem = gems[place];
      showGem(slot, gem);
      slot.btnLock.node.active = slot.btnDemount.active = isSelf && !!gem;
      if (gem) slot.btnLock.ShowImage(Number(APP.Helper.GemHelper.GetGemLockState(gem) === true));
    });
  }
}

/** Gems lie in a part whether it wears something or not. */
function ownPart(part: number): Part {
  const { PetData } = APP.DATA;
  return {
    part,
    piece: PetData.GetCharacterEquipByPart(part),
    level: PetData.GetCharacterEquipStren(part) ?? 0,
    added: PetData.GetEquipAddAttrByPart(part) ?? {},
    gems: APP.Helper.GemHelper.GetInlayDetailByPart(part),
  };
}

function partOf(piece: Equipment, places: GemPlaces, level: number): Part {
  const part = piece.cfg.part! - 1;
  const added = { [part]: {} };
  ResTablesConfig.Ins.getEquipAddAttr({ [part]: level }, added);
  const gems: number[] = [];
  for (const { k = 0, v = 0 } of places) gems[k - 1] = v;
  return { part, piece, level, added: added[part]!, gems };
}

function turnLock(image: ImageChange, gem: number | undefined): void {
  if (!gem) return;
  const { GemHelper } = APP.Helper;
  const isLocked = GemHelper.GetGemLockState(gem) === true;
  GemHelper.SendGemLock(gem, !isLocked, () => image.ShowImage(Number(!isLocked)));
}

registerController('BIZGemInlay', BIZGemInlay);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGemInlay: BIZGemInlay;
  }
}
