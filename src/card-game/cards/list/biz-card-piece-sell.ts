/*
 * Lists the card pieces in the player's bag as rows of a panel, with progress towards what each
 * card still needs. The panel's factory picks the cards whose pieces are held, sorts them and sums
 * the counts for the header. A helper then turns each card into a row, reading the bags again for
 * its numbers.
 */
import { comparatorOf, PieceSell_Card } from '../../data/cards/helper/card-orders.ts';
import { type PanelRow, withPanel } from '../../panels/panel.ts';
import { GetDebrisComposeNeedCount } from '../../rules/pieces.ts';
import { GetTalentCost } from '../../rules/talents.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { APP, facePath, figureOf, registerController } from '../../toolbox/index.ts';

type Row = InstanceType<typeof CharacterConfig>;

function rowOf(cfg: Row): PanelRow {
  const { ID, Chip, Rarity, Rarity2, name, figure } = cfg;
  const held = APP.DATA.ItemBag.GetCount(Chip);
  const card = APP.DATA.CardBag.Get(ID);
  // For an owned card the goal is the price of its next talent, otherwise the pieces that make the
  // card.
  const need = card ? GetTalentCost(Rarity, Rarity2, card.upgradelevel) : GetDebrisComposeNeedCount(Chip);
  // With nothing left to buy, the bar is drawn as 1 of 1 with the bare count as its text, and only
  // then does the row get a button.
  const isFull = need <= 0;
  return {
    picture: facePath(figure || figureOf(ID)),
    rarity: Rarity,
    name: `${name}碎片`,
    text: isFull ? '天赋全会了，这些是多的' : card ? '留着，下一项天赋用得上' : '拼齐了就来报到',
    progress: isFull ? { now: 1, all: 1, text: String(held) } : { now: held, all: need },
    ...(isFull && { action: { text: '分解', tone: 'coral', go: () => APP.BIZ.Active('BIZResolve') } }),
  };
}

/**
 * The pieces of cards that the player has. Those that nothing needs any more can be decomposed. What they bring:
 * `ItemRetrieveConfig` in `content/card-game/tables/shops.ts`.
 */
export class BIZCardPieceSell extends withPanel(() => {
  // The order compares ids of pieces, not of cards, hence the wrapped Chip below.
  const inOrder = comparatorOf(PieceSell_Card);
  const held = CharacterConfig.rows()
    .filter(({ Chip }) => APP.DATA.ItemBag.GetCount(Chip) > 0)
    .sort((a, b) => inOrder({ id: a.Chip }, { id: b.Chip }));
  // Pieces, while the note counts cards: 10 of one and 5 of another give 15 and 2.
  const total = held.reduce((sum, { Chip }) => sum + APP.DATA.ItemBag.GetCount(Chip), 0);
  return {
    title: '碎片',
    line: '同一块拼图捡了三次，确实多了',
    scene: 'cards',
    state: {
      text: `${total}片`,
      note: `${held.length}位`,
      hint: held.length ? '拼图先拼边角' : '一片也没有，地扫得很干净',
    },
    rows: held.map(rowOf),
    next: { text: '看分身', go: () => APP.BIZ.Active('BIZClone') },
  };
}) {}

registerController('BIZCardPieceSell', BIZCardPieceSell);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCardPieceSell: BIZCardPieceSell;
  }
}
