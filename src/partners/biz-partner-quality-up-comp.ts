/*
 * Shows a partner's present quality beside the next one, with the price and the share of attack
 * each gives, and sends the request to raise it. Opening stores the partner and binds the taps;
 * each refresh then reads the quality anew and redraws portraits, shares, cost and button from it.
 * A tap on the button checks the item and amount that the cost unit holds, so the refresh must
 * have filled that unit first.
 */
import { qualitySteps } from '../data/index.ts';
import {
  APP,
  at,
  BoostRow,
  CostUnit,
  canPay,
  cell,
  DevelopType,
  EventType,
  GetPartnerOrCoreSpine,
  GetSkillIcon$,
  Label,
  loadTriumph,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  Sprite,
  StateButton,
  showQualityUp,
  textOf,
  withView,
} from '../ui/index.ts';
import { type Partner, qualityOf } from './partner.ts';
import { PartnerPortrait } from './partner-portrait.ts';

const HIGHEST = 10804;
const SHARE = 10885;

/**
 * Raises a partner's quality. A better one takes over a greater share of the character's attack. Costs and shares:
 * `content/tables/growth/partners.ts`.
 */
class BIZPartnerQualityUpComp extends withView({
  name: 'UIPartnerQualityUpComp',
  load: () => resourceManager.resPrefabBag.loadUIPartnerDevelop(),
  layer: 2,
  // The reply to an upgrade on the other tab may come after this one has opened.
  refreshOn: [EventType.OnPetDataChange, EventType.OnBagChanged],
  ui: {
    cur: PartnerPortrait,
    arrow: at('parts/grades/arrow', Node),
    next: PartnerPortrait,
    boostAttrList: BoostRow,
    skillList: rows({ icon: Sprite, sName: Label }),
    costRoot: Node,
    cost: CostUnit,
    btnUp: StateButton,
    skillDesc: cell({ sName: Label, icon: Sprite, desc: Label, quit: Node }),
  },
}) {
  private partner!: Partner;

  /**
   * The opener chooses where the screen goes: the node it passes as second argument comes back
   * unchanged.
   */
  protected override layer(_partner: Partner, root: Node): Node {
    return root;
  }

  override OnOpen(partner: Partner, _root: Node): void {
    const { skillList, skillDesc, btnUp } = this.ui;
    loadTriumph(DevelopType.QualityUp);
    this.partner = partner;
    // The description stays hidden until a skill is tapped.
    skillDesc.node.active = false;
    skillList.show(partner.skill, (row, skill) => {
      showSkill(row, skill);
      onClick(row.node, () => this.describe(skill));
    });
    onClick(skillDesc.quit, () => {
      skillDesc.node.active = false;
    });
    onClick(btnUp.node, () => this.raise());
  }

  override OnRefresh(): void {
    const { ui, partner } = this;
    const { now, next } = qualitySteps({ baseId: partner.itemId, ...qualityOf(partner) });
    // If there is no step for the present quality, everything drawn before stays as it is.
    if (!now) return;
    // `rate` counts tenths of a percent: 350 is shown as 35%.
    const share = ({ rate }: typeof now) => textOf(SHARE, `${rate / 10}%`);
    ui.cur.Show(partner, now.quality, now.level);
    // `next` is null at the highest quality, which leaves just the current portrait, without arrow
    // or price.
    ui.arrow.active = ui.next.node.active = ui.costRoot.active = next !== null;
    if (next) {
      ui.next.Show(partner, next.quality, next.level);
      ui.cost.Show(partner.spItemId, next.cost);
    }
    // At the highest quality both sides show the same share.
    ui.boostAttrList.Show(share(now), share(next ?? now));
    ui.btnUp.Show(next ? '升品' : textOf(HIGHEST), next !== null);
  }

  private describe(skill: number): void {
    const { skillDesc } = this.ui;
    showSkill(skillDesc, skill);
    skillDesc.desc.text = ResTablesConfig.Ins.getTableByName('skillTable')[skill]?.desc ?? '';
    skillDesc.node.active = true;
  }

  private raise(): void {
    const { itemId, need } = this.ui.cost;
    if (!canPay(itemId, need)) return;
    const { partner } = this;
    // Read before sending, because the reply's callback needs the old quality next to the new one.
    // Only `qu` is compared, so a raise within one quality passes two equal numbers.
    const before = qualityOf(partner).qu;
    APP.DATA.PetData.SendPetQualityUp(partner.itemId, () => {
      this.Refresh();
      // The reply may come after the player has closed the screen; the celebration is then left
      // out.
      if (!this.ui.isOpen) return;
      const draw = (place: Node) => GetPartnerOrCoreSpine(partner.itemId, place);
      showQualityUp(DevelopType.QualityUp, before, qualityOf(partner).qu, draw);
    });
  }
}

function showSkill({ icon, sName }: { icon: Sprite; sName: Label }, skill: number): void {
  sName.text = ResTablesConfig.Ins.getTableByName('skillTable')[skill]?.bulletName ?? '';
  GetSkillIcon$(skill, icon);
}

registerController('BIZPartnerQualityUpComp', BIZPartnerQualityUpComp);

declare module '../core/screens.ts' {
  interface Screens {
    BIZPartnerQualityUpComp: BIZPartnerQualityUpComp;
  }
}
