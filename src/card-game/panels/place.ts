import { tween } from '../../engine/clock/tween.ts';
import {
  at,
  Button,
  copies,
  Label,
  madeOf,
  Node,
  onClick,
  type Parts,
  Sprite,
  View,
  type ViewOf,
} from '../../ui/index.ts';
import { cardView } from '../ground/views.ts';
import {
  type Action,
  type Goods,
  GoodsCell,
  GoodsRow,
  itemPath,
  PriceButton,
  Purse,
  put,
  Thing,
} from '../toolbox/widgets/index.ts';
import { MONEY, type PanelRecord, type PanelRow, payable, RecordScreen, restOf } from './record.ts';

/** Seconds that goods need from their object into sight, and that a bubble stays. */
const RISE = 0.4;
const READING = 3.2;
/** Of goods, how many are seen on their way. */
const MOST = 6;
/** From an object's middle up to what comes out of it or what it says. */
const ABOVE = 80;

/** All around the scene, and what comes out of it. */
class Frame extends madeOf({
  purse: Purse,
  title: Label,
  btnNext: Button,
  nextLabel: at('shelf/btnNext/label', Label),
  nextPrice: Node,
  nextIcon: Sprite,
  nextNote: Label,
  rest: Label,
  btnHelp: Button,
  prizes: copies({ won: at('', GoodsCell) }),
  bubble: Node,
  tail: Node,
  about: Label,
  words: Label,
  spoils: GoodsRow,
}) {
  get title(): Label {
    return this.ui.title;
  }

  Show(record: PanelRecord, goOn: () => void): void {
    const { ui } = this;
    const { title, purse = MONEY, next, help } = record;
    ui.purse.Show(purse);
    ui.title.text = title;
    ui.rest.text = restOf(record);
    ui.btnNext.node.active = next !== undefined;
    ui.nextLabel.text = next?.text ?? '';
    const note = next?.price ? String(next.price.size) : (next?.note ?? '');
    ui.nextPrice.active = note !== '';
    ui.nextLabel.node.y = note ? 20 : 5;
    put(ui.nextIcon, next?.price ? itemPath(next.price.value) : '');
    ui.nextNote.text = note;
    onClick(ui.btnNext, goOn);
    ui.btnHelp.node.active = help !== undefined;
    onClick(ui.btnHelp, () => help?.());
  }

  /** Moves something to where an object is, at least so far from the sides. */
  private putAbove(node: Node, thing: Node, margin: number): number {
    const { x, y } = this.node.toLocal(...pointOf(thing));
    const side = this.node.width / 2 - margin;
    node.setPosition(Math.max(-side, Math.min(side, x)), y + ABOVE);
    return x - node.x;
  }

  /** What an object has to say, until it has been read or another one speaks. */
  Say(thing: Node, { name, text, goods = [] }: Pick<PanelRow, 'name' | 'text' | 'goods'>): void {
    const { bubble, tail, about, words, spoils } = this.ui;
    about.text = name;
    words.text = text;
    words.node.active = text !== '';
    spoils.Show(goods);
    spoils.node.active = goods.length > 0;
    bubble.height = 64 + (text ? 58 : 0) + (goods.length ? 70 : 0);
    tail.x = this.putAbove(bubble, thing, bubble.width / 2 + 12);
    bubble.active = true;
    bubble.setScale(0.4);
    tween(bubble)
      .to(0.18, { scaleX: 1, scaleY: 1 }, 'backOut')
      .delay(READING)
      .call(() => this.Hush())
      .start();
  }

  /** Nobody says anything any more. */
  Hush(): void {
    this.ui.bubble.active = false;
  }

  /** Goods rise out of an object; then `show` tells what they are. */
  Bring(thing: Node, goods: readonly Goods[], show: () => void): void {
    const { prizes } = this.ui;
    const { node } = prizes;
    this.Hush();
    prizes.show(goods.slice(0, MOST), ({ won }, each) => won.Show(each));
    this.putAbove(node, thing, 58 * Math.min(MOST, goods.length));
    node.y -= ABOVE;
    node.active = true;
    node.setScale(0.2);
    tween(node)
      .to(RISE, { scaleX: 1.1, scaleY: 1.1, y: node.y + ABOVE }, 'backOut')
      .call(() => {
        node.active = false;
        show();
      })
      .start();
  }
}

