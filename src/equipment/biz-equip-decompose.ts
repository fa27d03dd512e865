/*
 * Lists the equipment in the bag, lets the player mark pieces by tapping or through two dropdown
 * filters, and sends the marked ones off for materials. The set of selected pieces is the state
 * that everything shares: the cells draw their marks from it, the gains are summed from it and the
 * request is built from it. A bag event rebuilds the list and resets the selection, but only if
 * the pieces differ from those already listed.
 */
import { C2S_SellItems } from '../codec/index.ts';
import type { Equipment } from '../data/index.ts';
import {
  APP,
  askOnce,
  at,
  BagUnit,
  Dropdown,
  EventType,
  ItemUnit,
  List,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  showAwards,
  toast,
  withView,
} from '../ui/index.ts';

const NOTHING_CHOSEN = 10806;

/**
 * Decomposes chosen equipment into materials. `Parameter.DecomposingShare` is the share of its upgrade costs that comes
 * back.
 */
class BIZEquipDecompose extends withView({
  name: 'UIEquipDecompose',
  load: () => resourceManager.resPrefabBag.loadUIEquipDecompose(),
  layer: 2,
  back: ['BottomBack/bg/CommonBack'],
  ui: {
    pieces: at('bottom/list', List),
    NoData: Node,
    hint: Node,
    gains: at('getRoot/list', rows({ item: at('', ItemUnit) })),
    gradeScreen: Dropdown,
    qualityScreen: Dropdown,
    btnDecompose: Node,
  },
}) {
  /** All pieces, the best first. */
  private baseArray: readonly Equipment[] = [];
  /**
   * Holds the piece objects themselves, so membership goes by identity, not by `uniqueId`.
   */
  private readonly selected = new Set<Equipment>();
  private filter = '';

  override OnOpen(): void {
    const { pieces, gradeScreen, qualityScreen, btnDecompose } = this.ui;
    pieces.renderEvent = (cell, index) => this.showPiece(cell, this.baseArray[index]!);
    gradeScreen.Bind(
      () => this.RefreshScreen(),
      () => qualityScreen.SetContentShow(false),
    );
    qualityScreen.Bind(
      () => this.RefreshScreen(),
      () => gradeScreen.SetContentShow(false),
    );
    onClick(btnDecompose, () => this.decompose());
    // Emptied first, so that refreshBaseArray finds a difference and draws the list even if the
    // view opens again with the same pieces.
    this.baseArray = [];
    this.refreshBaseArray();
    this.Listen(EventType.OnBagChanged, () => this.refreshBaseArray());
  }

  /** Keeps the player's selection unless the pieces themselves have changed. */
  private refreshBaseArray(): void {
    const { EquipmentBag } = APP.DATA;
    const pieces = EquipmentBag.Array;
    const known = new Set(this.baseArray);
    // Equal counts plus every piece known means the same set, as when only coins were gained. An
    // empty bag goes on regardless, because on opening both sides are empty and the `NoData` sign
    // still has to be set.
    if (pieces.length && pieces.length === known.size && pieces.every((piece) => known.has(piece))) return;
    this.baseArray = pieces.sort(APP.Helper.BagHelper.EquipQualitySort);
    // Forced, because the dropdowns may be unchanged while the pieces are new. The old selection
    // could still hold pieces that are gone.
    this.RefreshScreen(true);
  }

  /** Selects all pieces up to the grade and the quality set in the two dropdowns. */
  private RefreshScreen(force = false): void {
    const { ui, selected, baseArray } = this;
    const [grade, quality] = [ui.gradeScreen.CurSelect, ui.qualityScreen.CurSelect];
    const filter = `${grade}_${quality}`;
    // Picking the same options again must not wipe marks the player has set by hand.
    if (!force && filter === this.filter) return;
    this.filter = filter;
    selected.clear();
    if (grade || quality) {
      for (const piece of baseArray) {
        // A 0 in a dropdown sets no limit. Grade 0 with quality 2 takes qualities 1 and 2 of any
        // grade; with both at 0 the loop is skipped and nothing is selected.
        const isMeant = (!grade || gradeOf(piece) <= grade) && (!quality || piece.quality <= quality);
        if (isMeant) selected.add(piece);
      }
    }
    ui.NoData.active = baseArray.length === 0;
    // The selection must be complete before this, since showPiece reads it while drawing the
    // cells.
    ui.pieces.numItems = baseArray.length;
    this.refreshGetList();
  }

  private showPiece(cell: Node, piece: Equipment): void {
    const unit = new BagUnit();
    unit.data = piece;
    const mark = () => {
      unit.SetBlockActive(this.selected.has(piece));
      unit.SetSelect(this.selected.has(piece));
    };
    unit.BindTrans(cell, () => {
      // `delete` returns false if the piece was not selected, so this one line toggles it.
      if (!this.selected.delete(piece)) this.selected.add(piece);
      mark();
      this.refreshGetList();
    });
    mark();
  }

  private refreshGetList(): void {
    const counts = new Map<number, number>();
    for (const piece of this.selected) {
      // Object keys are strings, hence the conversion. Two pieces that each give one of item 5 end
      // up as the single entry [5, 2].
      for (const [item, count] of Object.entries(ResTablesConfig.Ins.getEquipDecomposeGet(piece) ?? {}))
        counts.set(Number(item), (counts.get(Number(item)) ?? 0) + count);
    }
    const gains = [...counts].filter(([, count]) => count > 0);
    this.ui.hint.active = gains.length === 0;
    this.ui.gains.show(gains, ({ item }, [id, count]) => item.ShowGoods(id, count));
  }

  private decompose(): void {
    // In this request `id` carries the unique id of the piece and `value` its table id.
    const awards = [...this.selected].map(({ uniqueId, id, num }) => ({
      id: uniqueId,
      value: id,
      size: num,
    }));
    if (awards.length === 0) {
      toast(NOTHING_CHOSEN, 2);
      return;
    }
    // Nothing is deselected here: the bag change that follows a successful sale rebuilds the list
    // and clears the selection.
    askOnce(C2S_SellItems, { awards }, (reply) => showAwards(reply.awards));
  }
}

/**
 * A piece without a table row counts as grade 0 and so passes any grade limit.
 */
const gradeOf = ({ id }: Equipment): number =>
  ResTablesConfig.Ins.getTableByName('TableEquip')[id]?.grade ?? 0;

registerController('BIZEquipDecompose', BIZEquipDecompose);

declare module '../core/screens.ts' {
  interface Screens {
    BIZEquipDecompose: BIZEquipDecompose;
  }
}
