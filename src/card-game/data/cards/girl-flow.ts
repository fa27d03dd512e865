import { settingOf } from '../../../config/legacy/SystemConfig.ts';
import { APP } from '../../ground/app.ts';
import { keep } from '../../ground/slots.ts';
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

/** The cards that have a heart, and what its entries ask for. */
export class GirlFlow {
  /** Whose heart opens next when nobody says; it is forgotten then. */
  GetWayGirlID: number | null = null;

  /** Those of the rarest come last. */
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

  /** Whether the step can be paid when the card's pieces stand in for all that is short. */
  RefreshMerge(entry: number, level: number, rare: number, cardId: number): boolean {
    const step = this.StepOf(entry, level, rare);
    return step !== undefined && chipOf(cardId) > 0 && held(chipOf(cardId)) >= step.pieces + step.instead;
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

  /** Whether all that a level costs is there as it is. */
  CheckItemEnough(
    { Entry, HeartLevel, IsRare }: InstanceType<typeof HeartLevelConfig>,
    cardId: number,
  ): boolean {
    const step = this.StepOf(Entry, HeartLevel, IsRare);
    return step === undefined || (step.isHeld && held(chipOf(cardId)) >= step.pieces);
  }
}

keep('GirlFlow', GirlFlow);

declare module '../../ground/app.ts' {
  interface CardSlots {
    GirlFlow: GirlFlow;
  }
}
