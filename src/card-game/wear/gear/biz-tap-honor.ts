/*
 * Shows the certificates for a card's honour level and moves the card on in two stages. While a
 * place is empty the button lays down the certificates, and once all are filled it raises the
 * level. `makeRecord` chooses the stage from `honoritems`, and each button checks again when
 * pressed before it sends a request. At the top level no button is left.
 */
import { canHonor } from '../../data/cards/card-actions.ts';
import { CanHonorLevelUp, CanOneKeyPut } from '../../data/cards/helper/honors.ts';
import { registerCardTab } from '../../panels/card-pages.ts';
import { honorRow } from '../../rules/honors.ts';
import { pieceOf } from '../../rules/pieces.ts';
import { HonorItemConfig } from '../../tables/cards.ts';
import {
  type Action,
  APP,
  askWithRetry,
  C2S,
  FunctionType,
  registerController,
  ShowItemDetails,
  word,
} from '../../toolbox/index.ts';
import { attributeLines, costPiece, valuesOf } from '../look/lines.ts';
import type { Piece } from '../look/piece.ts';
import { WearPage, type WearPageRecord } from '../look/wear-page.ts';

/**
 * The card home's page of honours. Three certificates raise the card's honour level, and are used up. What a level
 * costs and gives: `content/card-game/tables/bonds.ts`. There is no daily limit. Unlock level: `Honor` in
 * `content/card-game/tables/functions.ts`.
 */
export class BIZTapHonor extends WearPage {
  protected override makeRecord(): WearPageRecord {
    const { id, honorLevel, honoritems } = this.card;
    const row = honorRow(id, honorLevel);
    // No row for the next level means the top is reached: the button disappears and the hint
    // changes to the text for the highest level.
    const next = honorRow(id, honorLevel + 1);
    return {
      slots: row?.NeedItem.map((certificate, place) => this.certificate(certificate, place)) ?? [],
      lines: [
        { head: word('honor_level', honorLevel) },
        ...attributeLines(valuesOf(row, next)),
        { text: word(next ? 'honor_hint' : 'honor_has_max_lv') },
      ],
      actions: next ? [honoritems.includes(0) ? this.putAll() : this.levelUp()] : [],
    };
  }

  /**
   * Covers three cases: laid down, waiting in the bag (grey, with a news mark), or missing.
   */
  private certificate(certificate: number, place: number): Piece {
    const isThere = this.card.honoritems[place] !== 0;
    const go = () => ShowItemDetails(certificate, true);
    if (isThere || APP.DATA.HonorItemBag.GetCount(certificate))
      return { item: certificate, isChosen: isThere, isGrey: !isThere, hasNews: !isThere, go };
    // A missing certificate is shown as the pieces it is made from, with the amount needed. Every
    // certificate that can be missing needs a row here and a kind of piece.
    const { ComposeValue } = HonorItemConfig.Get(certificate)!;
    return { ...costPiece(pieceOf(certificate)!, ComposeValue), isChosen: false };
  }

  private putAll(): Action {
    // Taken out here because `go()` below is a method with its own `this`, which isn't the page.
    const { card, changed } = this;
    return {
      text: '贴上去',
      tone: CanOneKeyPut(card) ? 'gold' : 'grey',
      go() {
        // The helper is asked anew on pressing. If it finds nothing, the empty list leaves
        // `places` undefined and no request is sent.
        const [, places] = CanOneKeyPut(card, true) || [];
        if (places) askWithRetry(C2S('cultivate.HonorPutItems'), { baseid: card.id, places }, changed);
      },
    };
  }

  private levelUp(): Action {
    const { card, changed } = this;
    // The cost stands in the row of the current level, and only its first entry is shown as the
    // price.
    const { CostItem, CostValue } = honorRow(card.id, card.honorLevel)!;
    return {
      text: '领奖',
      tone: 'gold',
      price: { value: CostItem[0]!, size: CostValue[0]! },
      go: () => {
        if (!CanHonorLevelUp(card, true, true)) return;
        askWithRetry(C2S('cultivate.HonorLevelUp'), { baseid: card.id }, () => {
          // The answer may arrive after the page was left; cheering and refreshing are then
          // skipped.
          if (!this.IsActive) return;
          this.host.Cheer(card);
          changed();
        });
      },
    };
  }
}

registerController('BIZTapHonor', BIZTapHonor);
registerCardTab({
  index: 6,
  screen: 'BIZTapHonor',
  name: '奖状',
  picture: 'tab/honor',
  opensWith: FunctionType.Honor,
  // Cards outside the line-up show no news, even if their honour could be raised.
  hasNews: (card) => APP.DATA.Team.CardInsIsLineUp(card.uniqueId) && canHonor(card),
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapHonor: BIZTapHonor;
  }
}
