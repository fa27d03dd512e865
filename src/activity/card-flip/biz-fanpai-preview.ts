/*
 * Pop-up with one tab per layer: it lists that layer's prizes and offers the reward for completing
 * it. Opening groups the prize table by layer once, and a click on a tab only changes `shown` and
 * redraws. What can be claimed or has been claimed is read from `ActivityManager` at each refresh,
 * so a claim is stored there before anything is redrawn.
 */
import { C2S_LotteryOpenLayerBox } from '../../codec/index.ts';
import { ActivityManager } from '../../data/index.ts';
import {
  askOnce,
  at,
  Button,
  EventManager,
  EventType,
  type Goods,
  GoodsList,
  ItemUnit,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  showAwards,
  TapGroup,
  textOf,
  withPopUp,
} from '../../ui/index.ts';
import { steppedGoods } from '../stepped-goods.ts';
import { flipPrizes, flipRules, LAYER } from './flip.ts';

const activities = () => ActivityManager.getInstance();
/**
 * An item without a table row counts as quality 0 and so sorts behind better ones.
 */
const qualityOf = ([, itemId]: Goods) => ResTablesConfig.Ins.getItemData(itemId)?.quality ?? 0;

/** Lists the prizes under each layer's cards, and the reward for turning over the whole layer. */
class BIZFanpaiPreview extends withPopUp({
  name: 'UIActFanpaiAwardPreview',
  load: () => resourceManager.resPrefabHome.loadUIFanpaiPreview(),
  close: 'content/boarder/btnClose',
  ui: {
    taps: TapGroup,
    list: rows({ item: at('', ItemUnit) }),
    awards: GoodsList,
    btnGet: Button,
    getAlready: Node,
  },
}) {
  private actId = 0;
  private layers: Goods[][] = [];
  /**
   * Layer number, counted from 1, while `layers` and the tabs count from 0: layer 2 lies at index
   * 1.
   */
  private shown = 1;

  override OnOpen(actId: number): void {
    const { taps, btnGet } = this.ui;
    this.actId = actId;
    this.layers = [];
    for (const { layer, award } of Object.values(flipPrizes())) {
      this.layers[layer - 1] ??= [];
      this.layers[layer - 1]!.push(award);
    }
    for (const prizes of this.layers) prizes.sort((a, b) => qualityOf(b) - qualityOf(a));
    taps.SetCount(this.layers.length);
    for (const [i, { node }] of taps.items.entries()) {
      node.find('Label')!.getComponent(Label)!.text = textOf(LAYER, i + 1);
    }
    onClick(btnGet, () => this.claim());
    taps.OnClick = (index) => {
      this.shown = index + 1;
      this.OnRefresh();
    };
    // Opens on the first layer with a reward to claim. If there is none, `findIndex` gives -1,
    // which `Math.max` turns into the first tab.
    taps.SetTags(
      Math.max(
        0,
        this.layers.findIndex((_, i) => activities().canGetLayerAward(actId, i + 1)),
      ),
    );
  }

  override OnRefresh(): void {
    const { ui, shown, actId } = this;
    for (const [i, { node }] of ui.taps.items.entries()) {
      node.getChild('red')!.active = activities().canGetLayerAward(actId, i + 1);
    }
    ui.list.show(this.layers[shown - 1]!, ({ item }, [, itemId, count]) => item.ShowGoods(itemId, count));
    ui.awards.Show(
      steppedGoods(flipRules().passAward)
        .filter(({ step }) => step === shown)
        .map(({ goods }) => goods),
    );
    ui.btnGet.node.active = activities().canGetLayerAward(actId, shown);
    ui.getAlready.active = activities().isLayerAwarded(actId, shown);
  }

  private claim(): void {
    askOnce(C2S_LotteryOpenLayerBox, { act_id: this.actId, box_id: this.shown }, (reply) => {
      // Stored before the event goes out, because the card-flip screen listens for it and redraws
      // its own red dot from this state.
      activities().setGetLayerAward(reply.act_id ?? 0, reply.box_id ?? 0);
      EventManager.TriggerListener(EventType.OnGetFanpaiAward);
      this.Refresh();
      showAwards(reply.awards);
    });
  }
}

registerController('BIZFanpaiPreview', BIZFanpaiPreview);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFanpaiPreview: BIZFanpaiPreview;
  }
}
