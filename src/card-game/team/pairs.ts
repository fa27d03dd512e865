import type { Card } from '../data/cards/card.ts';
import { IsActivableFettersCanActive } from '../data/cards/helper/bonds.ts';
import { ActivableFetterConfig, NewSkillConfig } from '../tables/cards.ts';
import { APP, askWithRetry, C2S, GetPropertyNumber, GetSkillName, word } from '../toolbox/index.ts';

/** An advantage that cards of a team have from each other: a pair skill, or a bonus for the same race. */
export interface Bond {
  cards: readonly [number, number];
  title: string;
  text: string;
  isActive: boolean;
  /** Whether each of `cards` is in the team. The view shows missing ones in grey. */
  present: readonly [boolean, boolean];
  /** The pair skill. */
  skill?: number;
  /** Activates the lasting attributes of this pair. Undefined if there are none to activate. */
  activate?(done: () => void): void;
}

/**
 * The lasting attributes of a card's pairs (`content/card-game/tables/cards.ts`): their text, and the ids of those that
 * aren't activated yet.
 */
function gainsOf(card: Card): { text: string; waiting: number[] } {
  const rows = card.cfg.ActivableFetters.flatMap((id) => ActivableFetterConfig.Get(id) ?? []);
  const open = rows.filter(
    ({ ID }) => card.activedFetters.includes(ID) || IsActivableFettersCanActive(card, ID),
  );
  const gains = open.flatMap(({ PropTypes, PropValues }) =>
    PropTypes.map((attribute, i) => GetPropertyNumber(attribute, PropValues[i] ?? 0)),
  );
  const waiting = open.flatMap(({ ID }) => (card.activedFetters.includes(ID) ? [] : ID));
  return { text: gains.join('，'), waiting };
}

/** Activates one after the other, and then calls `done`. */
function activateAll([first, ...others]: { baseid: number; fetter: number }[], done: () => void): void {
  if (first) askWithRetry(C2S('cultivate.KnightFetters'), first, () => activateAll(others, done));
  else done();
}

const isWith = (cards: readonly Card[], id: number) => cards.some(({ cfg }) => cfg.ID === id);

/** The pair skills of a team's cards, each once. */
export function pairBonds(cards: readonly Card[]): Bond[] {
  const skills = new Set(cards.map(({ cfg }) => cfg.CombSkill).filter(Boolean));
  return [...skills].flatMap((skill): Bond | [] => {
    const [first, second] = NewSkillConfig.Get(skill)?.CombRoles ?? [];
    if (!first || !second) return [];
    const present = [isWith(cards, first), isWith(cards, second)] as const;
    const isActive = present.every(Boolean);
    const two = [first, second].flatMap((id) => APP.DATA.CardBag.Get(id) ?? []);
    const waiting = two.flatMap((card) =>
      gainsOf(card).waiting.map((fetter) => ({ baseid: card.id, fetter })),
    );
    const gain = two[0] ? gainsOf(two[0]).text : '';
    const state = isActive ? 'pair_in_team' : two.length > 1 ? 'pair_are_friends' : 'pair_is_missing';
    const text = word(waiting.length ? 'pair_can_befriend' : state, gain);
    const bond = {
      cards: [first, second],
      title: GetSkillName(skill),
      text,
      isActive,
      present,
      skill,
    } as const;
    return waiting.length ? { ...bond, activate: (done) => activateAll(waiting, done) } : bond;
  });
}
