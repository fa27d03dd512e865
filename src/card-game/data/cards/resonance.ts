import { type EventCallback, EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { BIBehaviourEnum } from '../../../net/report/behaviour.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import { guestsOf, strongestCards } from '../../rules/resonance.ts';
import { CabinConfig } from '../../tables/cards.ts';
import type { ResonanceRecord } from '../../wire/records.ts';
import type { Card } from './card.ts';

const EVER_OPENED = 'OPEN_RESONANCE';

/**
 * Resonance: the player puts weak cards into its places, and they take the levels of the weakest of his strongest
 * cards. Which cards lend their level, and prices of places: `src/card-game/rules/resonance.ts`.
 */
export class Resonance {
  data: ResonanceRecord | null = null;
  /** The strongest cards, which lend their levels, from the strongest down. */
  sourcesCards: Card[] = [];
  /** Ids of the cards that borrow levels. */
  effects: number[] = [];
  minLevel = 0;
  minAwakeLevel = 0;

  Listen(): void {
    hear(S2C('cultivate.Resonance'), (record) => this.SetData(record));
    EventManager.AddListener(EventType.OnTeamInfoChange, this.onChange);
  }

  /** A new player level may open the resonance. */
  private readonly onChange: EventCallback = () => this.Refresh();

  Clear(): void {
    EventManager.RemoveListener(EventType.OnTeamInfoChange, this.onChange);
  }

  private get row(): InstanceType<typeof CabinConfig> {
    return CabinConfig.Get(1) ?? new CabinConfig();
  }

  private get places(): ResonanceRecord['resonatesource'][0]['pos'] {
    return this.data?.resonatesource[0]?.pos ?? [];
  }

  get sources(): number[] {
    return this.sourcesCards.map(({ id }) => id);
  }

  SetData(record: ResonanceRecord): void {
    this.data = record;
    this.Refresh();
  }

  /** Call it whenever a card has grown: the strongest cards may have changed. */
  Refresh(): void {
    const isOpen = this.data !== null && this.isOpenResonance();
    if (isOpen) this.reportFirst();
    this.sourcesCards = strongestCards(APP.DATA.CardBag.Array.map(asLender)).map(({ card }) => card);
    [this.minLevel, this.minAwakeLevel] = this.GetMinResonance();
    this.effects = isOpen ? this.placeGuests() : [];
    this.FreshResonanceCardData();
  }

  private placeGuests(): number[] {
    const guests = guestsOf(
      this.places.map(({ baseid }) => baseid),
      this.sourcesCards,
    );
    for (const [i, place] of this.places.entries()) place.baseid = guests[i]!;
    return guests.filter(Boolean);
  }

  /** Lends levels to the cards in the places, and to no others. */
  FreshResonanceCardData(): void {
    for (const card of APP.DATA.CardBag.Array) card.ClearResonanceData();
    for (const id of this.effects) {
      APP.DATA.CardBag.Get(id)?.SetResonanceData(this.minLevel, this.minAwakeLevel);
    }
  }

  private reportFirst(): void {
    if (APP.PlayerPrefsManager.HasKey(EVER_OPENED)) return;
    APP.PlayerPrefsManager.SetInt(EVER_OPENED, 1);
    APP.Helper.BIHelper.Send(BIBehaviourEnum.Open_Resonance, APP.TIME.Now());
  }

  isOpenResonance(): boolean {
    const { OpenCondition, OpenParam1, OpenParam2 } = this.row;
    return APP.Helper.ConditionHelper.IsCompositeConditionEnough(OpenCondition, OpenParam1, OpenParam2);
  }

  /** The condition that still keeps the resonance closed; empty once it is open. */
  ShowConditionStr(): string {
    const { OpenCondition, OpenParam1, OpenParam2 } = this.row;
    const isMet = (i: number) =>
      APP.Helper.ConditionHelper.IsConditionEnough(OpenCondition[i]!, OpenParam1[i]!, OpenParam2[i]);
    if (!isMet(0)) return word('GirlResonance_9', OpenParam1[0]!);
    return isMet(1) ? '' : word('GirlResonance_10', this.cardsToOpen);
  }

  /** The player's cards that count for the opening, and how many it takes: "3/6". */
  get cardsToOpen(): string {
    const { OpenParam1, OpenParam2 } = this.row;
    const held = APP.DATA.CardBag.Array.filter(({ cfg }) => cfg.Rarity >= OpenParam1[1]!).length;
    return `${held}/${OpenParam2[1]}`;
  }

  ResonanceGirls(): Card[] {
    return this.sourcesCards;
  }

  isResonanceGirl(cardId: number): boolean {
    return this.sources.includes(cardId);
  }

  isPositionGirl(cardId: number): boolean {
    return this.effects.includes(cardId);
  }

  /** The places, the last one first. */
  PositionGirls() {
    return [...this.places].sort((a, b) => b.pos - a.pos);
  }

  /** The levels that are lent: those of the weakest source. */
  GetMinResonance(): [level: number, awakeLevel: number] {
    const weakest = this.sourcesCards.at(-1);
    return weakest ? [weakest.originLevel, weakest.originAwakeLevel] : [0, 0];
  }

  GetBuyCount(): number {
    return this.data?.resonatesource[0]?.buycount ?? 0;
  }

  /** Cards that would gain levels in a place: their own level is below the one that they would borrow. */
  possibleGuests(): Card[] {
    const [level] = this.GetMinResonance();
    return APP.DATA.CardBag.Array.filter(
      ({ id, originLevel }) => originLevel < level && !this.isResonanceGirl(id) && !this.isPositionGirl(id),
    );
  }

  /** Whether a place is free, and a card can use it. */
  ShowRedot(): boolean {
    return (
      this.data !== null &&
      this.isOpenResonance() &&
      this.possibleGuests().length > 0 &&
      (!this.places.length || this.places.some(({ baseid, cdtime }) => !baseid && !cdtime))
    );
  }

  /** Call it when a card is at level 1 again: it may have lent its level. */
  AfterReborn(): void {
    this.Refresh();
  }
}

const asLender = (card: Card) => ({
  card,
  id: card.id,
  rarity: card.cfg.Rarity,
  level: card.originLevel,
  awake: card.originAwakeLevel,
});

registerRecord('Resonance', Resonance);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Resonance: Resonance;
  }
}
