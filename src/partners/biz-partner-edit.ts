import {
  APP,
  at,
  CURRENCIES,
  EventType,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  ShowAssets,
  textOf,
  UIRoleHead,
  UpdateButtonLabel,
  withView,
} from '../ui/index.ts';
import { type Partner, qualityOf } from './partner.ts';
import { PartnerCard } from './partner-card.ts';
import { PartnerFigure } from './partner-figure.ts';

const SAVE = 10094;
const EDIT = 10095;

const cards = rows({ card: at('', PartnerCard) });

/** All partners, and the two in the line-up, which can be changed at any time for free. */
class BIZPartnerEdit extends withView({
  name: 'UIPartnerEdit',
  load: () => resourceManager.resPrefabBag.loadUIPartner(),
  layer: 1,
  ui: {
    assets: Node,
    UIRoleInfo: UIRoleHead,
    left: PartnerFigure,
    right: PartnerFigure,
    btnEdit: Node,
    heading: Node,
    list: cards,
    editList: cards,
    editTip: Node,
    NoData: Node,
  },
}) {
  /** The partners by their places in the line-up, including changes that the server doesn't have yet or has refused. */
  private lineUp: (Partner | null)[] = [];
  /** The stored line-up, as unique ids, when `lineUp` was last taken from it. */
  private known: readonly number[] = [];
  /** The line-up before the player began to edit it; null while not editing. */
  private before: readonly (Partner | null)[] | null = null;

  override OnOpen(): void {
    const { ui } = this;
    ShowAssets(ui, ui.assets, CURRENCIES);
    this.before = null;
    this.known = [];
    onClick(ui.btnEdit, () => this.OnEditing());
    this.Listen(EventType.OnPetDataChange, this.OnRefresh);
    this.Listen(EventType.OnBagChanged, this.OnRefresh);
  }

  override OnRefresh(): void {
    this.takeStored();
    const { ui, lineUp } = this;
    const isEditing = this.before !== null;
    const [first = null, second = null] = lineUp;
    ui.left.Show(first);
    ui.right.Show(second);
    const partners = ResTablesConfig.Ins.getAllPartners().sort((a, b) => growthOf(b) - growthOf(a));
    ui.list.show(partners, ({ card }, partner) => {
      card.Show(partner, lineUp.includes(partner), () => this.openPartner(partner));
    });
    const owned = partners.filter(({ itemId }) => APP.DATA.PetData.GetIsHasPet(itemId));
    ui.editList.show(owned, ({ card }, partner) => {
      card.Show(partner, lineUp.includes(partner), () => this.OnSelect(partner));
    });
    UpdateButtonLabel(ui.btnEdit, textOf(isEditing ? SAVE : EDIT));
    ui.list.list.node.active = ui.heading.active = !isEditing;
    ui.editList.list.node.active = ui.editTip.active = isEditing;
    ui.NoData.active = isEditing && owned.length === 0;
  }

  /** The back button first cancels the editing. */
  OnCheckClickBack(): boolean {
    if (!this.before) return true;
    this.OnEditing(false);
    return false;
  }

  /** Starts editing the line-up, or ends it with or without saving. */
  OnEditing(save = true): void {
    const { list, editList } = this.ui;
    if (!this.before) this.before = [...this.lineUp];
    else {
      if (save) this.OnSave();
      else this.lineUp = [...this.before];
      this.before = null;
    }
    this.OnRefresh();
    list.list.scrollToTop();
    editList.list.scrollToTop();
  }

  /** Takes a partner out of the line-up, or puts it into a free place, otherwise into the second one. */
  OnSelect(partner: Partner): void {
    const { lineUp } = this;
    const place = lineUp.indexOf(partner);
    const free = lineUp.indexOf(null);
    if (place >= 0) lineUp[place] = null;
    else lineUp[free >= 0 ? free : 1] = partner;
    this.OnRefresh();
  }

  OnSave(): void {
    const [first, second] = this.lineUp;
    const { PetData } = APP.DATA;
    this.known = PetData.LineUp;
    const isSame = this.lineUp.every((partner, i) => partner && idOf(partner.itemId) === this.known[i]);
    if (!isSame) PetData.SendSetPetArrangement(first?.itemId, second?.itemId);
  }

  /** Shows the stored line-up if it has changed, as on another device. */
  private takeStored(): void {
    const stored = APP.DATA.PetData.LineUp;
    if (this.before || stored.join() === this.known.join()) return;
    this.known = stored;
    const partners = ResTablesConfig.Ins.getAllPartners();
    this.lineUp = stored.map((id) => partners.find(({ itemId }) => idOf(itemId) === id) ?? null);
  }

  private openPartner(partner: Partner): void {
    if (APP.DATA.PetData.GetIsHasPet(partner.itemId)) this.Additive('BIZPartnerDevelop', 0, partner);
    else this.Additive('BIZPartnerUnlock', partner);
  }
}

const idOf = (partner: number) => APP.DATA.PetData.GetPetUniqueId(partner);

/** Sort value: quality, then its steps, then the level. Partners that aren't owned come last. */
function growthOf(partner: Partner): number {
  const { qu, quLv } = qualityOf(partner);
  const level = APP.DATA.PetData.GetPetLevel(partner.itemId);
  return level === null ? qu : qu * 10_000 + quLv * 1000 + level;
}

registerController('BIZPartnerEdit', BIZPartnerEdit);

declare module '../core/screens.ts' {
  interface Screens {
    BIZPartnerEdit: BIZPartnerEdit;
  }
}
