/*
 * Shows a partner's level, the cost of the next one and the attributes before and after it, as a
 * tab inside `BIZPartnerDevelop`. Everything is drawn from `PetData` and the level table, again
 * after each change of the partners or the bag. A press on the button first checks the cost list
 * as last drawn, then sends the upgrade.
 */
import {
  APP,
  addGains,
  at,
  BoostRow,
  CostList,
  DevelopType,
  EventType,
  GetAttrName,
  GetAttrValue,
  gainsOf,
  type Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  StateButton,
  textOf,
  withView,
} from '../ui/index.ts';
import { type Partner, qualityOf } from './partner.ts';
import { PartnerPortrait } from './partner-portrait.ts';

const HIGHEST = 10087;

/**
 * Upgrades a partner by one level at a time. Highest level, costs and gains: `content/tables/growth/partners.ts`.
 * Levels can't be taken back.
 */
class BIZPartnerLevelUpComp extends withView({
  name: 'UIPartnerLevelUpComp',
  load: () => resourceManager.resPrefabBag.loadUIPartnerDevelop(),
  layer: 2,
  // The reply to an upgrade on the other tab may come after this one has opened.
  refreshOn: [EventType.OnPetDataChange, EventType.OnBagChanged],
  ui: {
    pet: PartnerPortrait,
    levelBoost: BoostRow,
    attrList: rows({ boost: at('', BoostRow) }),
    costList: CostList,
    btnUp: StateButton,
  },
}) {
  private partner!: Partner;

  /**
   * The hub passes the node that holds its tabs, and the view goes there.
   */
  protected override layer(_partner: Partner, root: Node): Node {
    return root;
  }

  override OnOpen(partner: Partner, _root: Node): void {
    this.partner = partner;
    onClick(this.ui.btnUp.node, () => this.raise());
  }

  override OnRefresh(): void {
    const { ui, partner } = this;
    const { PetData } = APP.DATA;
    const level = PetData.GetPetLevel(partner.itemId) ?? 0;
    // Rows are found by level alone, so all partners share them. At level 7 this is row 8; at the
    // highest level there is none, so both sides show the same level.
    const next = ResTablesConfig.Ins.getTableByName('TablePartnerLevelUp')[level + 1];
    const { qu, quLv } = qualityOf(partner);
    ui.pet.Show(partner, qu, quLv);
    ui.levelBoost.Show(`Lv.${level}`, `Lv.${next ? level + 1 : level}`);
    ui.costList.Show(next?.cost);
    ui.btnUp.Show(next ? '升级' : textOf(HIGHEST), next !== undefined);

    const sums = PetData.GetPetCurrentAttr(partner.itemId);
    // `addGains` changes the object it gets. Without the copy, the present values would already
    // include the next level.
    const then = { ...sums };
    addGains(then, next?.attr ?? []);
    ui.attrList.show(gainsOf(then), ({ boost }, [kind, id, next]) => {
      // An attribute that the next level adds for the first time has no present sum and shows as
      // 0.
      const words = (sum = 0) => `${GetAttrName(kind, id)}+${GetAttrValue(id, sum)}`;
      boost.Show(words(sums[`${kind}_${id}`]), words(next));
    });
  }

  private raise(): void {
    // `lacking` comes from the cost list that `OnRefresh` has filled, so the list must be up to
    // date before a press.
    const { lacking } = this.ui.costList;
    if (lacking) {
      APP.Tips.ShowItemNotEnough(lacking);
      return;
    }
    APP.DATA.PetData.SendPetLevelUp(this.partner.itemId, () => {
      this.Refresh();
      if (this.ui.isOpen) APP.Tips.DevelopFeedback(DevelopType.LevelUp);
    });
  }
}

registerController('BIZPartnerLevelUpComp', BIZPartnerLevelUpComp);

declare module '../core/screens.ts' {
  interface Screens {
    BIZPartnerLevelUpComp: BIZPartnerLevelUpComp;
  }
}
