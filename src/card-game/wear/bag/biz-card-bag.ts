import { ItemConfig } from '../../tables/goods.ts';
import { APP, itemPath, registerController, word } from '../../toolbox/index.ts';
import { BagBench, type BenchRecord } from '../look/bench.ts';
import { type Entry, shelves } from './shelves.ts';

/** The player's bag: pages of items, and what can be done with the selected one. */
export class BIZCardBag extends BagBench {
  private index = 0;
  private chosen = 0;

  override OnOpen(index?: number): void {
    if (index !== undefined) Object.assign(this, { index, chosen: 0 });
  }

  protected override makeRecord(): BenchRecord {
    const shelf = shelves.find(({ index }) => index === this.index) ?? shelves[0]!;
    const entries = shelf.entries();
    const shown = entries.find(({ key }) => key === this.chosen) ?? entries[0];
    const row = ItemConfig.Get(shown?.piece.item ?? 0);
    const { resolvedAs: breaks } = shelf;
    return {
      title: '背包',
      line: '装得下的都装了，装不下的穿在身上',
      hero: {
        picture: row ? itemPath(row.ID) : 'icon/zzz',
        name: row?.name ?? word('bag_is_empty'),
        owner: shown?.piece.wearer,
      },
      people: ['hamster', 'koala'],
      tabs: shelves.map(({ index, name }) => ({
        name,
        isChosen: index === shelf.index,
        go: () => {
          Object.assign(this, { index, chosen: 0 });
          this.Refresh();
        },
      })),
      lines: shown ? [{ text: row?.desc ?? '' }, ...shown.lines()] : [],
      pieces: entries.map((entry) => this.piece(entry, shown)),
      nothing: word('nothing_in_bag'),
      actions: [
        ...(breaks === undefined || !entries.length
          ? []
          : [{ text: '分解', tone: 'coral' as const, go: () => APP.BIZ.Active('BIZResolve', breaks) }]),
        ...(shown?.actions(() => this.Refresh()) ?? []),
      ],
    };
  }

  private piece({ key, piece }: Entry, shown?: Entry) {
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
