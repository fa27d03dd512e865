import type { Card } from '../../data/cards/card.ts';
import { by } from '../../data/goods/sort-orders.ts';
import { GetDebrisComposeNeedCount } from '../../rules/pieces.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { APP } from '../../toolbox/index.ts';

/** A card that the player doesn't have, with the number of its pieces. */
export interface PieceEntry {
  id: number;
  pieceId: number;
  count: number;
  cfg: InstanceType<typeof CharacterConfig>;
}

export type Entry = Card | PieceEntry;

export const isPieces = (entry: Entry): entry is PieceEntry => 'pieceId' in entry;

/** Whether there are enough pieces to make the card. */
export const hasEnoughPieces = ({ pieceId, count }: PieceEntry): boolean =>
  count >= GetDebrisComposeNeedCount(pieceId);

const byRarity = by<PieceEntry>(
  ({ cfg }) => -cfg.Rarity2,
  ({ cfg }) => -cfg.Rarity,
  ({ count }) => -count,
  ({ cfg }) => cfg.ordering,
);

/** Cards that can learn a talent first, then those in the line-up. */
const cardOrder = by<Card>(
  ({ cfg, uniqueId }) => {
    if (APP.Helper.BagHelper.IsPieceNumCanAwake(cfg.Chip)) return 0;
    return APP.DATA.Team.CardInsIsLineUp(uniqueId) ? 1 : 2;
  },
  ({ id }) => -Number(APP.DATA.Resonance.isResonanceGirl(id)),
  ({ cfg }) => -cfg.Rarity2,
  ({ cfg }) => -cfg.Rarity,
  ({ cfg }) => cfg.ordering,
);

/** The cards of a race (0 for all) in two lists: those that the player has or can make now, and all others. */
export function cardsByRace(race: number): [here: Entry[], missing: PieceEntry[]] {
  const isOfRace = ({ cfg }: Entry) => !race || cfg.Race === race;
  const cards = APP.DATA.CardBag.Array.filter(isOfRace).sort(cardOrder);
  const entries = CharacterConfig.rows()
    .filter(({ ID }) => !APP.DATA.CollectionBag.isHaveCard(ID))
    .map((cfg) => ({ id: cfg.ID, pieceId: cfg.Chip, count: APP.DATA.ItemBag.GetCount(cfg.Chip), cfg }))
    .filter((entry) => isOfRace(entry) && (entry.cfg.show === 1 || entry.count > 0))
    .sort(byRarity);
  return [[...entries.filter(hasEnoughPieces), ...cards], entries.filter((entry) => !hasEnoughPieces(entry))];
}
