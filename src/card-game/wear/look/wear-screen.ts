import { ScrollView } from '../../../engine/controls/scroll-view.ts';
import { Widget } from '../../../engine/layout/widget.ts';
import type { Card } from '../../data/cards/card.ts';
import {
  type Action,
  at,
  Button,
  CardFigure,
  cardView,
  copies,
  EventType,
  faceOf,
  Guest,
  ImageChange,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  PowerMeter,
  PriceButton,
  Purse,
  put,
  RichText,
  rows,
  Sprite,
  withView,
} from '../../toolbox/index.ts';
import { type Line, Lines } from './lines.ts';
import { type Piece, PieceCell } from './piece.ts';

export interface Tab {
  name: string;
  isChosen: boolean;
  hasNews?: boolean;
  go(): void;
}

export interface WearScreenRecord {
  title: string;
  /** A short joke below the title. */
  line: string;
  purse?: readonly number[];
  /** The card whose power is shown. */
  card?: Card;
  /** The large picture. Its name is rich text. */
  hero: { picture: string; name: string; owner?: number };
  /** Figures beside the large picture. Only for screens without slots. */
  people?: readonly [left: string, right: string];
  /** Slots around the large picture. */
  slots?: readonly (Piece | undefined)[];
  /** Show the previous and the next thing; without a function, the arrow is hidden. */
  arrows?: { left?(): void; right?(): void };
  tabs?: readonly Tab[];
  lines: readonly Line[];
  pieces?: readonly Piece[];
  /** Text for an empty list of pieces. */
  nothing?: string;
  actions?: readonly Action[];
  help?(): void;
}

const UI = {
  hero: Sprite,
  heroName: RichText,
  owner: Node,
  ownerFace: Sprite,
  crowd: Node,
  left: CardFigure,
  right: CardFigure,
  slot: [PieceCell],
  btnLeft: Button,
  btnRight: Button,
  purse: Purse,
  power: PowerMeter,
  tabs: copies({
    look: at('', ImageChange),
    button: at('', Button),
    tabText: Label,
    tabDot: Node,
  }),
  facts: Lines,
  guest: Guest,
  nothing: Label,
  actions: copies({ action: at('', PriceButton) }),
  title: Label,
  line: at('content/shelf/line', Label),
  btnHelp: Button,
} as const;

const viewOptions = (name: string) => ({
  name,
  load: cardView(`wear/${name}`),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  refreshOn: [EventType.OnNeedCheckRedPoint],
});

const OneThing = withView({
  ...viewOptions('UIWearBench'),
  ui: { ...UI, window: at('content/sheet/scroll', Widget), scroll: at('content/sheet/scroll', ScrollView) },
});
const ManyThings = withView({
  ...viewOptions('UIWearBag'),
  ui: {
    ...UI,
    bag: rows({ piece: at('', PieceCell) }),
    room: at('content/sheet/bag', Widget),
    about: Node,
  },
});

const [ABOVE_ACTIONS, BARE] = [128, 20];
const [BELOW_TABS, BELOW_POWER] = [114, 44];
/** Heights and margins of the description above the buttons. */
const DESCRIPTION = { bottom: 124, edge: 10, highest: 236, gap: 10 };

const TAB = { widest: 150, gap: 8 };
const ACTION = { widest: 216, gap: 12 };

/** Width of each of `count` tabs or buttons in a row. */
const widthInRow = (count: number, room: number, { widest, gap }: typeof TAB): number =>
  Math.min(widest, (room + gap) / count - gap);

type View = Pick<InstanceType<typeof OneThing>['ui'], keyof typeof UI>;

function show(ui: View, record: WearScreenRecord): void {
  const {
    title,
    line,
    purse = [ItemIDEnum.Gem, ItemIDEnum.Coin],
    hero,
    slots = [],
    arrows,
    tabs = [],
    actions = [],
    help,
  } = record;
  ui.title.text = title;
  ui.line.text = line;
  ui.purse.Show(purse);
  ui.power.node.active = record.card !== undefined;
  if (record.card) ui.power.Show(record.card, record.card.ce);
  put(ui.hero, hero.picture);
  ui.heroName.text = hero.name;
  ui.owner.active = Boolean(hero.owner) && !slots.length;
  if (hero.owner) put(ui.ownerFace, faceOf(hero.owner));
  const { people } = record;
  ui.crowd.active = people !== undefined;
  if (people) {
    ui.left.ShowFigure(people[0]);
    ui.right.ShowFigure(people[1]);
  }
  for (const [i, slot] of ui.slot.entries()) slot.Show(slots[i]);
  for (const [button, go] of [
    [ui.btnLeft, arrows?.left],
    [ui.btnRight, arrows?.right],
  ] as const) {
    button.node.active = go !== undefined;
    onClick(button, () => go?.());
  }
  const width = widthInRow(tabs.length, ui.tabs.node.width, TAB);
  ui.tabs.show(tabs, (row, { name, isChosen, hasNews = false, go }) => {
    row.node.width = width;
    row.tabText.node.width = width - 12;
    row.look.ShowImage(Number(isChosen));
    row.tabText.text = name;
    row.tabDot.active = hasNews;
    onClick(row.button, go);
  });
  ui.facts.Show(record.lines);
  ui.nothing.text = record.nothing ?? '';
  const actionWidth = widthInRow(actions.length, ui.actions.node.width, ACTION);
  ui.actions.show(actions, ({ node, action }, each) => {
    node.width = actionWidth;
    action.Show(each);
  });
  ui.btnHelp.node.active = help !== undefined;
  onClick(ui.btnHelp, () => help?.());
}

/**
 * A full screen about one thing that cards wear. Subclasses describe it in `makeRecord`, which runs at each refresh.
 * Models: `cores/biz-exclusive.ts`, and for a `WearListScreen` `gems/biz-gem-change.ts`.
 */
export abstract class WearScreen extends OneThing {
  protected abstract makeRecord(): WearScreenRecord | null;

  override OnRefresh(): void {
    const record = this.makeRecord();
    if (!record) return;
    show(this.ui, record);
    // The text gets the room of missing tabs and buttons
    this.ui.window.top = record.tabs?.length ? BELOW_TABS : BELOW_POWER;
    this.ui.window.bottom = record.actions?.length ? ABOVE_ACTIONS : BARE;
    this.ui.window.updateAlignment();
    this.ui.facts.node.on('size-changed', this.fit, this);
    this.fit();
  }

  private fit(): void {
    const { guest, facts, window } = this.ui;
    guest.foot = Number(window.bottom);
    guest.ShowIn(window.node.height - facts.node.height, this.Name);
  }
}

/** The same with a list of pieces below, to choose from. */
export abstract class WearListScreen extends ManyThings {
  protected abstract makeRecord(): WearScreenRecord | null;

  override OnRefresh(): void {
    const record = this.makeRecord();
    if (!record) return;
    const { pieces = [], nothing = '' } = record;
    show(this.ui, { ...record, nothing: pieces.length ? '' : nothing });
    this.ui.bag.show(pieces, ({ piece }, each) => piece.Show(each));
    this.ui.facts.node.on('size-changed', this.fit, this);
    this.fit();
  }

  /** Fits the description to its text; the list gets the rest. */
  private fit(): void {
    const { about, facts, room, bag, guest } = this.ui;
    about.height = Math.min(DESCRIPTION.highest, facts.node.height + DESCRIPTION.edge);
    room.bottom = DESCRIPTION.bottom + about.height + DESCRIPTION.gap;
    room.updateAlignment();
    guest.foot = room.bottom;
    guest.ShowBelow(bag, bag.list.numItems, this.Name);
  }
}
