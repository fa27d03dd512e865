import {
  borrowedGrowth,
  guestsOf,
  type Lender,
  placePrice,
  strongestCards,
} from '../../src/card-game/rules/resonance.ts';
import { CabinConfig, CharacterConfig } from '../../src/card-game/tables/cards.ts';
import type { CardRecord } from '../../src/card-game/wire/records.ts';
import { Code, refuse } from '../game/refusal.ts';
import { deriveFrom } from '../world/derived.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { cards } from './belongings.ts';
import { areAllMet } from './conditions.ts';
import { spend } from './goods.ts';
import { answerNamed, tellNamed } from './named.ts';

// Cards that borrow levels, for free and as often as the player likes. What opens this and the number of places
// (`CabinConfig`): `content/card-game/tables/teams.ts`; prices of further places: `src/card-game/rules/resonance.ts`.

/** The cards in the resonance places, which borrow their level; 0 for an empty place. */
const resonancePlaces = part('card resonance', () => ({
  cards: Array<number>(CabinConfig.Get(1)?.CabinNumber ?? 0).fill(0),
  bought: 0,
}));

tellNamed([resonancePlaces], 'cultivate.S2C_Resonance', (player) => {
  const { cards: seated, bought } = resonancePlaces.of(player);
  const pos = seated.map((baseid, i) => ({ pos: i + 1, baseid, cdtime: 0 }));
  return { resonatesource: [{ pos, buycount: bought }] };
});

const isOpen = (player: Player): boolean => {
  const { OpenCondition, OpenParam1, OpenParam2 } = CabinConfig.Get(1)!;
  return areAllMet(player, OpenCondition, OpenParam1, OpenParam2);
};

const asLender = ({ id, level, awake }: CardRecord): Lender => ({
  ...{ id, level, awake },
  rarity: CharacterConfig.Get(id)!.Rarity,
});

const sourcesOf = (player: Player): Lender[] => strongestCards(Object.values(cards.of(player)).map(asLender));

const guests = (player: Player): number[] => guestsOf(resonancePlaces.of(player).cards, sourcesOf(player));

// Cards that have become lenders leave their places
deriveFrom([cards, resonancePlaces], (player) => {
  if (player.has(resonancePlaces.name) && isOpen(player)) resonancePlaces.of(player).cards = guests(player);
});

/** Whether the card borrows its levels. */
export const isSeated = (player: Player, card: number): boolean =>
  isOpen(player) && guests(player).includes(card);

/** A card's level and awakening as they count everywhere: its own, or those that resonance lends it. */
export function grownAs(player: Player, card: CardRecord): Pick<CardRecord, 'level' | 'awake'> {
  if (!isSeated(player, card.id)) return card;
  return borrowedGrowth(asLender(card), sourcesOf(player).at(-1) ?? card);
}

answerNamed('cultivate.C2S_ResonanceOnBattle', (player, { pos, baseid }) => {
  const { cards: seated } = resonancePlaces.of(player);
  if (!isOpen(player)) refuse(Code.NOT_YET);
  if (seated[pos - 1] === undefined || (baseid && !cards.of(player)[baseid])) refuse(Code.NOT_FOUND);
  // The strongest cards lend their level and can't borrow
  if (baseid && (seated.includes(baseid) || sourcesOf(player).some(({ id }) => id === baseid)))
    refuse(Code.IN_USE);
  seated[pos - 1] = baseid;
});

answerNamed('cultivate.C2S_ResonanceUnlockPos', (player) => {
  const state = resonancePlaces.of(player);
  if (!isOpen(player)) refuse(Code.NOT_YET);
  spend(player, [placePrice(state.bought) ?? refuse(Code.USED_UP)]);
  state.bought++;
  state.cards.push(0);
});
