/*
 * Draws the chosen rune in the right panel and, if the plan in use has a rune in the same slot,
 * that one in the left. Opening, bag changes and the screen that reuses the view for another rune
 * all go through SetData, so the panels, the caption and the lock handlers are renewed together.
 * Wearing sends a request and then drops the selection.
 */
import {
  APP,
  at,
  type BagRecord,
  EventType,
  Label,
  Node,
  onClick,
  registerController,
  resourceManager,
  textOf,
  toast,
  View,
} from '../ui/index.ts';
import { isSlotOpen, lockRune, PUT_ON, runeEffect, slotName } from './runes.ts';
import { StoneDetail } from './stone-detail.ts';
import { StonePanel } from './stone-panel.ts';

const REPLACE = 10888;
const WORN_ALREADY = 10847;
/** x of the rune's panel while the worn rune shows to its left. */
const ASIDE = 185;

const detail = new View({
  name: 'UIRuneDetail',
  load: () => resourceManager.resPregabGem.loadUIRuneDetail(),
  layer: 1,
  ui: {
    mask: Node,
    left: StonePanel,
    right: StonePanel,
    btnInlay: at('right/down/btnRoot/btnInlay', Node),
    inlayText: at('right/down/btnRoot/btnInlay/label', Label),
  },
});

/** Details of a rune, beside the rune worn in the same slot. */
export class BIZRuneDetail extends StoneDetail<ReturnType<typeof detail.open>> {
  private rune!: BagRecord;

  constructor() {
    super(detail);
  }

  override OnOpen(_root: Node, rune: BagRecord): void {
    const { ui } = this;
    onClick(ui.mask, () => this.deselect());
    onClick(ui.btnInlay, () => this.wear());
    this.Listen(EventType.OnBagChanged, () => this.SetData(this.rune));
    this.SetData(rune);
  }

  SetData({ id, ...rune }: BagRecord): void {
    if (!this.ui?.isOpen) return;
    const { DisplayRunes } = APP.DATA.ItemBag;
    // The bag's record for this id wins, since a bag event passes in the old one, whose count or
    // lock state may be out of date. If the bag doesn't list the id, the passed record stays.
    this.rune = DisplayRunes.get(id) ?? { id, ...rune };
    const worn = this.worn;
    const other = worn === undefined ? undefined : DisplayRunes.get(worn);
    const { left, right, inlayText } = this.ui;
    show(right, this.rune);
    right.node.x = other ? ASIDE : 0;
    left.node.active = other !== undefined;
    if (other) show(left, other);
    inlayText.text = textOf(worn === undefined ? PUT_ON : REPLACE);
  }

  /** The rune worn in the slot that this rune fits. */
  private get worn(): number | undefined {
    return APP.DATA.PetData.GetRuneSchema().get(this.rune.cfg.slot!);
  }

  private wear(): void {
    const { id, cfg } = this.rune;
    if (!isSlotOpen(cfg.slot!)) return;
    if (this.worn === id) {
      toast(WORN_ALREADY, 1);
      return;
    }
    APP.Helper.GemHelper.SendRuneOn(id, cfg.slot!);
    this.deselectAfterTap();
  }
}

function show(panel: StonePanel, { id, num, state, cfg }: BagRecord): void {
  const effect = runeEffect(id);
  // At least 1 is shown, so a record with num 0 still counts as one rune.
  panel.Show(cfg, { count: Math.max(1, num), type: slotName(cfg.slot!), effect, isLocked: state === 1 });
  // The handler keeps the state that was drawn: a rune shown as locked (1) asks to be unlocked,
  // any other to be locked.
  panel.onLock = () => lockRune(id, state !== 1);
}

registerController('BIZRuneDetail', BIZRuneDetail);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRuneDetail: BIZRuneDetail;
  }
}
