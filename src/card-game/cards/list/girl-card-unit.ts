import type { Card } from '../../data/cards/card.ts';
import { canImprove } from '../../data/red-points/red-points.ts';
import { GetDebrisComposeNeedCount, NEVER } from '../../rules/pieces.ts';
import { GetTalentCost, talentsOf } from '../../rules/talents.ts';
import {
  APP,
  at,
  Button,
  CardCell,
  Label,
  madeOf,
  Node,
  onClick,
  Pictures,
  ProgressBar,
  Sprite,
} from '../../toolbox/index.ts';
import { type Entry, isPieces, isWhole, type PieceEntry } from './card-lists.ts';

/** What a cell can lead to. */
export interface CellActions {
  open(entry: Entry): void;
  compose(cardId: number): void;
}

/** One of the cards in a list. */
export class GirlCardUnit extends madeOf({
  card: CardCell,
  veil: Node,
  fights: Node,
  core: Node,
  coreIcon: Sprite,
  pieces: ProgressBar,
  piecesText: at('pieces/text', Label),
  btnRecruit: Button,
}) {
  Show(entry: Entry, actions: CellActions): void {
    const { ui } = this;
    const isMissing = isPieces(entry);
    ui.veil.active = isMissing;
    ui.btnRecruit.node.active = isMissing && isWhole(entry);
    onClick(ui.btnRecruit, () => actions.compose(entry.id));
    onClick(this.node, () => actions.open(entry));
    if (isMissing) this.showPieces(entry);
    else this.showCard(entry);
  }

  private showPieces(entry: PieceEntry): void {
    const { ui } = this;
    const need = GetDebrisComposeNeedCount(entry.pieceId);
    ui.card.Show(entry.id, { hasNews: isWhole(entry) });
    ui.core.active = ui.fights.active = false;
    this.showProgress(need < NEVER, entry.count, need);
  }

  private showCard(card: Card): void {
    const { ui } = this;
    const { cfg, exclusive, upgradelevel } = card;
    // Whoever has been fed has been looked at.
    const isNew = card.originLevel === 1 && APP.DATA.CollectionBag.IsNew(card.id);
    const isLent = APP.DATA.Resonance.isPositionGirl(card.id);
    const hasNews = canImprove(card) || APP.DATA.CardSkins.HaveNoWaredSkin(card.id)[0];
    ui.card.Show(card.id, {
      level: card.level,
      isLent,
      stars: card.awakeLevel,
      isDressed: true,
      isNew,
      hasNews,
    });
    ui.fights.active = APP.DATA.Team.CardInsIsLineUp(card.uniqueId);
    ui.core.active = exclusive !== undefined;
    if (exclusive) Pictures.GetExclusiveIcon(exclusive.id, ui.coreIcon);
    const held = APP.DATA.ItemBag.GetCount(cfg.Chip);
    this.showProgress(talentsOf(cfg.Rarity) > 0, held, GetTalentCost(cfg.Rarity, cfg.Rarity2, upgradelevel));
  }

  /** Without anything left to pay for there is only the count. */
  private showProgress(isShown: boolean, held: number, need: number): void {
    const { ui } = this;
    ui.pieces.node.active = isShown;
    ui.pieces.progress = need > 0 ? Math.min(1, held / need) : 1;
    ui.piecesText.text = need > 0 ? `${held}/${need}` : String(held);
  }
}
