/*
 * Exchanges items in the player's possession for what they contain or restore. One request handles
 * items whose kind alone decides the result, through a table of functions; the other handles boxes
 * from which the player picks one entry of a group. Both check the request completely before they
 * spend the items, and give the goods last.
 */
import { ItemMinorType as Kind } from '../../src/card-game/tables/enums/cards.ts';
import { ItemIDEnum } from '../../src/card-game/tables/enums/items.ts';
import { ItemConfig, ItemGroupConfig } from '../../src/card-game/tables/goods.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Player } from '../world/player.ts';
import { checkCount } from './check-request.ts';
import { type Amount, gain, goodsOf, spend } from './goods.ts';
import { answerNamed } from './named.ts';

// Items that the player uses: drinks, and boxes with fixed, random or chosen goods. Effects: `ItemEffect` in
// `content/card-game/tables/items.ts`. There is no daily limit.

/** By kind: what so many items of the row bring. */
const USES: Partial<Record<Kind, (player: Player, effect: number, amount: number) => Amount[]>> = {
  // The effect is the amount for one item: with an effect of 20, three drinks bring 60.
  [Kind.StaminaRecover]: (_, effect, amount) => [[ItemIDEnum.Stamina, effect * amount]],
  [Kind.SpiritRecover]: (_, effect, amount) => [[ItemIDEnum.Spirit, effect * amount]],
  [Kind.Box_Random]: open,
  [Kind.Emoji_Random]: open,
  [Kind.BindItem]: open,
};

/**
 * Asks for the goods once per box instead of multiplying one result, so random boxes opened
 * together can differ.
 */
function open(player: Player, group: number, amount: number): Amount[] {
  return Array.from({ length: amount }, () => goodsOf(player, group)).flat();
}

const CHOICES: readonly number[] = [Kind.Box_Choose, Kind.GIRL_Choose, Kind.Skin_Choose];

answerNamed('cs.C2S_UseItem', (player, { id, amount }) => {
  checkCount(amount);
  const { MinorType, ItemEffect } = ItemConfig.Get(id) ?? refuse(Code.NOT_FOUND);
  // Kinds without an entry, among them the boxes with a choice, are refused before anything is
  // spent.
  const use = USES[MinorType as Kind] ?? refuse(Code.NOT_FOUND);
  spend(player, [[id, amount]]);
  return { award: gain(player, use(player, ItemEffect, amount)) };
});

answerNamed('cs.C2S_UseSelectBox', (player, { id, amount, group, target }) => {
  checkCount(amount);
  const { MinorType, ItemEffect } = ItemConfig.Get(id) ?? refuse(Code.NOT_FOUND);
  const { Items, Cnts } = ItemGroupConfig.Get(group) ?? refuse(Code.NOT_FOUND);
  const place = Items.indexOf(target);
  // The group comes from the request, so it must match the one that the item itself names.
  // Otherwise a cheap box could open any group. `place` is -1 if the group lacks the chosen item.
  if (!CHOICES.includes(MinorType) || ItemEffect !== group || place < 0) refuse(Code.NOT_FOUND);
  spend(player, [[id, amount]]);
  return { award: gain(player, [[target, Cnts[place]! * amount]]) };
});
