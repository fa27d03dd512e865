import { settingOf } from '../../../config/legacy/system-config.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { type HeartFacts, type HeartStep, heartStep, isHeartMet } from '../../rules/hearts.ts';
import { CharacterConfig, type HeartLevelConfig } from '../../tables/cards.ts';
import { held } from '../goods/items.ts';
import type { Card } from './card.ts';

const chipOf = (cardId: number) => CharacterConfig.Get(cardId)?.Chip ?? 0;

const factsOf = ({ id, upgradelevel, loveLevel, heartlevel, exclusive }: Card): HeartFacts => ({
  id,
  talent: upgradelevel,
  love: loveLevel,
  hearts: Object.values(heartlevel),
  ...(exclusive && { exclusive }),
});

/** Hearts of the player's cards: which cards have one, and what its steps need. The rules are in `rules/hearts.ts`. */
export class GirlFlow {
  /** The card with which the heart page opens when it gets none; used once. */
  GetWayGirlID: number | null = null;

  /** The player's cards with a heart, the rarest last. */
  get Rare4GirlList(): Card[] {
    const least = settingOf('HeartGirlRareLimit');
    return APP.DATA.CardBag.Array.filter(({ cfg }) => cfg.Rarity >= least).sort(
      (a, b) => a.cfg.Rarity2 - b.cfg.Rarity2,
    );
  }

  CheckCondition(type: number, first: number, second: number, card: Card): boolean {
    return isHeartMet(factsOf(card), type, first, second);
  }

  StepOf(entry: number, level: number, rare: number): HeartStep | undefined {
    return heartStep(entry, level, rare, held);
  }

  /** Whether the player can pay the step if the card's own pieces replace all missing items. */
  RefreshMerge(entry: number, level: number, rare: number, cardId: number): boolean {
    const step = this.StepOf(entry, level, rare);
    return step !== undefined && chipOf(cardId) > 0 && held(chipOf(cardId)) >= step.pieces + step.substitutes;
  }

  Clear(): void {
    this.GetWayGirlID = null;
  }

  // Not called in this client

  SetData(): void {
    this.GetWayGirlID = null;
  }

  get Rare4GirlDic(): Record<number, Card> {
    return Object.fromEntries(this.Rare4GirlList.map((card) => [card.id, card]));
  }

  readonly ReturnRare4GirlCount = (): number => this.Rare4GirlList.length;

  /** Whether the player holds everything that a level costs, without replacing anything. */
  CheckItemEnough(
    { Entry, HeartLevel, IsRare }: InstanceType<typeof HeartLevelConfig>,
    cardId: number,
  ): boolean {
    const step = this.StepOf(Entry, HeartLevel, IsRare);
    return step === undefined || (step.hasOthers && held(chipOf(cardId)) >= step.pieces);
  }
}

registerRecord('GirlFlow', GirlFlow);

declare module '../../ground/app.ts' {
  interface CardRecords {
    GirlFlow: GirlFlow;
  }
}
