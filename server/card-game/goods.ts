// All goods of the card game are given by `gain` and paid by `spend`. `gain` returns the `awards` of a reply.

import { type Amount, amountsOf, asGained } from '../../src/card-game/rules/goods.ts';
import { GetComposeNeedCount } from '../../src/card-game/rules/pieces.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { ItemIDEnum } from '../../src/card-game/tables/enums/items.ts';
import { EmojiConfig, ItemConfig, ItemGroupConfig, SkinConfig } from '../../src/card-game/tables/goods.ts';
import { ExpConfig } from '../../src/card-game/tables/stages.ts';
import type { Gained } from '../../src/card-game/wire/records.ts';
import { checkPieceCount } from '../features/goods.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Player } from '../world/player.ts';
import { cards, history, items, skins } from './belongings.ts';
import { makeArms, makerOf, newCard } from './making.ts';
import { addExperience, profiles } from './player.ts';

export type { Amount };
/** Goods as replies list them. */
export type Award = Gained;

export const count = (player: Player, item: number): number => items.of(player)[item]?.num ?? 0;

const spendListeners: ((player: Player, cost: Amount) => void)[] = [];

/** Calls `note` for everything that players pay. */
export function onSpent(note: (player: Player, cost: Amount) => void): void {
  spendListeners.push(note);
}

/** Takes a price, or refuses the request if the player can't pay it. */
export function spend(player: Player, costs: readonly Amount[]): void {
  for (const [item, needed] of costs) {
    const left = count(player, item) - needed;
    // Without a count, `left` is NaN
    if (!(left >= 0)) refuse(Code.TOO_LITTLE);
    if (needed <= 0) continue;
    items.of(player)[item]!.num = left;
    for (const note of spendListeners) note(player, [item, needed]);
  }
}

/** Drop rates are parts of this. */
const CERTAIN = 10_000;

/** The contents of a group of goods. Random goods are drawn each time. */
export function goodsOf({ world }: Player, groupId: number): Amount[] {
  const { Items, Cnts, RandomItems, RandomCnts, RandomRates } =
    ItemGroupConfig.Get(groupId) ?? refuse(Code.NOT_FOUND);
  const sure = amountsOf(Items, Cnts);
  const maybe = amountsOf(RandomItems, RandomCnts);
  return [...sure, ...maybe.filter((_, i) => world.random.from(1, CERTAIN) <= RandomRates[i]!)];
}

/** Gives goods of any kind. Returns what the player got, which differs for cards that he already has. */
export function gain(player: Player, goods: readonly Amount[]): Award[] {
  const awards = new Map<number, number>();
  const note = (item: number, size: number) => awards.set(item, (awards.get(item) ?? 0) + size);
  const profile = profiles.of(player);
  const hadNobody = !profile.defaulthome;
  for (const [item, size] of goods) if (size > 0) receive(player, item, size, note);
  if (hadNobody) profile.defaulthome = rarestOf(goods);
  return asGained([...awards]);
}

/** The rarest card among the first ones that a player gets. The home screen shows it until he chooses another. */
const rarestOf = (goods: readonly Amount[]): number =>
  goods
    .flatMap(([item]) => CharacterConfig.Get(item) ?? [])
    .reduce((best, card) => (card.Rarity > best.Rarity ? card : best), new CharacterConfig()).ID;

type Note = (item: number, size: number) => void;

function receive(player: Player, item: number, size: number, note: Note): void {
  history.of(player)[item] ??= { key: item, value: 1 };
  if (CharacterConfig.Get(item)) {
    receiveCard(player, item, size, note);
    return;
  }
  note(item, size);
  const make = makerOf(item);
  if (make) {
    checkPieceCount(size);
    for (let i = 0; i < size; i++) make(player, item);
  } else if (SkinConfig.Get(item)) {
    const { buyskins, wearoff } = skins.of(player);
    if (!buyskins.includes(item)) for (const list of [buyskins, wearoff]) list.push(item);
  } else if (EmojiConfig.Get(item)) {
    const { emoji_ids } = skins.of(player);
    if (!emoji_ids.includes(item)) emoji_ids.push(item);
  } else if (item === ItemIDEnum.UserExp) {
    const before = profiles.of(player).level;
    addExperience(player, size);
    // Each new level refills some stamina: `RecoverStamina` in `content/card-game/tables/stages.ts`
    for (let level = before; level < profiles.of(player).level; level++)
      receive(player, ItemIDEnum.Stamina, ExpConfig.Get(level)?.RecoverStamina ?? 0, note);
  } else if (!makeArms(player, item)) {
    if (!ItemConfig.Get(item)) refuse(Code.NOT_FOUND);
    items.of(player)[item] ??= { id: item, num: 0 };
    items.of(player)[item]!.num += size;
  }
}

const cardListeners: ((player: Player, card: number) => void)[] = [];

/** Calls `greet` when a player gets a card for the first time. */
export function onNewCard(greet: (player: Player, card: number) => void): void {
  cardListeners.push(greet);
}

/** A card that the player already has turns into as many pieces as one is made of (`src/card-game/rules/pieces.ts`). */
function receiveCard(player: Player, id: number, size: number, note: Note): void {
  const isNew = !cards.of(player)[id];
  if (isNew) {
    cards.of(player)[id] = newCard(id);
    note(id, 1);
    for (const greet of cardListeners) greet(player, id);
  }
  const more = size - Number(isNew);
  if (more === 0) return;
  receive(player, CharacterConfig.Get(id)!.Chip, more * GetComposeNeedCount(id), note);
}
