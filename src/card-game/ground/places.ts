// Where a player can go from the home of the card game. Each group of screens says so itself, in a file `place-….ts`:
//
//     registerPlace({
//       screen: 'BIZCardList',
//       name: '卡牌',
//       picture: 'place/cards',
//       at: 'row',
//       order: 1,
//       isOpen: () => APP.DATA.CardBag.Count() > 0,
//     });
import type { Screens, ScreensToCome } from '../../core/screens.ts';
import { toast } from '../../net/feedback.ts';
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
  /** A closed place shows and tells why: see `closed`. Without this it is always open. */
  isOpen?(): boolean;
  /** What a tap on a closed place says. */
  closed?(): string;
  /** A line on the button: how far the player is. */
  note?(): string;
  /** Something waits there. */
  hasNews?(): boolean;
}

const all: Place[] = [];

export function registerPlace(place: Place): void {
  if (placeOf(place.screen)) throw new Error(`there are two places ${place.screen}`);
  all.push(place);
}

export function places(at: Place['at']): Place[] {
  return all.filter((place) => place.at === at).sort((a, b) => (a.order ?? 0) - (b.order ?? 0));
}

export const placeOf = (screen: string): Place | undefined => all.find((place) => place.screen === screen);

/** A closed one tells why. */
export function openPlace({ screen, isOpen, closed, name }: Place): void {
  if (isOpen?.() ?? true) APP.BIZ.Active(screen as string);
  else toast(closed?.() ?? `${name}还没开门`);
}
