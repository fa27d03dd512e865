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

/** Before the names of the parts of the equipment. */
const ALL = 10130;
const HAS_ITS_LIKE = 10847;
/** The button's place beside the one for washing. */
const BESIDE = 80;

const load = () => resourceManager.resPrefabBag.loadUIGemDetail();
/** Darkens all but the places among which the player has to choose. */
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

/** A gem, and what lies in the part of the equipment that it is for. */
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
    ui.left.onLock = () => this.turnLock();
    onClick(ui.btnInlay, () => this.inlay());
    onClick(ui.btnWash, () => this.wash());
    ui.slots.forEach(({ node }, place) => onClick(node, () => this.inlayInto(place)));
    this.Listen(EventType.OnGemInlayDataChange, () => this.showSlots());
    this.SetData(gem);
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

  private turnLock(): void {
    const { GemHelper } = APP.Helper;
    const isLocked = GemHelper.GetGemLockState(this.gem.id);
    if (isLocked === null) return;
    GemHelper.SendGemLock(this.gem.id, !isLocked, () => this.ui.left.ShowLock(!isLocked));
  }

  private wash(): void {
    const [canWash, price] = APP.Helper.GemHelper.CanGemWash(this.gem.id);
    if (canWash) APP.BIZ.Additive('BIZGemWash', this.gem.id, price, this);
  }

  // --- Into the equipment

  /** In place of a worse one of its type, else into an empty place, else the player chooses what goes. */
  private inlay(): void {
    const { GemHelper } = APP.Helper;
    const { id } = this.gem;
    const worse = GemHelper.GetInlayDetailByGemId(id).findIndex(
      (worn) => worn && GemHelper.IsSameTypeGemWithHigherQuality(id, worn),
    );
    if (worse >= 0) this.inlayInto(worse);
    else if (GemHelper.IsHasSameTypeGemInCurSchema(id)) toast(HAS_ITS_LIKE, 1);
    else if (GemHelper.CheckManualSelect(id)) this.choose();
    else this.deselectAfterTap();
  }

  /** In place of what lies there. The server refuses a second gem of a type in one part. */
  private inlayInto(place: number): void {
    this.endChoice();
    APP.Helper.GemHelper.SendGemOn(this.gem.id, place);
    this.deselectAfterTap();
  }

  /** All else goes dark, and the places come forward. */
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

  /** Seen from outside nothing moves. */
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
