import { APP } from '../../ground/app.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import type { DrawFestival, DrawTasks, DrawFestivals as Festivals } from '../../rules/draws.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import type { DrawActivityRecord } from '../../wire/draws.ts';
import { isIn, leftOf, windowOf } from '../schedule/time-windows.ts';

/** So many draws, and there is something for it. */
export class DrawFestivals {
  private acts: readonly DrawActivityRecord[] = [];

  Listen(): void {
    hear(S2C('gmact.GetDrawActivityActInfo'), ({ acts }) => {
      this.acts = acts;
    });
  }

  private get setUp(): Festivals | undefined {
    return APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.DrawActivity);
  }

  private openOnes(type: number): DrawFestival[] {
    const all = this.setUp?.DrawActivity ?? [];
    return all.filter((festival) => festival.ActivityType === type && isOpen(festival));
  }

  /** 1 is the one in rounds, 2 the one in steps. */
  IsDrawCardActOpen(type: number): DrawFestival | undefined {
    return this.openOnes(type)[0];
  }

  /** The one in steps for which draws from such pools count. */
  NeedShowNewDrawActivity(type: DrawType, kind: number): DrawFestival | undefined {
    return this.openOnes(2).find(({ GirlEffect, WeaponEffect }) =>
      (type === DrawType.card ? GirlEffect : WeaponEffect).includes(kind),
    );
  }

  tasksOf(id: number): DrawTasks | undefined {
    return this.setUp?.DrawActivityTesk.find(({ ActivityID }) => ActivityID === id);
  }

  GetDrawActivityNum(id: number): number {
    return this.acts.find(({ actid }) => actid === id)?.num ?? 0;
  }

  /** Of a step: 0 not yet, 1 ready, 2 taken. */
  stateOf(id: number, draws: number): number {
    const act = this.acts.find(({ actid }) => actid === id);
    return act?.status.find(({ key }) => key === draws)?.value ?? 0;
  }

  /** Something waits in one of them. */
  get hasNews(): boolean {
    return this.acts.some(({ actid }) => this.isReady(actid));
  }

  isReady(id: number): boolean {
    const act = this.acts.find(({ actid }) => actid === id);
    return act?.status.some(({ value }) => value === 1) ?? false;
  }

  /** Seconds. */
  timeLeft = (festival: DrawFestival): number => leftOf(windowOf(festival));
}

const isOpen = (festival: DrawFestival): boolean =>
  isIn(windowOf(festival)) &&
  APP.Helper.ConditionHelper.IsCompositeConditionEnough(
    festival.OpenCondition,
    festival.OpenParam1,
    festival.OpenParam2,
  );

keep('DrawFestivals', DrawFestivals);

declare module '../../ground/app.ts' {
  interface CardSlots {
    DrawFestivals: DrawFestivals;
  }
}
