import type { Card } from '../data/cards/card.ts';
import { CharacterAwakePassiveConfig } from '../tables/cards.ts';
import { PassiveType, RACES } from '../tables/enums/cards.ts';
import { APP, GetPropertyNumber, GetRaceText, plainName, word } from '../toolbox/index.ts';
import { type Bond, pairBonds } from './pairs.ts';

export type { Bond };

/**
 * The attributes that a card gains from others of its race; null if its stars haven't unlocked that. Values:
 * `content/card-game/tables/growth.ts`.
 */
function raceGain({ id, awakeLevel }: Card, others: number): string | null {
  const rows = Object.values(CharacterAwakePassiveConfig.data?.[id] ?? {});
  const row = rows.find(
    ({ PassiveType: type, Level }) => type === PassiveType.RaceAttChange && Level <= awakeLevel,
  );
  if (!row) return null;
  const [attribute = 0, amount = 0, each = 0] = row.PassiveParams;
  return GetPropertyNumber(attribute, amount + each * others);
}

/** Bonds between cards of the same race. */
function raceBonds(cards: readonly Card[]): Bond[] {
  return RACES.flatMap((race) => {
    const same = cards.filter(({ cfg }) => cfg.Race === race);
    const [first, second] = same;
    if (!first || !second) return [];
    const gains = same.flatMap((card) => {
      const gain = raceGain(card, same.length - 1);
      return gain ? word('race_bonus', plainName(card.cfg.ID), gain) : [];
    });
    return {
      cards: [first.cfg.ID, second.cfg.ID],
      title: word('race_in_team', GetRaceText(race), same.length),
      text: gains[0] ?? word('race_bonus_later'),
      isActive: gains.length > 0,
      present: [true, true],
    };
  });
}

/**
 * All bonds of a team: first those that can be activated for good, then active ones, then those that the player has
 * the cards for.
 */
export function bondsOf(cards: readonly Card[]): Bond[] {
  const rank = ({ isActive, skill, cards: two, activate }: Bond) => {
    if (activate) return -1;
    if (isActive) return 0;
    return !skill || two.every((id) => APP.DATA.CardBag.IsHaveTheHero(id)) ? 1 : 2;
  };
  return [...pairBonds(cards), ...raceBonds(cards)].sort((a, b) => rank(a) - rank(b));
}
