/*
 * Puts shared arms on cards, raises their level and lays items into their slots. Wearing is
 * recorded twice: a piece lists its wearers in `knightids`, and a card lists its pieces by place
 * in `resarms`, with 0 for an empty place. A change must keep both lists in step, which `takeOff`
 * does for removals. Each request that changes something first checks that the function is open to
 * the player.
 */
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { ItemMinorType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ItemConfig, ResArmsConfig, ResArmsPassiveConfig } from '../../../src/card-game/tables/goods.ts';
import type { ArmsRecord } from '../../../src/card-game/wire/records.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { arms, cards } from '../belongings.ts';
import { checkFunction } from '../conditions.ts';
import { count, spend } from '../goods.ts';
import { answerNamed, pushNamed } from '../named.ts';

// Arms that several cards share. Prices of levels and the number of wearers: `ResArmsConfig` in
// `content/card-game/tables/gear.ts`. Wearing them is free, and nothing has a daily limit.

const armsOf = (player: Player, id: number): ArmsRecord => arms.of(player)[id] ?? refuse(Code.NOT_FOUND);
/**
 * Expects a row for the piece's present level; a level-up checks that the next row exists before
 * it raises the level.
 */
const rowOf = ({ baseid, level }: ArmsRecord) => ResArmsConfig.Get(baseid, level)!;

/**
 * Clears both records of the wearing. A missing piece or card is passed over, so the other side is
 * still cleared.
 */
function takeOff(player: Player, id: number, cardId: number): void {
  const worn = arms.of(player)[id];
  if (worn) worn.knightids = worn.knightids.filter((each) => each !== cardId);
  const card = cards.of(player)[cardId];
  if (card) card.resarms = card.resarms.map((each) => (each === id ? 0 : each));
}

answerNamed(
  'cultivate.C2S_ResArmsOnKnight',
  (player, { knightid, resarmid, pos, isdown, changeknightid }) => {
    checkFunction(player, FunctionType.ResArms);
    const card = cards.of(player)[knightid] ?? refuse(Code.NOT_FOUND);
    const piece = armsOf(player, resarmid);
    // An empty place holds 0, so undefined means that the card has no such place.
    if (card.resarms[pos] === undefined) refuse(Code.NO_PLACE);
    if (isdown) {
      takeOff(player, resarmid, knightid);
      return;
    }
    if (card.resarms.includes(resarmid)) refuse(Code.IN_USE);
    // Must come before wearers are counted: taking the piece from another card frees the room that
    // this card needs.
    if (changeknightid) takeOff(player, resarmid, changeknightid);
    if (piece.knightids.length >= rowOf(piece).AdornNum) refuse(Code.USED_UP);
    // Removes what the place held before. `takeOff` gives the card a new `resarms` list, so the
    // new piece is entered afterwards and through the card.
    takeOff(player, card.resarms[pos]!, knightid);
    piece.knightids.push(knightid);
    card.resarms[pos] = resarmid;
  },
);

answerNamed('cultivate.C2S_ResArmsLevelUp', (player, { resarmid }) => {
  checkFunction(player, FunctionType.ResArms);
  const piece = armsOf(player, resarmid);
  if (!ResArmsConfig.Get(resarmid, piece.level + 1)) refuse(Code.AT_THE_TOP);
  const { ArmsCost, ArmsCostReplace, ArmsCostNum } = rowOf(piece);
  // The regular item is used up first and the replacement covers the rest: at a price of 10 with 7
  // in stock, 7 and 3 are spent.
  const own = Math.min(ArmsCostNum, count(player, ArmsCost));
  spend(player, [
    [ArmsCost, own],
    [ArmsCostReplace, ArmsCostNum - own],
  ]);
  piece.level++;
});

/** How many of an item the player can place: one for each card of the item's rarity. */
function placeableCount(player: Player, item: number): number {
  const { MinorType, Rare, Rare2 } = ItemConfig.Get(item) ?? refuse(Code.NOT_FOUND);
  if (MinorType !== ItemMinorType.ResArms_InlayItem) refuse(Code.NOT_FOUND);
  // A player with three cards of the matching rarity can place three such items, over all his arms
  // together.
  return Object.keys(cards.of(player)).filter((id) => {
    const card = CharacterConfig.Get(Number(id))!;
    return card.Rarity === Rare && card.Rarity2 === Rare2;
  }).length;
}

answerNamed('cultivate.C2S_ResArmsSetItem', (player, { resarmid, effectorder, pos, itemid }) => {
  checkFunction(player, FunctionType.ResArms);
  const slot =
    armsOf(player, resarmid).setitems.find(({ id }) => id === effectorder) ?? refuse(Code.NOT_FOUND);
  const places = ResArmsPassiveConfig.Get(resarmid, effectorder, 1)?.UnlockNum ?? 0;
  if (!Number.isInteger(pos) || pos < 0 || pos >= places) refuse(Code.NO_PLACE);
  // Fills the list up to the number of places, clears the chosen one and closes the gaps. With
  // three places, ids 5 and 7 and `pos` 0, the 7 remains, and a new item 9 follows it. At least
  // one place is free after this, so the push below can't exceed the limit.
  const items = Array.from({ length: places }, (_, i) => slot.ids[i] ?? 0);
  items[pos] = 0;
  slot.ids = items.filter(Boolean);
  // Without an item the request only empties the place.
  if (!itemid) return;
  // Counted after the old item was removed, so exchanging an item for one of the same kind does
  // not count it twice.
  const laid = Object.values(arms.of(player)).flatMap(({ setitems }) => setitems.flatMap(({ ids }) => ids));
  if (laid.filter((id) => id === itemid).length >= placeableCount(player, itemid)) refuse(Code.TOO_LITTLE);
  slot.ids.push(itemid);
});

answerNamed('cultivate.C2S_GetKnightItems', (player) => {
  const getitemknights = Object.keys(cards.of(player)).map(Number);
  pushNamed(player, 'cultivate.S2C_GetResArms', { getitemknights });
});
