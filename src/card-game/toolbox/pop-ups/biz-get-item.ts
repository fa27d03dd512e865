import {
  at,
  Button,
  Label,
  Node,
  onClick,
  RichText,
  registerController,
  rows,
  withView,
} from '../../../ui/index.ts';
import { cardView } from '../../ground/views.ts';
import { word } from '../../ground/words.ts';
import { ItemGroupConfig } from '../../tables/goods.ts';
import { GetItemGroupShowIDs } from '../item-groups.ts';
import { GetColoredName } from '../names.ts';
import { shortCount } from '../plain-texts.ts';
import { fitRows } from '../widgets/fit-rows.ts';
import { type Goods, GoodsCell } from '../widgets/goods-cell.ts';

interface Entry {
  id: number;
  number: number;
  isCrit?: boolean;
  /** Text in the cell's corner. */
  mark?: string;
}

/** The rate of a certain drop: 100 percent. */
const CERTAIN = 10000;

/** The contents of an item group. Drops that aren't certain are marked. */
function entriesOfGroup(groupId: number): Entry[] {
  const { Items = [], RandomRates = [] } = ItemGroupConfig.Get(groupId) ?? {};
  return GetItemGroupShowIDs(groupId).map((entry, i) => {
    const isSure = i < Items.length || RandomRates[i - Items.length] === CERTAIN;
    return isSure ? entry : { ...entry, mark: word('get_item_maybe') };
  });
}

/** Rows that fit without scrolling. */
const ROWS = 3.4;
const COLUMNS = 4;
const COLUMN = 158;

type Source = number | readonly Goods[] | readonly Entry[];

function entriesOf(source: Source, isPlain: boolean): Entry[] {
  if (typeof source === 'number') return entriesOfGroup(source);
  if (isPlain)
    return (source as readonly Entry[]).map((entry) =>
      entry.isCrit ? { ...entry, mark: word('get_item_extra_name') } : entry,
    );
  return (source as readonly Goods[]).map(({ value, size }) => ({ id: value, number: size }));
}

/** Lists goods: the contents of a box, by its item group, or awards. */
export class BIZGetItem extends withView({
  name: 'UIGetItem',
  load: cardView('toolbox/UIGetItem'),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/btnConfirm'],
  ui: {
    title: Label,
    tips: Label,
    confirm: at('content/btnConfirm/label', Label),
    btnConfirm: Button,
    goods: rows({ cell: GoodsCell, mark: Node, markText: at('mark/text', Label), name: RichText }),
  },
}) {
  private entries: Entry[] = [];
  private isForShow = false;
  /** Texts are set before the view is loaded, and shown by `OnRefresh`. */
  private texts = { title: '', tips: '', confirm: '' };

  override async OnActive(source: Source, onClose?: (() => void) | null, isPlain = false): Promise<void> {
    this.isForShow = false;
    this.entries = entriesOf(source, isPlain).filter(({ number }) => number > 0);
    this.texts = { title: word('get_item_title'), tips: '', confirm: word('get_item_ok') };
    await super.OnActive(source, onClose, isPlain);
  }

  override OnOpen(_source: Source, onClose?: (() => void) | null, _isPlain?: boolean): void {
    const close = () => {
      this.Leave();
      onClose?.();
    };
    onClick(this.ui.btnConfirm, close);
    onClick(this.ui.node.find('mask')!, close);
  }

  override OnRefresh(): void {
    const { ui, texts } = this;
    ui.title.text = texts.title;
    ui.tips.text = texts.tips;
    ui.tips.node.active = texts.tips !== '';
    ui.confirm.text = texts.confirm;
    ui.btnConfirm.interactable = !this.isForShow;
    const { list } = ui.goods;
    // Fewer goods than columns are centred.
    list.columns = Math.min(COLUMNS, this.entries.length || 1);
    list.node.width = list.columns * COLUMN;
    fitRows(ui.goods, this.entries.length, ROWS);
    ui.goods.show(this.entries, ({ cell, mark, markText, name }, { id, number, mark: text }) => {
      cell.Show({ value: id, size: number }, shortCount(number));
      mark.active = text !== undefined;
      markText.text = text ?? '';
      name.text = GetColoredName(id);
    });
  }

  SetTitle(title: string): void {
    this.update({ title });
  }

  SetTips(tips: string): void {
    this.update({ tips });
  }

  private update(texts: Partial<typeof this.texts>): void {
    Object.assign(this.texts, texts);
    this.Refresh();
  }

  /** Adds the goods of an item group that only players with a VIP rank get. */
  SetBaseBossVipDrop(groupId: number): void {
    const more = GetItemGroupShowIDs(groupId).filter(({ number }) => number > 0);
    this.entries.push(...more.map((entry) => ({ ...entry, mark: word('base_boss_vip_drop') })));
    this.Refresh();
  }

  // Not called in this client

  SetButtonText(confirm: string): void {
    this.update({ confirm });
  }

  /** Disables the button: the list closes by a tap beside it. */
  SetBtnInteractable(): void {
    this.isForShow = true;
    this.Refresh();
  }

  /** Marks the goods that drop only with a probability, by the item group that they come from. */
  SetActiveProbability(groupId: number): void {
    const marks = entriesOfGroup(groupId).map(({ mark }) => mark);
    this.entries = this.entries.map((entry, i) => ({ ...entry, mark: marks[i] ?? entry.mark }));
    this.Refresh();
  }
}
registerController('BIZGetItem', BIZGetItem);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGetItem: BIZGetItem;
  }
}
