/*
 * Fills one cell of the card list from either an owned card or the pieces of a missing one. Show
 * sets what both kinds share and binds the taps, then hands over to the branch for that kind. Both
 * branches end in the same progress bar, with the price of the card or of its next talent as the
 * goal. What a tap does is left to the caller, which passes in the actions.
 */
import type { Card } from '../../data/cards/card.ts';
import { canImprove, isLit } from '../../data/red-points/red-points.ts';
import { GetDebrisComposeNeedCount, NEVER } from '../../rules/pieces.ts';
import { GetTalentCost, talentsOf } from '../../rules/talents.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import {
  APP,
  at,
  Button,
  CardCell,
  frameRarity,
  Label,
  madeOf,
  Node,
  onClick,
  Pictures,
  ProgressBar,
  Sprite,
} from '../../toolbox/index.ts';
import { type Entry, hasEnoughPieces, isPieces, type PieceEntry } from './card-lists.ts';

/** What a tap on a cell does. */
interface CellActions {
  open(entry: Entry): void;
  compose(cardId: number): void;
}

/** A cell in the list of cards: the player's card, or the pieces of one that he lacks. */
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
  /**
   * A cell can be shown again with another entry, so each call sets the veil, the button and both
   * taps anew.
   */
  Show(entry: Entry, actions: CellActions): void {
    const { ui } = this;
    const isMissing = isPieces(entry);
    ui.veil.active = isMissing;
    ui.btnRecruit.node.active = isMissing && hasEnoughPieces(entry);
    onClick(ui.btnRecruit, () => actions.compose(entry.id));
    onClick(this.node, () => actions.open(entry));
    if (isMissing) this.showPieces(entry);
    else this.showCard(entry);
  }

  private showPieces(entry: PieceEntry): void {
    const { ui } = this;
    const need = GetDebrisComposeNeedCount(entry.pieceId);
    ui.card.Show(entry.id, { hasNews: hasEnoughPieces(entry) });
    // Clears the marks that an owned card may have left in this cell.
    ui.core.active = ui.fights.active = false;
    // A need that reaches NEVER hides the bar, as no count of pieces would fill it.
    this.showProgress(need < NEVER, entry.count, need);
  }

  private showCard(card: Card): void {
    const { ui } = this;
    const { cfg, exclusive, upgradelevel } = card;
    // Only a new card that hasn't been fed yet
    const isNew = card.originLevel === 1 && APP.DATA.CollectionBag.IsNew(card.id);
    const isLent = APP.DATA.Resonance.isPositionGirl(card.id);
    // Any one of three is enough: a possible improvement, a skin not yet worn, or a lit gift
    // point.
    const hasNews =
      canImprove(card) ||
      APP.DATA.CardSkins.HaveNoWaredSkin(card.id)[0] ||
      isLit(Type.GirlGiftRedot, card.id);
    ui.card.Show(card.id, {
      level: card.level,
      isLent,
      stars: card.awakeLevel,
      rarity: frameRarity(cfg.Rarity, card),
      isDressed: true,
      isNew,
      hasNews,
    });
    ui.fights.active = APP.DATA.Team.CardInsIsLineUp(card.uniqueId);
    ui.core.active = exclusive !== undefined;
    if (exclusive) Pictures.GetExclusiveIcon(exclusive.id, ui.coreIcon);
    const held = APP.DATA.ItemBag.GetCount(cfg.Chip);
    // Cards of a rarity without talents get no bar.
    this.showProgress(talentsOf(cfg.Rarity) > 0, held, GetTalentCost(cfg.Rarity, cfg.Rarity2, upgradelevel));
  }

  /** Shows pieces held and needed; only the held ones if nothing is left to buy with them. */
  private showProgress(isShown: boolean, held: number, need: number): void {
    const { ui } = this;
    ui.pieces.node.active = isShown;
    // Holding 45 of 30 fills the bar to 1 while the text still says 45/30. A need of 0 skips the
    // division.
    ui.pieces.progress = need > 0 ? Math.min(1, held / need) : 1;
    ui.piecesText.text = need > 0 ? `${held}/${need}` : String(held);
  }
}
