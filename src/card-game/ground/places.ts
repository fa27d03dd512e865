// Where a player can go from the home of the card game. Each group of screens says so itself, in a file `place-….ts`:
//
//     registerPlace({
//       screen: 'BIZCardList',
//       name: '卡牌',
//       picture: 'place/cards',
//       at: 'row',
//       order: 1,
//       opensWith: FunctionType.Camp,
//     });
import type { Screens, ScreensToCome } from '../../core/screens.ts';
import { attempt } from '../../core/utils/attempt.ts';
import type { FunctionType } from '../tables/enums/functions.ts';
import { FunctionOpenConfig } from '../tables/stages.ts';
import { APP } from './app.ts';

export interface Place {
  /** What opens. */
  screen: keyof Screens | keyof ScreensToCome;
  name: string;
  /** In the bundle of the card game. */
  picture: string;
  /** The golden button, the one beside it, the row below, or the column of events. */
  at: 'start' | 'draw' | 'row' | 'event';
  /** Within the row or the column, the smallest first. */
  order?: number;
  /** It is closed until then: its row tells when it opens, and from when on its door shows. */
  opensWith?: FunctionType;
  /** A line on the button: how far the player is. */
  note?(): string;
  /** Something waits there. Screens ask `hasNews` below. */
  hasNews?(): boolean;
}

/** Whether something waits there; not when the place's own rule throws. */
export const hasNews = (place: Pick<Place, 'name' | 'hasNews'> | undefined): boolean =>
  attempt(`place ${place?.name}`, () => place?.hasNews?.()) ?? false;

type Door = Pick<Place, 'opensWith'>;

const all: Place[] = [];

export function registerPlace(place: Place): void {
  if (placeOf(place.screen)) throw new Error(`there are two places ${place.screen}`);
  all.push(place);
}

export function places(at: Place['at']): Place[] {
  return all.filter((place) => place.at === at).sort((a, b) => (a.order ?? 0) - (b.order ?? 0));
}

export const placeOf = (screen: string): Place | undefined => all.find((place) => place.screen === screen);

/** Asked aloud, a closed one tells why. */
export const isOpen = ({ opensWith }: Door, isSilent = true): boolean =>
  !opensWith || APP.Helper.ConditionHelper.IsFunctionOpen(opensWith, isSilent);

/** The player's level from which something is open. */
export const levelFor = (id: FunctionType): number => FunctionOpenConfig.Get(id)?.OpenParam1 ?? 1;

export function functionPicture(id: number): string {
  const { picture, JumpTo = '' } = FunctionOpenConfig.Get(id) ?? {};
  return picture || placeOf(JumpTo)?.picture || 'icon/star';
}

export const isInSight = ({ opensWith }: Door): boolean =>
  !opensWith || APP.Helper.ConditionHelper.IsFunctionCanShow(opensWith);

export function openPlace(place: Place): void {
  if (isOpen(place, false)) APP.BIZ.Active(place.screen as string);
}
