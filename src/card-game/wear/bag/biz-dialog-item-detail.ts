import { CharacterConfig } from '../../tables/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';
import {
  GetColoredName,
  GetCountOrPieceCountSplit,
  registerController,
  toast,
  word,
} from '../../toolbox/index.ts';
import type { Line } from '../look/lines.ts';
import { Sheet, type SheetTold } from '../look/sheet.ts';
import { wholeLines } from './shelves.ts';
import { follow, isOpen, waysTo, wayText } from './ways.ts';

/** What an item is, how much of it there is, and where more of it comes from. */
export class BIZDialogItemDetail extends Sheet {
  private id = 0;
  private withWays = true;
  /** Nobody is told yet what it is. */
  private isHidden = false;

  override OnOpen(id: number, withWays = true, isHidden = false): void {
    Object.assign(this, { id, withWays, isHidden });
  }

  protected override tell(): SheetTold {
    const { id, isHidden } = this;
    if (isHidden) {
      return {
        title: word('item_detail'),
        piece: { item: 0, picture: 'icon/zzz' },
        name: '???',
        note: '???',
        lines: [],
      };
    }
    const [caption, count] = GetCountOrPieceCountSplit(id);
    const { desc = '' } = ItemConfig.Get(id) ?? {};
    return {
      title: word(this.withWays ? 'get_ways' : 'item_detail'),
      piece: { item: id },
      name: `${GetColoredName(id)}　<size=25>${caption} ${count}</size>`,
      note: desc || (CharacterConfig.Get(id)?.intro ?? ''),
      lines: [...wholeLines(id), ...(this.withWays ? this.ways() : [])],
    };
  }

  private ways(): Line[] {
    const ways = waysTo(this.id);
    if (!ways.length) return [{ text: word('no_ways') }];
    return ways.map((way) => {
      const canJump = isOpen(way);
      return {
        way: wayText(way),
        button: word(canJump ? 'goto' : 'way_closed'),
        isOpen: canJump,
        go: () => {
          if (!canJump) {
            toast(word('not_open_yet'), 1);
            return;
          }
          this.Leave();
          follow(way);
        },
      };
    });
  }
}

registerController('BIZDialogItemDetail', BIZDialogItemDetail);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZDialogItemDetail: BIZDialogItemDetail;
  }
}
