/*
 * Raises a card's honour in two steps: certificates fill the places of the current level, and once
 * no place is empty, the level can rise. `honoritems` joins the two requests: 0 marks an empty
 * place, and rising sets every place back to 0.
 */
import { amountsOf } from '../../src/card-game/rules/goods.ts';
import { honorRow } from '../../src/card-game/rules/honors.ts';
import { HonorItemConfig } from '../../src/card-game/tables/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import type { CardRecord } from '../../src/card-game/wire/records.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Player } from '../world/player.ts';
import { cards } from './belongings.ts';
import { checkFunction } from './conditions.ts';
import { type Amount, count, spend } from './goods.ts';
import { answerNamed } from './named.ts';
import { profiles } from './player.ts';

// Honour levels of cards. Certificates, coins and the player's level for each: `HonorStarConfig` and `HonorItemConfig`
// in `content/card-game/tables/bonds.ts`. There is no daily limit.

function honoredCard(player: Player, id: number): CardRecord {
  checkFunction(player, FunctionType.Honor);
  return cards.of(player)[id] ?? refuse(Code.NOT_FOUND);
}

/** A certificate, or if the player has none, the pieces that make it. */
function priceOf(player: Player, certificate: number): Amount {
  const { ComposeItem, ComposeValue } = HonorItemConfig.Get(certificate)!;
  return count(player, certificate) ? [certificate, 1] : [ComposeItem, ComposeValue];
}

answerNamed('cultivate.C2S_HonorPutItems', (player, { baseid, places }) => {
  const card = honoredCard(player, baseid);
  for (const place of places) {
    const certificate = honorRow(baseid, card.honorlevel)?.NeedItem[place] ?? refuse(Code.NOT_FOUND);
    if (card.honoritems[place]) refuse(Code.USED_UP);
    // Priced anew for each place, after the earlier ones are paid. With one certificate held and
    // two places that need it, the first place takes the certificate and the second takes pieces.
    spend(player, [priceOf(player, certificate)]);
    card.honoritems[place] = certificate;
  }
});

answerNamed('cultivate.C2S_HonorLevelUp', (player, { baseid }) => {
  const card = honoredCard(player, baseid);
  // The next row sets the level that the player needs, but the current row sets the price: from 2
  // to 3, `LevelLimit` is read from row 3 and `CostValue` from row 2.
  const next = honorRow(baseid, card.honorlevel + 1) ?? refuse(Code.USED_UP);
  if (profiles.of(player).level < next.LevelLimit) refuse(Code.NOT_YET);
  if (card.honoritems.includes(0)) refuse(Code.TOO_LITTLE);
  const { CostItem, CostValue } = honorRow(baseid, card.honorlevel)!;
  spend(player, amountsOf(CostItem, CostValue));
  card.honorlevel++;
  card.honoritems = card.honoritems.map(() => 0);
});
