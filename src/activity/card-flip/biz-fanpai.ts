/*
 * Main screen of the card-flip activity: it shows one layer of cards, the price per card, and a
 * track of chests for the cards turned in all. The state is kept in `ActivityManager` and read
 * through `flipInfo`, not copied into the screen. Each action sends a request, stores the reply
 * there and then refreshes, so `OnRefresh` draws from stored data alone. The prize preview and the
 * shop open on top of this screen.
 */
import {
  C2S_LotteryGetLayer,
  C2S_LotteryOpenCell,
  C2S_LotteryOpenScoreBox,
  C2S_LotteryRefresh,
} from '../../codec/index.ts';
import { ActivityManager } from '../../data/index.ts';
import {
  APP,
  askOnce,
  at,
  audioManager,
  Button,
  confirm,
  EventType,
  GetItemIcon$,
  ItemIDEnum,
  Label,
  loadTallStage,
  Node,
  onClick,
  registerController,
  resourceManager,
  ShowAssets,
  Sprite,
  showAwards,
  showTallStage,
  textOf,
  toast,
  withView,
} from '../../ui/index.ts';
import { ChestTrack } from '../chest-track.ts';
import { steppedGoods } from '../stepped-goods.ts';
import { Card } from './card.ts';
import { FLIP, flipInfo, flipPrizes, flipRules, LAYER, NOT_COMPLETE } from './flip.ts';
import { PrizeReveal } from './prize-reveal.ts';

const FIRST_LAYER = 10832;
const LAST_LAYER = 10833;
const REFRESH = 10835;
const TIMES = 10830;
const TURNED_IN_ALL = 10837;

const activities = () => ActivityManager.getInstance();

/**
 * Card-flip activity: each card of a layer hides a prize. A completely turned layer opens the next one, which costs
 * more per card. Prices and prizes: `content/tables/activity/card-flip.ts`. There is no daily limit. Every week it
 * starts afresh; chests not claimed by then come by mail.
 */
