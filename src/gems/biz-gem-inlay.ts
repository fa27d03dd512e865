import type { Equipment } from '../data/index.ts';
import {
  APP,
  at,
  cell,
  EventType,
  GetEquipImage$,
  GetItemName,
  GetLvString,
  GetQualityBanner$,
  gradeText,
  ImageChange,
  Label,
  Layout,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  Sprite,
  TapGroup,
  textOf,
  withPopUp,
} from '../ui/index.ts';
import { showGem } from './gem-slot.ts';
import { UIEquipAttr } from './ui-equip-attr.ts';

/** Another player's gems, as the server sends them: `k` is the slot, from 1. */
type GemPlaces = readonly { k?: number; v?: number }[];

/** One part of the player's or another player's equipment. */
interface Part {
  /** From 0. */
  part: number;
  piece: Equipment | null;
  level: number;
  /** Attributes from the part's level, by `kind_id`. */
  added: Record<string, number>;
  gems: readonly (number | undefined)[];
}

const GEMS = 0;
/** Text id of the first part's name, "帽子" (hat). */
const FIRST_PART = 10131;
/** Size of a gem's row, and of the row that free slots share. */
const ROW = { width: 654, height: 98 };
const GEM_X = -224;
const SHARED = { height: 142, gap: 8 };
const PLACE = {
  back: at('', ImageChange),
  free: at('noInlay', Layout),
  icon: at('gem/icon', Sprite),
  qualityBg: at('gem/qualityBg', Sprite),
  desc: Label,
  noInlay: Node,
  btnLock: ImageChange,
  btnDemount: Node,
};

/**
 * One part of the equipment: its gems, its attributes, and a button to strengthen it. Number of slots: `GEM_SLOTS` in
 * `src/config/gems.ts`. A part holds only one gem of each type.
 */
class BIZGemInlay extends withPopUp({
  name: 'UIGemInlay',
  load: () => resourceManager.resPrefabBag.loadUIGemInlay(),
  ui: {
    banner: at('content/up/qualityBg', Sprite),
    shade: at('content/up/part', ImageChange),
    equipIcon: Sprite,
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
  /** With `isSelf` false, shows another player's piece, gems and level, without buttons. */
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
      onClick(btnLock, () => toggleLock(APP.Helper.GemHelper.GetInlayDetailByPart(part)[place], show));
    });
    onClick(this.ui.btnForge, () => APP.BIZ.Additive('BIZEquipDevelop', 0, part));
  }

  private show({ part, piece, level, added, gems }: Part, isSelf: boolean): void {
    const { ui } = this;
    ui.level.text = GetLvString(level);
    ui.shade.node.active = piece === null;
    ui.shade.ShowImage(part);
    ui.equipName.text = textOf(FIRST_PART + part);
    // Drawn for an empty part, too: the texts lie on it.
    GetQualityBanner$(piece?.quality ?? 1, ui.banner);
    if (piece) {
      GetEquipImage$(piece.cfg, ui.equipIcon);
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
    this.arrange(gems);
  }

  /** Gives each gem a row. Several free slots share one row below them. */
  private arrange(gems: Part['gems']): void {
    const { slots, slotRoot } = this.ui;
    const free = slots.filter((_, place) => !gems[place]);
    const isAlone = free.length === 1;
    slots.forEach((slot, place) => {
      const isShared = !gems[place] && !isAlone;
      slot.back.ShowImage(Number(!gems[place]));
      slot.node.height = isShared ? SHARED.height : ROW.height;
      slot.node.width = isShared ? (ROW.width + SHARED.gap) / free.length - SHARED.gap : ROW.width;
      slot.free.kind = isShared ? 'vertical' : 'horizontal';
      slot.free.node.x = isShared ? 0 : GEM_X;
      slot.free.updateLayout();
    });
    const rank = ({ name }: Node) => Number(!gems[Number(name)]) * slots.length + Number(name);
    slotRoot.sortChildren((one, other) => rank(one) - rank(other));
  }
}

/** A part holds gems whether equipment is worn on it or not. */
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

function toggleLock(gem: number | undefined, show: () => void): void {
  if (!gem) return;
  const { GemHelper } = APP.Helper;
  const isLocked = GemHelper.GetGemLockState(gem) === true;
  GemHelper.SendGemLock(gem, !isLocked, show);
}

registerController('BIZGemInlay', BIZGemInlay);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGemInlay: BIZGemInlay;
  }
}
