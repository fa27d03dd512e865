import type { Card } from '../../data/cards/card.ts';
import { by } from '../../data/goods/sort-orders.ts';
import { GetDebrisComposeNeedCount } from '../../rules/pieces.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { APP } from '../../toolbox/index.ts';

/** What the player has of a card that isn't his. */
export interface PieceEntry {
  id: number;
  pieceId: number;
  count: number;
  cfg: InstanceType<typeof CharacterConfig>;
}

export type Entry = Card | PieceEntry;

export const isPieces = (entry: Entry): entry is PieceEntry => 'pieceId' in entry;

/** Whether they make the card. */
export const isWhole = ({ pieceId, count }: PieceEntry): boolean =>
  count >= GetDebrisComposeNeedCount(pieceId);

const pieceOrder = by<PieceEntry>(
  ({ cfg }) => -cfg.Rarity2,
  ({ cfg }) => -cfg.Rarity,
  ({ count }) => -count,
  ({ cfg }) => cfg.ordering,
);

/** First whoever can learn something, then whoever fights. */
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

// --- Other orders

/** Those who fight, then the others, each from the plainest on. */
export const SortGirlCards = (cards: readonly Card[]): Card[] =>
  [...cards].sort(
    by(
      ({ uniqueId }) => Number(!APP.DATA.Team.CardInsIsLineUp(uniqueId)),
      (card) => card.GetShowRarity(),
      ({ awakeLevel }) => awakeLevel,
      ({ level }) => level,
      ({ cfg }) => -cfg.ordering,
    ),
  );

/** What makes no card yet, then what does, each from the plainest on. */
export const SortAB = by<PieceEntry>(
  (entry) => Number(isWhole(entry)),
  ({ cfg }) => cfg.Rarity,
  ({ count }) => count,
  ({ cfg }) => -cfg.ordering,
);

/** Of one race, or of all with 0: who is there or can be put together now, and who isn't yet. */
export function listsOf(race: number): [here: Entry[], missing: PieceEntry[]] {
  const isOfRace = ({ cfg }: Entry) => !race || cfg.Race === race;
  const cards = APP.DATA.CardBag.Array.filter(isOfRace).sort(cardOrder);
  const entries = CharacterConfig.rows()
    .filter(({ ID }) => !APP.DATA.CollectionBag.isHaveCard(ID))
    .map((cfg) => ({ id: cfg.ID, pieceId: cfg.Chip, count: APP.DATA.ItemBag.GetCount(cfg.Chip), cfg }))
    .filter((entry) => isOfRace(entry) && (entry.cfg.show === 1 || entry.count > 0))
    .sort(pieceOrder);
  return [[...entries.filter(isWhole), ...cards], entries.filter((entry) => !isWhole(entry))];
}