class BIZFanpai extends withView({
  name: 'UIActFanpai',
  load: () => resourceManager.resPrefabHome.loadUIFanpai(),
  layer: 2,
  isFull: true,
  back: ['BottomBack/bg/CommonBack'],
  ui: {
    tallStage: Sprite,
    assets: Node,
    track: ChestTrack,
    times: Label,
    layer: Label,
    card: [Card],
    costIcon: Sprite,
    costNum: Label,
    btnPre: Button,
    btnNext: Button,
    nextRed: at('main/btnNext/red', Node),
    btnRefresh: Button,
    btnAwardPreview: Button,
    awardRed: at('main/btnAwardPreview/red', Node),
    btnExchange: Button,
    reveal: PrizeReveal,
  },
}) {
  protected override Prepare(): Promise<void> {
    return loadTallStage('flip');
  }

  /** The activity hub passes its group, which isn't needed here. */
  override OnOpen(_group?: number): void {
    const { ui } = this;
    // Without the player's state there is nothing to draw, so the screen leaves before any button
    // gets its handler. The handlers rely on this where they use `flipInfo()!`.
    if (!flipInfo()) {
      this.Leave();
      return;
    }
    showTallStage('flip', ui.tallStage);
    ShowAssets(ui, ui.assets, [ItemIDEnum.DIAMOND, ItemIDEnum.COIN]);
    onClick(ui.btnPre, () => this.goToPreviousLayer());
    onClick(ui.btnNext, () => this.goToNextLayer());
    onClick(ui.btnRefresh, () => confirm(REFRESH, () => this.resetLayer()));
    onClick(ui.btnAwardPreview, () => this.Additive('BIZFanpaiPreview', FLIP));
    onClick(ui.btnExchange, () => this.Additive('BIZFanpaiExchange', FLIP));
    // Cells are numbered from 1 and cards from 0, so the first card turns cell 1.
    for (const [i, card] of ui.card.entries()) card.onTap = () => this.turnOver(i + 1);
    this.Listen(EventType.OnGetFanpaiAward, () => this.Refresh());
    // When the activity restarts, its new cards arrive just after this event: refresh in the next frame.
    this.Listen(EventType.Refush_Activity_Info, () => ui.scheduleOnce(() => this.Refresh(), 0));
  }

  override OnRefresh(): void {
    const info = flipInfo();
    if (!info) return;
    const { ui } = this;
    const { layerId, consume_score, currentLayer } = info;
    // Each refresh hides the dot, so `turnOver` has to set it after its own refresh.
    this.SetBtnNextRed(false);
    ui.awardRed.active = activities().getFanpaiAwardRed(FLIP);
    ui.layer.text = textOf(LAYER, `${layerId}/${flipRules().cost.length}`);
    for (const [i, card] of ui.card.entries()) {
      // A cell that isn't in the state leaves the prize undefined, and the card then lies face
      // down.
      const cell = currentLayer?.cells[i + 1];
      card.Show(layerId, cell && flipPrizes()[cell.v ?? 0]?.award);
    }
    const [, itemId, count] = this.price;
    ui.costNum.text = String(count);
    GetItemIcon$(itemId, null, ui.costIcon);
    ui.track.ShowChests(
      consume_score,
      steppedGoods(flipRules().progressAward).map(({ step, goods }) => ({
        need: step,
        name: textOf(TURNED_IN_ALL, step),
        goods,
        isTaken: activities().isOpenedScoreBox(FLIP, step),
        // A chest is identified by its score: the chest for 10 cards sends 10 as `box_id`.
        claim: () => this.openBox(step),
      })),
    );
    ui.times.text = consume_score + textOf(TIMES);
  }

  /** Price of turning one card in the current layer. */
  private get price() {
    return this.priceOn(flipInfo()?.layerId ?? 1)!;
  }

  /**
   * Gives undefined for a layer without a price entry. Callers use this to tell that no further
   * layer exists: with five layers, `priceOn(6)` is undefined.
   */
  private priceOn(layer: number) {
    return steppedGoods(flipRules().cost).find(({ step }) => step === layer)?.goods;
  }

  GetFanpaiCostItem(): number {
    return this.price[1];
  }

  CanFanpai(): boolean {
    const [, itemId, count] = this.price;
    return APP.DATA.ItemBag.GetCount(itemId) >= count;
  }

  /**
   * On the last layer the dot stays hidden whatever is passed, as there is no next layer to point
   * to.
   */
  SetBtnNextRed(isShown: boolean): void {
    this.ui.nextRed.active = isShown && this.priceOn(flipInfo()!.layerId + 1) !== undefined;
  }

  /**
   * `cell` counts from 1. Both checks come before the request, so a card that can't be turned or
   * paid for sends nothing to the server.
   */
  private turnOver(cell: number): void {
    if (!activities().getCanFanpai(FLIP, cell)) return;
    if (!this.CanFanpai()) {
      APP.Tips.ShowItemNotEnough(this.GetFanpaiCostItem());
      return;
    }
    askOnce(C2S_LotteryOpenCell, { act_id: FLIP, cell_id: cell }, (reply) => {
      // Read before the reply is stored, so that it describes the layer as it was before this
      // card.
      const wasOpen = activities().isLayerFirstComplete(FLIP, flipInfo()!.layerId);
      activities().setFanpaiCellData(reply);
      audioManager.playEffect('cards');
      this.Refresh();
      this.SetBtnNextRed(wasOpen && Boolean(reply.complete));
      const prize = flipPrizes()[reply.cell?.v ?? 0]?.award;
      // The reveal calls this when it ends, by time or by a tap. If the prize isn't in the table,
      // there is nothing to reveal and the rewards appear at once.
      const receive = () => showAwards(reply.awards);
      if (prize) this.ui.reveal.Show(prize, this.ui.card[cell - 1]!.node, receive);
      else receive();
    });
  }

  private goToPreviousLayer(): void {
    const { layerId } = flipInfo()!;
    if (layerId > 1) this.goTo(layerId - 1);
    else toast(FIRST_LAYER, 1);
  }

  private goToNextLayer(): void {
    const next = flipInfo()!.layerId + 1;
    // The missing layer is checked first, so a player on the last layer reads that it is the last,
    // even while cards are still covered.
    if (!this.priceOn(next)) toast(LAST_LAYER, 1);
    else if (!activities().isLayerComplete(FLIP)) toast(NOT_COMPLETE, 1);
    else this.goTo(next);
  }

  /**
   * The layer changes only when the reply arrives; until then the old cards stay.
   */
  private goTo(layer: number): void {
    askOnce(C2S_LotteryGetLayer, { act_id: FLIP, layer }, (reply) => {
      activities().changeLayer(FLIP, reply);
      this.Refresh();
    });
  }

  /** Covers the cards of the layer again, free and without a limit. */
  private resetLayer(): void {
    askOnce(C2S_LotteryRefresh, { act_id: FLIP, layer_id: flipInfo()!.layerId }, (reply) => {
      activities().resetFanpaiLayer(reply);
      audioManager.playEffect('cards');
      this.Refresh();
    });
  }

  private openBox(score: number): void {
    askOnce(C2S_LotteryOpenScoreBox, { act_id: FLIP, box_id: score }, (reply) => {
      showAwards(reply.awards);
      activities().openScoreBox(reply);
      this.Refresh();
    });
  }
}

registerController('BIZFanpai', BIZFanpai);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFanpai: BIZFanpai;
  }
}
