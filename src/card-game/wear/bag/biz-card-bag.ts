/*
 * Draws the bag from `bagPages` and remembers just the page's index and the key of the selected
 * entry. Each click changes one or both and calls `Refresh`, after which `makeRecord` reads the
 * goods again. Nothing else is kept between draws, so counts and entries follow the player's data.
 */
import { ItemConfig } from '../../tables/goods.ts';
import { APP, itemPath, registerController, word } from '../../toolbox/index.ts';
import { WearListScreen, type WearScreenRecord } from '../look/wear-screen.ts';
import { type BagEntry, bagPages } from './bag-pages.ts';

/** The player's bag: pages of items, and what can be done with the selected one. Its room has no limit. */
export class BIZCardBag extends WearListScreen {
  private index = 0;
  private chosen = 0;

  /**
   * Opened without an index, the bag keeps its page and selection. With one, the selection starts
   * afresh.
   */
  override OnOpen(index?: number): void {
    if (index !== undefined) Object.assign(this, { index, chosen: 0 });
  }

  protected override makeRecord(): WearScreenRecord {
    // An unknown index shows the first page instead of failing.
    const page = bagPages.find(({ index }) => index === this.index) ?? bagPages[0]!;
    const entries = page.entries();
    // The selected entry may be used up, or the key may be the 0 set on a change of page: then the
    // first entry is shown. On an empty page this is undefined, which the code below allows for.
    const shown = entries.find(({ key }) => key === this.chosen) ?? entries[0];
    const row = ItemConfig.Get(shown?.piece.item ?? 0);
    // 0 is a valid kind, so the button below tests for undefined and not for a falsy value.
    const { resolvedAs } = page;
    return {
      title: '背包',
      line: '装得下的都装了，装不下的穿在身上',
      hero: {
        picture: row ? itemPath(row.ID) : 'icon/zzz',
        name: row?.name ?? word('bag_is_empty'),
        owner: shown?.piece.wearer,
      },
      people: ['hamster', 'koala'],
      tabs: bagPages.map(({ index, name }) => ({
        name,
        isChosen: index === page.index,
        go: () => {
          Object.assign(this, { index, chosen: 0 });
          this.Refresh();
        },
      })),
      lines: shown ? [{ text: row?.desc ?? '' }, ...shown.lines()] : [],
      pieces: entries.map((entry) => this.piece(entry, shown)),
      nothing: word('nothing_in_bag'),
      actions: [
        ...(resolvedAs === undefined || !entries.length
          ? []
          : [{ text: '分解', tone: 'coral' as const, go: () => APP.BIZ.Active('BIZResolve', resolvedAs) }]),
        ...(shown?.actions(() => this.Refresh()) ?? []),
      ],
    };
  }

  /**
   * Compares with the entry that is shown, not with `chosen`, so that the first entry is marked
   * when it is shown by default.
   */
  private piece({ key, piece }: BagEntry, shown?: BagEntry) {
    return {
      ...piece,
      isChosen: key === shown?.key,
      go: () => {
        this.chosen = key;
        this.Refresh();
      },
    };
  }
}

registerController('BIZCardBag', BIZCardBag);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCardBag: BIZCardBag;
  }
}
