import {
  APP,
  at,
  cell,
  EventType,
  Label,
  Node,
  onClick,
  type RowOf,
  registerController,
  resourceManager,
  Sprite,
  textOf,
  toast,
  View,
} from '../ui/index.ts';
import { showGem } from './gem-slot.ts';
import { StoneDetail } from './stone-detail.ts';
import { StonePanel } from './stone-panel.ts';

/** Text id of "all"; the names of the equipment's parts follow it. */
const ALL = 10130;
const HAS_ITS_LIKE = 10847;
/** x of the inlay button while the wash button shows beside it. */
const BESIDE = 80;

const load = () => resourceManager.resPrefabBag.loadUIGemDetail();
/** Overlay that darkens everything except the slots, while the player chooses one. */
const choice = new View({ name: 'UIGemConfirmInlay', load, layer: 2, ui: { mask: Node } });

const detail = new View({
  name: 'UIGemDetail',
  load,
  layer: 1,
  ui: {
    mask: Node,
    left: StonePanel,
    btnInlay: Node,
    btnWash: Node,
    slots: at('right/slotRoot/', [cell({ icon: Sprite, desc: Label, noInlay: Node, selectable: Node })]),
  },
});

/** Details of a gem, and the gems inlaid in the part of the equipment that it fits. */
export class BIZGemDetail extends StoneDetail<ReturnType<typeof detail.open>> {
  private root!: Node;
  private gem!: RowOf<'TableItem'>;
  private choice: ReturnType<typeof choice.open> | null = null;

  constructor() {
    super(detail);
  }

  override OnOpen(root: Node, gem: RowOf<'TableItem'>): void {
    const { ui } = this;
    this.root = root;
    onClick(ui.mask, () => this.deselect());
    ui.left.onLock = () => this.toggleLock();
    onClick(ui.btnInlay, () => this.inlay());
    onClick(ui.btnWash, () => this.wash());
    ui.slots.forEach(({ node }, place) => onClick(node, () => this.inlayInto(place)));
    this.Listen(EventType.OnGemInlayDataChange, () => this.showSlots());
    // Another plan has other gems.
    this.Listen(EventType.OnPetDataChange, () => this.showSlots());
    this.SetData(gem);
  }

  /** After a lost reply, the gem may have become another one. */
  override OnRefresh(): void {
    if (APP.DATA.GemsBag.Get(this.gem.id)) this.SetData(this.gem);
    else this.deselect();
  }

  override OnPassive(): void {
    this.choice?.Close();
    this.choice = null;
    super.OnPassive();
  }

  SetData(gem: RowOf<'TableItem'>): void {
    if (!this.ui?.isOpen) return;
    this.gem = gem;
    const { GemHelper } = APP.Helper;
    const { left, btnWash, btnInlay } = this.ui;
    left.Show(gem, {
      count: APP.DATA.ItemBag.GetCount(gem.id),
      type: textOf(ALL + gem.part!),
      effect: GemHelper.GetGemDesc(gem.id),
      isLocked: GemHelper.GetGemLockState(gem.id) === true,
    });
    [btnWash.active] = GemHelper.CanGemWash(gem.id);
    btnInlay.x = btnWash.active ? BESIDE : 0;
    this.showSlots();
  }

  private showSlots(): void {
    const gems = APP.Helper.GemHelper.GetInlayDetailByGemId(this.gem.id);
    this.ui.slots.forEach((slot, place) => {
      showGem(slot, gems[place]);
    });
  }

  private toggleLock(): void {
    const { GemHelper } = APP.Helper;
    const { id } = this.gem;
    const isLocked = GemHelper.GetGemLockState(id);
    if (isLocked === null) return;
    GemHelper.SendGemLock(id, !isLocked, () => this.gem.id === id && this.ui.left.ShowLock(!isLocked));
  }

  private wash(): void {
    const [canWash, price] = APP.Helper.GemHelper.CanGemWash(this.gem.id);
    if (canWash) APP.BIZ.Additive('BIZGemWash', this.gem.id, price, this);
  }

  // --- Inlaying

  /**
   * Replaces a gem of the same type and lower quality, otherwise fills an empty slot. With neither, the player
   * chooses the slot. Which slots are empty isn't known while another gem is on its way.
   */
  private inlay(): void {
    const { GemHelper } = APP.Helper;
    const { id } = this.gem;
    if (GemHelper.isInlaying) return;
    const worse = GemHelper.GetInlayDetailByGemId(id).findIndex(
      (worn) => worn && GemHelper.IsSameTypeGemWithHigherQuality(id, worn),
    );
    if (worse >= 0) this.inlayInto(worse);
    else if (GemHelper.IsHasSameTypeGemInCurSchema(id)) toast(HAS_ITS_LIKE, 1);
    else if (GemHelper.CheckManualSelect(id)) this.choose();
    else this.deselectAfterTap();
  }

  /** Replaces the slot's gem. The server refuses two gems of one type in the same part. */
  private inlayInto(place: number): void {
    this.endChoice();
    APP.Helper.GemHelper.SendGemOn(this.gem.id, place);
    this.deselectAfterTap();
  }

  /** Moves the slots above a dark overlay, for the player to choose one. */
  private choose(): void {
    if (this.choice) return;
    this.choice = choice.open();
    onClick(this.choice.mask, () => this.endChoice());
    this.choice.Show();
    this.moveTo(APP.GUI.getGUILayers(3));
    this.markPlaces(true);
  }

  private endChoice(): void {
    if (!this.choice) return;
    this.choice.Close();
    this.choice = null;
    this.moveTo(this.root);
    this.markPlaces(false);
  }

  /** Changes the parent without changing the position on the screen. */
  private moveTo(parent: Node): void {
    const { node } = this.ui;
    const { x, y } = node.worldPosition;
    node.removeFromParent();
    parent.addChild(node);
    const place = parent.toLocal(x, y);
    node.setPosition(place.x, place.y);
  }

  private markPlaces(isChoosing: boolean): void {
    this.ui.mask.active = !isChoosing;
    for (const { selectable } of this.ui.slots) selectable.active = isChoosing;
  }
}

registerController('BIZGemDetail', BIZGemDetail);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGemDetail: BIZGemDetail;
  }
}
