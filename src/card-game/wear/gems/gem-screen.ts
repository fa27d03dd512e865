/*
 * Keeps the chosen kind and filter of a gem list, and turns the player's gems into pieces that
 * hand a gem's unique id to a callback when tapped. A tap on a tab or a new filter only changes
 * this state and refreshes, so a subclass has to ask for tabs and choices again in each record.
 * Ordinary gems are sorted, filtered and then narrowed to the tab, while feature gems skip both
 * tab and filter.
 */
import { by } from '../../data/goods/sort-orders.ts';
import type { CardGem, FeatureGem } from '../../data/worn/gems.ts';
import { GemFeatureConfig } from '../../tables/goods.ts';
import { APP, word } from '../../toolbox/index.ts';
import type { Piece } from '../look/piece.ts';
import { type Tab, WearListScreen } from '../look/wear-screen.ts';
import { featurePiece, gemKinds, gemPiece } from './card-gems.ts';
import { filtered, type GemFilter, NO_FILTER } from './gem-filter.ts';

const isWorn = ({ isFree }: FeatureGem) => Number(!isFree);
const rank = ({ cfg }: CardGem) => cfg.GemRare + cfg.Rarity;

/**
 * Worn gems come first. With `levels` at -1, level 5 gives -5 and level 3 gives -3, so the higher
 * level leads; with 1 the lower one does. The unique id settles ties between otherwise equal gems.
 */
const byRank = (levels: 1 | -1) =>
  by<CardGem>(
    (gem) => -isWorn(gem),
    ({ level }) => levels * level,
    (gem) => -rank(gem),
    ({ baseID }) => baseID,
    ({ uniqueID }) => uniqueID,
  );

/**
 * Unlike in `byRank`, worn gems come last here.
 */
const byQuality = by<FeatureGem>(
  isWorn,
  ({ baseID }) => -(GemFeatureConfig.Get(baseID)?.FeatureQuality ?? 0),
  ({ baseID }) => baseID,
  ({ uniqueID }) => uniqueID,
);

/** Base of the screens that list the player's gems, with tabs for their kinds and a filter. */
export abstract class GemScreen extends WearListScreen {
  protected isFeature = false;
  private tile = 0;
  private filter: GemFilter = NO_FILTER;

  protected tabs(): Tab[] {
    if (this.isFeature) return [];
    const kinds = gemKinds().map((tile) => ({
      name: tile ? word(`gem_tile_${tile}`) : '全部',
      isChosen: tile === this.tile,
      go: () => {
        this.tile = tile;
        this.filter = NO_FILTER;
        this.Refresh();
      },
    }));
    return [...kinds, { name: '筛选', isChosen: this.isFiltering, go: () => this.chooseFilter() }];
  }

  protected get isFiltering(): boolean {
    // Compares identity, not content: another filter object counts as filtering even if all its
    // fields are empty.
    return this.filter !== NO_FILTER;
  }

  private chooseFilter(): void {
    APP.BIZ.Additive('BIZGemFilter', this.filter, (filter) => {
      this.filter = filter;
      this.Refresh();
    });
  }

  /** The player's gems after tab and filter. The filter's order replaces `order`. */
  protected gems(isShown: (gem: CardGem) => boolean, order: (a: CardGem, b: CardGem) => number): CardGem[] {
    const all = APP.DATA.CardGems.Array.sort(order);
    return filtered(all, this.filter).filter(
      (gem) => (!this.tile || gem.cfg.GemTile === this.tile) && isShown(gem),
    );
  }

  /** Gems for the selected kind of slot, without those for which `isOut` is true. */
  protected choices(
    isOut: (gem: FeatureGem) => boolean,
    levels: 1 | -1,
    tap: (gemId: number) => void,
  ): Piece[] {
    const all: (readonly [FeatureGem, Piece])[] = this.isFeature
      ? APP.DATA.FeatureGemsBag.Array.sort(byQuality).map((gem) => [gem, featurePiece(gem)])
      : this.gems(() => true, byRank(levels)).map((gem) => [gem, gemPiece(gem)]);
    return all
      .filter(([gem]) => !isOut(gem))
      .map(([gem, piece]) => ({ ...piece, go: () => tap(gem.uniqueID) }));
  }
}
