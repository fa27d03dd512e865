/*
 * Lists what can be decomposed, kind by kind, with what each thing gives back and how it is
 * written into the request. Two builders cover all kinds: `single` for things with their own
 * unique id, and `stacks` for items held in numbers. `all()` reads the player's goods on each
 * call, and `body` turns the entries that were chosen into the one field of the request that its
 * kind uses.
 */
import { type HeldItem, heldItems } from '../../data/goods/items.ts';
import { salvageCore, salvageGem, salvageItem } from '../../rules/salvage.ts';
import { ItemMinorType as Minor } from '../../tables/enums/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { APP, shortCount } from '../../toolbox/index.ts';
import type { BodyOf } from '../../wire/messages.ts';
import { featurePiece, gemPiece } from '../gems/card-gems.ts';
import type { Piece } from '../look/piece.ts';

type Body = BodyOf<'cs.C2S_DecomposeFragments'>;

/** Something that can be decomposed. Items of the same kind go together. */
export interface Resolvable {
  /**
   * Goes into the request as it is: a unique id for single things, the item's id for stacks.
   */
  key: number;
  piece: Piece;
  count: number;
  /** Not selected by the buttons for whole rarities. */
  isPrecious?: boolean;
  /**
   * For the whole entry: a stack's returns are worked out from its full number.
   */
  returns: readonly (readonly [item: number, count: number])[];
}

export interface Kind {
  name: string;
  /**
   * Builds new objects each time, so entries from two calls have to be compared by key.
   */
  all(): Resolvable[];
  /** Fields of the request. */
  body(chosen: readonly Resolvable[]): Partial<Body>;
}

/**
 * Fields of the request that hold bare ids; stacks go into `items` with their numbers.
 */
type Listed = 'exclusiveids' | 'markids' | 'gems' | 'gemfeatures';

const single = (name: string, list: Listed, all: () => Resolvable[]): Kind => ({
  name,
  all,
  // With the list `gems`, chosen keys 7 and 9 become `{ gems: [7, 9] }`.
  body: (chosen) => ({ [list]: chosen.map(({ key }) => key) }),
});

/**
 * Sorts the given array in place and returns the same one.
 */
const sorted = (items: HeldItem[]): HeldItem[] => items.sort(APP.Helper.BagHelper.ItemBagSort);

const stacks = (name: string, items: () => readonly { id: number; num: number }[]): Kind => ({
  name,
  all: () =>
    items().map(({ id, num }) => ({
      key: id,
      piece: { item: id, level: shortCount(num) },
      count: num,
      returns: salvageItem(id, num),
    })),
  // A stack goes as a whole: 30 of item 12 become `{ id: 12, num: 30 }`, and there is no way to
  // send a part of it.
  body: (chosen) => ({ items: chosen.map(({ key, count }) => ({ id: key, num: count })) }),
});

/** All kinds that can be decomposed, by the number that other screens pass to `BIZResolve`. */
export const kinds: Readonly<Record<number, Kind>> = {
  0: stacks('道具', () => sorted(heldItems().filter(({ cfg }) => cfg.Decompose === 1))),
  2: stacks('装备碎片', () => sorted(heldItems(Minor.Piece_Equip))),
  4: stacks('家伙什碎片', () => sorted(heldItems(Minor.Piece_Treasure))),
  5: single('核心', 'exclusiveids', () =>
    APP.DATA.ExclusiveBag.GetOriExclusive()
      .sort(APP.Helper.BagHelper.ExclusiveBagSort)
      .map(({ uniqueId, id, level, cfg }) => ({
        key: uniqueId,
        piece: { item: id, level: level ? `+${level}` : undefined },
        count: 1,
        isPrecious: cfg.Rare > 3 && cfg.CharactorID > 0,
        returns: salvageCore(id, level),
      })),
  ),
  6: stacks('核心碎片', () => sorted(heldItems(Minor.Piece_Exclusive))),
  7: single('印记', 'markids', () =>
    APP.DATA.DNAImprintBag.sorted.map(({ uid, id, ownerId }) => ({
      key: uid,
      piece: { item: id, wearer: ownerId },
      count: 1,
      returns: salvageItem(id),
    })),
  ),
  8: stacks('奖状', () => APP.DATA.HonorItemBag.GetResolveList()),
  9: stacks('零件', () => sorted(APP.DATA.ArmsBag.GetResolveList())),
  10: single('宝石', 'gems', () =>
    APP.DATA.CardGems.GetResolveList()
      .sort(APP.Helper.BagHelper.GemBagSort)
      .map((gem) => ({ key: gem.uniqueID, piece: gemPiece(gem), count: 1, returns: salvageGem(gem) })),
  ),
  11: single('特性', 'gemfeatures', () =>
    APP.DATA.FeatureGemsBag.GetResolveList()
      .sort(APP.Helper.BagHelper.FeatureGemBagSort)
      .map((gem) => ({
        key: gem.uniqueID,
        piece: featurePiece(gem),
        count: 1,
        returns: salvageItem(gem.baseID),
      })),
  ),
};

/**
 * Read from the item's row through the piece, so it works alike for single things and stacks. An
 * item without a row counts as 0.
 */
export const rarityOf = ({ piece }: Resolvable): number => ItemConfig.Get(piece.item)?.Rare ?? 0;
