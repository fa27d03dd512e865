/*
 * Holds the server's record of the current bath beside the player's choices for the next one. The
 * record is replaced whole by pushes and by the replies to starting, heating and collecting, and
 * each callback runs after that. Questions about the bath are answered from this record, the clock
 * and the settings. Dates are separate: they combine the story list with locally saved marks and
 * the rewards noted on the card.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import type { HotSpringRecord } from '../../rules/refuge-replies.ts';
import { dateStories, SEATS } from '../../rules/spring.ts';
import { CharacterConfig, GirlLoveLevelConfig } from '../../tables/cards.ts';
import { GirlInviteConfig, ShowerAnimation } from '../../tables/modes.ts';
import type { Gained } from '../../wire/records.ts';
import { facts } from '../player/facts.ts';

type Awarded = (awards: Gained[]) => void;

/**
 * The hot spring: up to five cards rest together, and go on dates on which they tell a story. Duration, prices and
 * rewards: `src/card-game/rules/spring.ts`.
 */
export class HotSpring {
  /**
   * Null until a record arrives and after `Clear`; the queries treat that as an empty bath.
   */
  GirlHotSpringInfo: HotSpringRecord | null = null;
  /** Cards picked at random for the next bath. */
  RandomGirlIDs: number[] = [];
  readonly GirlShowerCntDailyLimit = 5;
  SpecialDateGirlID = 0;
  /** The cards and the bath item that the player has chosen. */
  SelectShowerGirlIDs: number[] = [];
  SelectShowertemID = 0;
  ShowerID = 1;

  Listen(): void {
    hear(S2C('refuge.HotSpring'), (record) => {
      // The record is stored before the event, so listeners that check red points see the new
      // bath.
      this.UpdateFromServer(record);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  }

  Init(): void {
    Object.assign(this, { RandomGirlIDs: [], SpecialDateGirlID: 0, SelectShowerGirlIDs: [], ShowerID: 1 });
    // `GirlHotSpringInfo` survives `Init`, and the chosen item is taken from it rather than reset.
    this.SelectShowertemID = this.GirlHotSpringInfo?.itemid ?? 0;
  }

  /**
   * Without an argument it sets the record to null. Nothing is merged with the old record.
   */
  UpdateFromServer(record: HotSpringRecord | null = null): void {
    this.GirlHotSpringInfo = record;
  }

  GetRandomGirlIDs(): number[] {
    // Candidates have an animation row, are shown in the card table and belong to the player. If
    // they fit the seats, all of them come, in table order.
    const mayCome = ShowerAnimation.rows()
      .map(({ GirlID }) => GirlID)
      .filter((id) => CharacterConfig.Get(id)?.show === 1 && APP.DATA.CardBag.IsHaveTheHero(id));
    this.RandomGirlIDs =
      mayCome.length <= SEATS
        ? mayCome
        : Array.from({ length: SEATS }, () => {
            // `splice` removes the chosen card, so no entry is drawn twice. With 8 candidates the
            // first index runs from 0 to 7 and the next from 0 to 6.
            const [card] = mayCome.splice(Math.floor(Math.random() * mayCome.length), 1);
            return card!;
          });
    return this.RandomGirlIDs;
  }

  StartShower(kids: readonly number[], showeritemid = 0, done?: () => void): void {
    askWithRetry(C2S('girlrooms.GirlIntoHotSpring'), { kids: [...kids], showeritemid }, ({ hot }) => {
      this.UpdateFromServer(hot);
      done?.();
    });
  }

  Heat(done?: () => void): void {
    askWithRetry(C2S('refuge.HotSpringHeat'), {}, ({ hot }) => {
      this.UpdateFromServer(hot);
      done?.();
    });
  }

  GetShowerFinishedAwards(done: Awarded): void {
    askWithRetry(C2S('girlrooms.HotSpringGetAward'), {}, ({ hot, award }) => {
      this.UpdateFromServer(hot);
      // The bath is over, so its item must not stay chosen for the next one.
      this.SelectShowertemID = 0;
      done(award);
    });
  }

  GetWatchStoryAward(baseid: number, playid: number, done: Awarded): void {
    // Passes on the awards without touching the bath's record.
    askWithRetry(C2S('girlrooms.HotSpringPlotGetAward'), { baseid, playid }, ({ award }) => done(award));
  }

  IsGettedStoryAward(card: number, story: number | string): boolean {
    const stories = APP.DATA.CardBag.Get(card)?.girlinvite || [];
    // Both sides become strings, because the story may come as a number or as text and 12 must
    // match '12'.
    return stories.some((id) => String(id) === String(story));
  }

  IsGirlShowering = (): boolean => (this.GirlHotSpringInfo?.kids.length ?? 0) > 0;

  /**
   * The last bath of the day must also have ended: with a limit of 2 and a count of 2, the answer
   * is false while cards are still in the water.
   */
  IsTodayShowerFinished(): boolean {
    const most = settingOf('DailyShowerNum');
    return (this.GirlHotSpringInfo?.count ?? 0) >= most && !this.IsGirlShowering();
  }

  /**
   * `IsGirlShowering` is true just when a record with cards exists, so the `!` on the record holds
   * behind the `&&`. Keep that order.
   */
  IsCanGetShowerAward = (): boolean =>
    this.IsGirlShowering() && APP.TIME.Now() >= this.GirlHotSpringInfo!.overtime;

  /** The number of the next story that a card can tell on a date; undefined for none. */
  nextStory(card: number): number | undefined {
    // A story stays new until 1 is saved under its number; a missing entry reads as 0.
    const isNew = (id: number) => APP.PlayerPrefsManager.GetInt(String(id), 0) !== 1;
    // Takes the first match in the order of `dateStories`: open, not marked locally, and its
    // reward not yet taken.
    return dateStories(card, facts).find(
      ({ id, isOpen }) => isOpen && isNew(id) && !this.IsGettedStoryAward(card, id),
    )?.id;
  }

  /**
   * Compares with undefined rather than testing for truth, so even a story numbered 0 would count.
   */
  IsTheGirlCanDate = (card: number): boolean => this.nextStory(card) !== undefined;

  Clear(): void {
    // Drops the record and the choices, but leaves `RandomGirlIDs` and `ShowerID` as they are.
    this.GirlHotSpringInfo = null;
    Object.assign(this, { SpecialDateGirlID: 0, SelectShowerGirlIDs: [], SelectShowertemID: 0 });
  }

  // Not called in this client

  IsHaveCanInvateGirl = (): boolean => APP.DATA.CardBag.Array.some(({ id }) => GirlInviteConfig.Get(id));

  GetMaxLoveLv(card: number): number {
    const { Rarity, Rarity2 } = CharacterConfig.Get(card) ?? {};
    const levels = GirlLoveLevelConfig.rows().filter(
      (row) => row.Rarity === Rarity && row.Rarity2 === Rarity2,
    );
    // The leading 0 is the result when no row matches; `Math.max` of nothing would be -Infinity.
    return Math.max(0, ...levels.map(({ Level }) => Level));
  }

  /** Seconds for a walk between two points. */
  CalcGirlSpeed = (x1: number, y1: number, x2: number, y2: number): number =>
    Math.max(0.1, Math.hypot(x2 - x1, y2 - y1) * 0.02);
}

registerRecord('HotSpring', HotSpring);

declare module '../../ground/app.ts' {
  interface CardRecords {
    HotSpring: HotSpring;
  }
}
