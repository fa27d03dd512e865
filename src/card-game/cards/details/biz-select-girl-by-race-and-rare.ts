import type { Card } from '../../data/cards/card.ts';
import { CardChoice } from '../../panels/biz-card-choice.ts';
import { nextAwakening } from '../../rules/levels.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { APP, ItemIDEnum, registerController, word } from '../../toolbox/index.ts';

/** Pieces of other cards that an awakening uses: their number for each card, and the total. */
export interface GivenPieces {
  card: { id: number; num: number }[];
  total: number;
}

/**
 * Lets the player choose which cards of the same race and rarity give their pieces. A tap on a card takes as many as
 * are still needed.
 */
export class BIZSelectGirlByRaceAndRare extends CardChoice {
  override OnOpen(known: GivenPieces, card: Card, done: (given: GivenPieces) => void): void {
    const { Race, Rarity } = card.cfg;
    const { costs = [] } = nextAwakening(card.id, card.awakeLevel) ?? {};
    const [, need = 0] = costs.find(([item]) => item === ItemIDEnum.Same_RaceAndRareGirl) ?? [];
    const given = new Map(known.card.map(({ id, num }) => [id, num]));
    const total = () => [...given.values()].reduce((sum, num) => sum + num, 0);
    const held = (id: number) => APP.DATA.ItemBag.GetCount(CharacterConfig.Get(id)!.Chip);
    const cards = CharacterConfig.rows()
      .filter((row) => row.Race === Race && row.Rarity === Rarity && held(row.ID) > 0)
      .map(({ ID }) => ID);
    this.offer({
      title: word('choose_pieces'),
      note: word('choose_pieces_note', need),
      cards,
      countOf: (id) => `${given.get(id) ?? 0}/${held(id)}`,
      isChosen: (id) => given.has(id),
      choose: (id) => {
        if (given.delete(id)) return;
        const num = Math.min(held(id), need - total());
        if (num > 0) given.set(id, num);
      },
      confirm: () => done({ card: [...given].map(([id, num]) => ({ id, num })), total: total() }),
    });
  }
}

registerController('BIZSelectGirlByRaceAndRare', BIZSelectGirlByRaceAndRare);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZSelectGirlByRaceAndRare: BIZSelectGirlByRaceAndRare;
  }
}
