// Places: the buttons of the home screen, each of which opens a screen. Each group of screens registers its own in a
// file `place-….ts`:
//
//     registerPlace({
//       screen: 'BIZCardList',
//       name: '卡牌',
//       picture: 'place/cards',
//       at: 'row',
//       order: 1,
//       opensWith: FunctionType.Camp,
//     });
import type { Screens } from '../../core/screens.ts';
import { attempt } from '../../core/utils/attempt.ts';
import type { FunctionType } from '../tables/enums/functions.ts';
import { FunctionOpenConfig } from '../tables/stages.ts';
import { APP } from './app.ts';

export interface Place {
  /** The screen that it opens. */
  screen: keyof Screens;
  name: string;
  /** Path of a picture in the card game's bundle. */
  picture: string;
  /** Position: the golden start button, the draw button beside it, the scrolling row below, or the column of events. */
  at: 'start' | 'draw' | 'row' | 'event';
  /** Position within the row or the column, smallest first. */
  order?: number;
  /**
   * The function that unlocks this place. Its row in `FunctionOpenConfig` says at which level it opens and when it
   * shows.
   */
  opensWith?: FunctionType;
  /** A short text on the button, such as the player's progress. */
  note?(): string;
  /** Whether the place shows a red point. Screens call `hasNews` below, which also handles errors. */
  hasNews?(): boolean;
}

/** Whether a place shows a red point. False if its rule throws, which is logged. */
export const hasNews = (place: Pick<Place, 'name' | 'hasNews'> | undefined): boolean =>
  attempt(`place ${place?.name}`, () => place?.hasNews?.()) ?? false;

type Lockable = Pick<Place, 'opensWith'>;

const all: Place[] = [];

export function registerPlace(place: Place): void {
  if (placeOf(place.screen)) throw new Error(`there are two places ${place.screen}`);
  all.push(place);
}

export function places(at: Place['at']): Place[] {
  return all.filter((place) => place.at === at).sort((a, b) => (a.order ?? 0) - (b.order ?? 0));
}

export const placeOf = (screen: string): Place | undefined => all.find((place) => place.screen === screen);

/** Whether a place is unlocked. With `isSilent` false, a toast tells the player why it is locked. */
export const isOpen = ({ opensWith }: Lockable, isSilent = true): boolean =>
  !opensWith || APP.Helper.ConditionHelper.IsFunctionOpen(opensWith, isSilent);

/** The player level that unlocks a function. */
export const unlockLevel = (id: FunctionType): number => FunctionOpenConfig.Get(id)?.OpenParam1 ?? 1;

export function functionPicture(id: number): string {
  const { picture, JumpTo = '' } = FunctionOpenConfig.Get(id) ?? {};
  return picture || placeOf(JumpTo)?.picture || 'icon/star';
}

export const isVisible = ({ opensWith }: Lockable): boolean =>
  !opensWith || APP.Helper.ConditionHelper.IsFunctionCanShow(opensWith);

export function openPlace(place: Place): void {
  if (isOpen(place, false)) APP.BIZ.Active(place.screen as string);
}
