/*
 * Joins two sources by event id: the configured events, read afresh from `GMActivityManager` on
 * each access, and the player's progress, which the server sends and `acts` holds. `Begin` asks
 * for the progress, and the handler set up in `Listen` stores it. Which events are open depends on
 * the configuration alone, while counts and reward states come from `acts` alone and read as 0
 * until it arrives.
 */
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { C2S, hear, load, S2C } from '../../ground/requests.ts';
import type { DrawFestival, DrawTasks, DrawFestivals as Festivals } from '../../rules/draws.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import type { DrawActivityRecord } from '../../wire/draws.ts';
import { isIn, leftOf, windowOf } from '../schedule/time-windows.ts';

/**
 * Events that give rewards for a number of draws. Which draws count: `server/card-game/draws/season.ts`; rewards:
 * `festivalGoods` in `content/card-game/tables/offers.ts`.
 */
export class DrawFestivals {
  acts: readonly DrawActivityRecord[] = [];

  Listen(): void {
    hear(S2C('gmact.GetDrawActivityActInfo'), ({ acts }) => {
      // Replaces the whole list, so an event absent from the new message falls back to 0 draws and
      // unearned rewards.
      this.acts = acts;
    });
  }

  Begin(): void {
    load(C2S('gmact.GetDrawActivityActInfo'));
  }

  get config(): Festivals | undefined {
    return APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.DrawActivity);
  }

  private openFestivals(type: number): DrawFestival[] {
    const all = this.config?.DrawActivity ?? [];
    return all.filter((festival) => festival.ActivityType === type && isOpen(festival));
  }

  /** `type` 1 has rounds of several tasks, 2 has steps. */
  IsDrawCardActOpen(type: number): DrawFestival | undefined {
    // If several are open, the first in configuration order wins.
    return this.openFestivals(type)[0];
  }

  /** The event with steps that counts draws from this kind of pool. */
  NeedShowNewDrawActivity(type: DrawType, kind: number): DrawFestival | undefined {
    return this.openFestivals(2).find(({ GirlEffect, WeaponEffect }) =>
      (type === DrawType.card ? GirlEffect : WeaponEffect).includes(kind),
    );
  }

  tasksOf(id: number): DrawTasks | undefined {
    return this.config?.DrawActivityTesk.find(({ ActivityID }) => ActivityID === id);
  }

  GetDrawActivityNum(id: number): number {
    return this.acts.find(({ actid }) => actid === id)?.num ?? 0;
  }

  /** State of a step's reward: 0 not earned, 1 ready, 2 taken. */
  stateOf(id: number, draws: number): number {
    const act = this.acts.find(({ actid }) => actid === id);
    // `key` is the number of draws a step needs: with `{ key: 30, value: 1 }`, `stateOf(id, 30)`
    // gives 1, and a number without an entry gives 0.
    return act?.status.find(({ key }) => key === draws)?.value ?? 0;
  }

  /** Whether any event has a reward ready. */
  get hasNews(): boolean {
    return this.acts.some(({ actid }) => this.isReady(actid));
  }

  isReady(id: number): boolean {
    const act = this.acts.find(({ actid }) => actid === id);
    // One step in state 1 is enough; taken steps (2) don't count.
    return act?.status.some(({ value }) => value === 1) ?? false;
  }

  /** In seconds. */
  timeLeft = (festival: DrawFestival): number => leftOf(windowOf(festival));
}

/**
 * Both the time window and the player's condition must hold.
 */
const isOpen = (festival: DrawFestival): boolean =>
  isIn(windowOf(festival)) &&
  APP.Helper.ConditionHelper.IsCompositeConditionEnough(
    festival.OpenCondition,
    festival.OpenParam1,
    festival.OpenParam2,
  );

registerRecord('DrawFestivals', DrawFestivals);

declare module '../../ground/app.ts' {
  interface CardRecords {
    DrawFestivals: DrawFestivals;
  }
}
