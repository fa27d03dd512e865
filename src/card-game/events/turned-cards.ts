import { APP, type Goods } from '../toolbox/index.ts';

// The server only counts how many cards were turned today. This device remembers which ones, and their goods.

const KEY = 'flip_turned';

/** Today's turned cards: goods by the card's place. */
export function turnedToday(): Map<number, Goods> {
  const [day, ...cards] = APP.PlayerPrefsManager.GetString(KEY, '', true).split('|');
  if (day !== APP.TIME.GetTodayStr()) return new Map();
  return new Map(
    cards.map((card) => {
      const [place = 0, value = 0, size = 0] = card.split(':').map(Number);
      return [place, { value, size }];
    }),
  );
}

export function noteTurned(place: number, goods: Goods): void {
  const cards = [...turnedToday().set(place, goods)].map(([at, { value, size }]) => `${at}:${value}:${size}`);
  APP.PlayerPrefsManager.SetString(KEY, [APP.TIME.GetTodayStr(), ...cards].join('|'), true);
}
