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
import { NOT_LOADED } from '../ground/first-data.ts';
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
import { idleText, MONEY, type PanelRow, type PlaceRecord, RecordScreen, withPriceCheck } from './record.ts';

/** Seconds that goods take to rise out of their object, and that a speech bubble stays. */
const SECONDS_RISING = 0.4;
const SECONDS_READING = 3.2;
/** Most goods that rise out of an object at once. */
const MOST_GOODS = 6;
/** Height of goods and speech bubbles above the middle of their object. */
const HEIGHT_ABOVE = 80;

/** Everything around the scene: title, purse, buttons, speech bubble, and the goods that rise out of objects. */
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
  Show(record: PlaceRecord, goOn: () => void): void {
    const { ui } = this;
    const { title, purse = MONEY, next, help } = record;
    ui.purse.Show(purse);
    ui.title.text = title;
    ui.rest.text = idleText(record);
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

  /**
   * Moves a node above an object, with a margin to the screen's sides. Returns how far the object lies beside the
   * node.
   */
  private putAbove(node: Node, thing: Node, margin: number): number {
    const { x, y } = this.node.toLocal(...pointOf(thing));
    const side = this.node.width / 2 - margin;
    node.setPosition(Math.max(-side, Math.min(side, x)), y + HEIGHT_ABOVE);
    return x - node.x;
  }

  /** Shows an object's text in the speech bubble, until its time is over or another object speaks. */
  ShowSpeech(thing: Node, { name, text, goods = [] }: Pick<PanelRow, 'name' | 'text' | 'goods'>): void {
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
      .delay(SECONDS_READING)
      .call(() => this.HideSpeech())
      .start();
  }

  /** Hides the speech bubble. */
  HideSpeech(): void {
    this.ui.bubble.active = false;
  }

  /** Lets goods rise out of an object, and then calls `show`, which lists them. */
  RaiseGoods(thing: Node, goods: readonly Goods[], show: () => void): void {
    const { prizes } = this.ui;
    const { node } = prizes;
    this.HideSpeech();
    prizes.show(goods.slice(0, MOST_GOODS), ({ won }, each) => won.Show(each));
    this.putAbove(node, thing, 58 * Math.min(MOST_GOODS, goods.length));
    node.y -= HEIGHT_ABOVE;
    node.active = true;
    node.setScale(0.2);
    tween(node)
      .to(SECONDS_RISING, { scaleX: 1.1, scaleY: 1.1, y: node.y + HEIGHT_ABOVE }, 'backOut')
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
  /** Name of the view, which lies in `content/card-game/views/places`. */
  name: string;
  /**
   * Parts of the scene. A `Thing` or a `PriceButton` shows the record's row whose `thing` is the name of the part;
   * `[Thing]` shows several rows.
   */
  ui: Ui;
  /** For a mode whose data come from the server: see `withMode`. */
  sync?(then: () => void): void;
}

/** Each view decides itself where its `line` is written. */
type Framed<Ui> = Ui & { readonly line: typeof Label; readonly frame: ReturnType<typeof at<typeof Frame>> };

/**
 * A place: a mode shown as a scene with objects to tap, in place of a panel with a list. Each row of its record names
 * the object that shows it; `UpdateScene` shows whatever else has changed.
 *
 *     class BIZBakery extends withPlace({ name: 'UIBakery', ui: { bread: Thing, smoke: Node } }) {
 *       protected override makeRecord = () => ({
 *         …,
 *         rows: [{ thing: 'bread', name: '面包', text: '还烫', action: { text: '拿走', go: () => take(this) } }],
 *         next: { text: '拿走', go: () => take(this), thing: 'bread' },
 *       });
 *
 *       protected override UpdateScene({ isDone }: PlaceRecord): void {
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
    /** The object that was tapped last. Awards rise out of it. */
    source: Node | null = null;

    constructor() {
      super(view);
    }

    private get around(): { readonly frame: Frame; readonly line: Label } {
      return this.ui as never;
    }

    /** Updates the parts of the scene that no row describes. */
    protected UpdateScene?(record: PlaceRecord): void;

    override OnRefresh(): void {
      if (sync) this.Load(sync);
      else super.OnRefresh();
      this.around.frame.HideSpeech();
    }

    override RaiseAwards(awards: readonly Goods[] | undefined, show: () => void): void {
      if (awards?.length && this.source?.isValid) this.around.frame.RaiseGoods(this.source, awards, show);
      else show();
    }

    protected override ShowRecord(record: PlaceRecord): void {
      this.around.line.text = record.isLoading ? NOT_LOADED : record.line;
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
      this.UpdateScene?.(record);
    }

    private showRow(part: unknown, row: PanelRow | undefined): void {
      if (part instanceof PriceButton) {
        part.node.active = row?.action !== undefined;
        if (row?.action) part.Show(withPriceCheck(row.action));
      }
      if (!(part instanceof Thing)) return;
      const choose = (action: Action) => {
        this.source = part.node;
        action.go?.();
      };
      const action = row?.action && withPriceCheck(row.action);
      part.Show(
        row && { ...row, ...(action && { action }) },
        (shown) => this.around.frame.ShowSpeech(part.node, shown),
        choose,
      );
    }
  };
}
