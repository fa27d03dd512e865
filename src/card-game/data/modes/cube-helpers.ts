import { APP } from '../../ground/app.ts';

/** Pictures of the enemies that help on a level (`ImageID`), by their places in the team; null where one was moved away. */
export type HelperPlaces = Record<number, number | null>;

const keyOf = (level: number): string => `magic_npc_stage${level}`;

/** Stored as `place|picture|place|picture|`. */
export function readPlaces(level: number): HelperPlaces {
  const fields = APP.PlayerPrefsManager.GetString(keyOf(level), '').split('|');
  const places: HelperPlaces = {};
  for (let i = 0; i < fields.length - 2; i += 2) {
    const picture = Number(fields[i + 1]);
    places[Number(fields[i])] = Number.isNaN(picture) ? null : picture;
  }
  return places;
}

/** The last `|` is left out when no place is free before the last helper. */
export function storePlaces(level: number, places: HelperPlaces): void {
  const pairs = Object.entries(places);
  const hasGap = pairs.length <= Math.max(...Object.keys(places).map(Number));
  const text = pairs.map(([place, picture]) => `${place}|${picture}`).join('|') + (hasGap ? '|' : '');
  APP.PlayerPrefsManager.SetString(keyOf(level), text);
}

export const forgetPlaces = (level: number): void => APP.PlayerPrefsManager.DeleteKey(keyOf(level));