const pointOf = (node: Node): [number, number] => {
  const { x, y } = node.worldPosition;
  return [x, y];
};

export interface PlaceOptions<Ui extends Parts> {
  /** Of the view in `content/card-game/views/places`. */
  name: string;
  /** The parts of the scene. A `Thing` or a `PriceButton` shows the row whose `thing` is its name, `[Thing]` several. */
  ui: Ui;
  /** For a mode whose state the server is asked for: see `withMode`. */
  sync?(then: () => void): void;
}

/** Who says the record's line is up to the view. */
type Framed<Ui> = Ui & { readonly line: typeof Label; readonly frame: ReturnType<typeof at<typeof Frame>> };

/**
 * A place to play in: a scene that lays out a record, in place of a panel that lists it. The record says which object
 * shows a row; `Lay` adds what moves or is drawn besides.
 *
 *     class BIZBakery extends withPlace({ name: 'UIBakery', ui: { bread: Thing, smoke: Node } }) {
 *       protected override tell = () => ({
 *         …,
 *         rows: [{ thing: 'bread', name: '面包', text: '还烫', action: { text: '拿走', go: () => take(this) } }],
 *         next: { text: '拿走', go: () => take(this), thing: 'bread' },
 *       });
 *
 *       protected override Lay({ isDone }: PanelRecord): void {
 *         this.ui.smoke.active = !isDone;
 *       }
 *     }
 */
export function withPlace<Ui extends Parts>({ name, ui, sync }: PlaceOptions<Ui>) {
  const view = new View({
    name,
    load: cardView(`places/${name}`),
    layer: 2,
    isFull: true,
    back: ['content/shelf/btnBack'],
    ui: { ...ui, line: Label, frame: at('content', Frame) } as Framed<Ui>,
  });

  return class Place extends RecordScreen<ViewOf<Framed<Ui>>> {
    /** Where the player has tapped last. */
    source: Node | null = null;

    constructor() {
      super(view);
    }

    private get around(): { readonly frame: Frame; readonly line: Label } {
      return this.ui as never;
    }

    protected override get title(): Label {
      return this.around.frame.title;
    }

    /** What the rows don't say: how the scene looks now. */
    protected Lay?(record: PanelRecord): void;

    override OnRefresh(): void {
      super.OnRefresh();
      this.around.frame.Hush();
      sync?.(() => this.Show());
    }

    override Bring(awards: readonly Goods[] | undefined, show: () => void): void {
      if (awards?.length && this.source?.isValid) this.around.frame.Bring(this.source, awards, show);
      else show();
    }

    protected override ShowRecord(record: PanelRecord): void {
      this.around.line.text = record.line;
      const parts = this.ui as unknown as Record<string, unknown>;
      for (const part of Object.keys(ui)) {
        const rows = record.rows.filter(({ thing }) => thing === part);
        for (const [i, each] of [parts[part]].flat().entries()) this.showRow(each, rows[i]);
      }
      this.around.frame.Show(record, () => {
        const { next } = record;
        const thing = next?.thing ? parts[next.thing] : undefined;
        this.source = thing instanceof Thing ? thing.node : this.source;
        if (thing instanceof Thing) thing.Hop();
        next?.go();
      });
      this.Lay?.(record);
    }

    private showRow(part: unknown, row: PanelRow | undefined): void {
      if (part instanceof PriceButton) {
        part.node.active = row?.action !== undefined;
        if (row?.action) part.Show(payable(row.action));
      }
      if (!(part instanceof Thing)) return;
      const choose = (action: Action) => {
        this.source = part.node;
        action.go?.();
      };
      const action = row?.action && payable(row.action);
      part.Show(
        row && { ...row, ...(action && { action }) },
        (shown) => this.around.frame.Say(part.node, shown),
        choose,
      );
    }
  };
}
