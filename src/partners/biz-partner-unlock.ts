/*
 * Presents a partner that can be made from shards, with its figure, attributes and price, and
 * sends the request on a tap. The screen closes right after sending, without waiting for the
 * reply, so the feedback sits in the reply's callback and uses nothing of this screen.
 */
import {
  APP,
  CostUnit,
  canPay,
  DevelopType,
  GetAttrName,
  GetAttrValue,
  Label,
  loadPartnerEntrance,
  loadSuccessMessage,
  Node,
  onClick,
  registerController,
  resourceManager,
  rows,
  SUMMON_MESSAGE,
  withPopUp,
} from '../ui/index.ts';
import { type Partner, shardsFor } from './partner.ts';
import { PartnerFigure } from './partner-figure.ts';

/**
 * Makes a partner from its shards. Their number: `content/tables/growth/partners.ts`. Shards come from draws
 * (`content/tables/goods/draws.ts`) and shops (`shops.ts` beside it).
 */
class BIZPartnerUnlock extends withPopUp({
  name: 'UIPartnerUnlock',
  load: () => resourceManager.resPrefabBag.loadUIPartnerUnlock(),
  ui: {
    figure: PartnerFigure,
    attrList: rows({ attrName: Label, value: Label }),
    cost: CostUnit,
    btnUnlock: Node,
  },
}) {
  override OnOpen(partner: Partner): void {
    loadPartnerEntrance();
    loadSuccessMessage(DevelopType.ItemActive);
    const { figure, attrList, cost, btnUnlock } = this.ui;
    const needed = shardsFor(partner);
    figure.Show(partner);
    // Each attribute is a triple of kind, id and sum; the name depends on the first two, the value
    // on the last two.
    attrList.show(partner.base_Attr, ({ attrName, value }, [kind, id, sum]) => {
      attrName.text = GetAttrName(kind, id);
      value.text = GetAttrValue(id, sum);
    });
    cost.node.active = needed !== undefined;
    // Without a number of shards there is no price, and the button gets no action here.
    if (!needed) return;
    cost.Show(partner.spItemId, needed);
    onClick(btnUnlock, () => this.unlock(cost));
  }

  /**
   * Takes item and amount from the cost unit, so the player pays what the screen shows.
   */
  private unlock({ itemId, need }: CostUnit): void {
    if (!canPay(itemId, need)) return;
    APP.DATA.PetData.SendUnlockPet(itemId, need, () =>
      APP.Tips.DevelopFeedback(DevelopType.ItemActive, SUMMON_MESSAGE),
    );
    this.Leave();
  }
}

registerController('BIZPartnerUnlock', BIZPartnerUnlock);

declare module '../core/screens.ts' {
  interface Screens {
    BIZPartnerUnlock: BIZPartnerUnlock;
  }
}
