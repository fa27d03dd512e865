import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import type { CardRecord, ListUpdate } from '../../wire/records.ts';
import { Bag } from '../bag.ts';
import { Card } from './card.ts';

/** Cards of this rarity or above are never marked as replaceable by a rarer one. */
const BEST_RARITY = 4;

/** The player's cards, each once. What a second one becomes: `receiveCard` in `server/card-game/goods.ts`. */
export class CardBag extends Bag<CardRecord, Card> {
  protected readonly type = Card;

  Listen(): void {
    hear(S2C('cultivate.GetKnight'), (told: ListUpdate<CardRecord>) => {
      this.applyUpdate(told);
      // The resonance lends the levels of the strongest cards, and those may have changed.
      APP.DATA.Resonance.Refresh();
    });
  }

  IsHaveTheHero(id: number): boolean {
    return this.Dic.has(id);
  }

  GetTotalCount(): number {
    return this.Dic.size;
  }

  /** An empty card, which isn't added to the bag. */
  GetTempCard(): Card {
    return new Card();
  }

  /** Whether the player has a rarer card outside the line-up. */
  GetFreeRareBetter(card: Card): boolean {
    const rarity = card.GetShowRarity();
    return (
      rarity < BEST_RARITY &&
      this.Array.some((other) => other.GetShowRarity() > rarity && !APP.DATA.Team.CardIsLineUp(other.id))
    );
  }

  /** Whether the player has at least `count` cards of at least this rarity. */
  RarityGirlNum(rarity: number, count: number): boolean {
    return this.Array.filter(({ cfg }) => cfg.Rarity >= rarity).length >= count;
  }

  // Not called in this client

  readonly IsOwned = (id: number): boolean => this.Dic.has(id);
}

registerRecord('CardBag', CardBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardBag: CardBag;
  }
}
