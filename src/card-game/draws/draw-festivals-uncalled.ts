import { load } from '../ground/requests.ts';
import type { DrawFestival, DrawTasks } from '../rules/draws.ts';
import type { DrawType } from '../tables/enums/cards.ts';
import { APP, askWithRetry, C2S, showAwards } from '../toolbox/index.ts';
import type { Pair } from '../wire/records.ts';

// Festivals for draws, by their id

type Found = [isFound: boolean, id: number];
const found = (festival: DrawFestival | undefined): Found => [Boolean(festival), festival?.ActivityID ?? 0];

/** `type` 1 has rounds of several tasks, 2 has steps. */
export const IsDrawCardActOpen = (type: number): Found =>
  found(APP.DATA.DrawFestivals.IsDrawCardActOpen(type));
/** The festival with steps that counts draws from this kind of pool. */
export const NeedShowNewDrawActivity = (type: DrawType, kind: number): Found =>
  found(APP.DATA.DrawFestivals.NeedShowNewDrawActivity(type, kind));

/** A festival and its tasks; empty if there are none. */
export function GetDrawActivityInfo(id: number): [Partial<DrawFestival>, Partial<DrawTasks>] {
  const { DrawFestivals } = APP.DATA;
  const festival = DrawFestivals.config?.DrawActivity.find(({ ActivityID }) => ActivityID === id);
  return [festival ?? {}, DrawFestivals.tasksOf(id) ?? {}];
}

/** Loads the progress, if a festival is open. */
export function DrawCardActivity(done?: () => void): void {
  if ([1, 2].some((type) => IsDrawCardActOpen(type)[0])) load(C2S('gmact.GetDrawActivityActInfo'), done);
}

/** Takes the reward for a number of draws. */
export function GetDrawActivityTask(actid: number, num: number, done?: () => void): void {
  askWithRetry(C2S('gmact.GetDrawActivityActTask'), { actid, num }, ({ award }) => {
    showAwards(award);
    done?.();
  });
}

const actOf = (id: number) => APP.DATA.DrawFestivals.acts.find(({ actid }) => actid === id);
export const GetDrawActivityNum = (id: number): number => actOf(id)?.num ?? 0;
/** The state of each step's reward: 0 not earned, 1 ready, 2 taken. Without progress, 0. */
export const GetDrawActivityStatus = (id: number): readonly Pair[] | 0 => actOf(id)?.status ?? 0;
export const IsGetReward = (id: number, draws: number): boolean =>
  APP.DATA.DrawFestivals.stateOf(id, draws) === 1;
export const IsGettenReward = (id: number, draws: number): boolean =>
  APP.DATA.DrawFestivals.stateOf(id, draws) === 2;
export const IsGetAllReward = (id: number): boolean =>
  (actOf(id)?.status ?? []).every(({ value }) => value === 2);
export const NeedDrawActivityShowRedot = (id: number): boolean => APP.DATA.DrawFestivals.isReady(id);
