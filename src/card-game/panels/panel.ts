import {
  at,
  atMidnight,
  Button,
  EventType,
  ImageChange,
  Label,
  Node,
  onClick,
  ProgressBar,
  rows,
  Sprite,
  withView,
} from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { cardView } from '../ground/views.ts';
import { canPay } from '../toolbox/paying.ts';
import { showAwards } from '../toolbox/show-awards.ts';
import {
  type Action,
  type Goods,
  GoodsRow,
  Guest,
  type Pictured,
  PriceButton,
  Purse,
  put,
  putPictured,
  shadeOf,
} from '../toolbox/widgets/index.ts';

export interface Progress {
  now: number;
  all: number;
  /** In place of "now/all". */
  text?: string;
}

export interface PanelRow extends Pictured {
  /** From 1: green, blue, purple, gold. */
  rarity?: number;
  name: string;
  /** What it is good for, in one dry sentence. */
  text: string;
  progress?: Progress;
  goods?: readonly Goods[];
  action?: Action;
  /** With a red point. */
  hasNews?: boolean | undefined;
}

export interface PanelRecord {
  title: string;
  /** One dry sentence. */
  line: string;
  /** Of `content/card-game/pictures/scenes.ts`. */
  scene: string;
  /** Items along the upper edge. */
  purse?: readonly number[];
  state: {
    text: string;
    note?: string;
    progress?: Progress;
    /** In the bar's place. */
    hint?: string;
    /** What the next step brings. */
    next?: { text: string; goods: readonly Goods[] };
    /** In its place. */
    picture?: string;
  };
  rows: readonly PanelRow[];
  /** The golden button. Without it there is the way back alone. */
  next?: { text: string; go(): void };
  /** The player has done all that there was for now, not just nothing that he could do. */
  isDone?: boolean;
  /** Behind the question mark. */
  help?(): void;
}

/** Of something that takes so many seconds, in minutes. */
export function waitingUntil(end: number, seconds: number): Progress {
  const all = seconds / 60;
  const left = Math.max(0, Math.ceil((end - APP.TIME.Now()) / 60));
  return { now: all - left, all, text: `还要${left}分` };
}

/** Longer texts would fill the golden button. */
const ON_BUTTON = 8;

/** The first row that can be acted on for nothing, as the golden button. */
export function firstStep(rows: readonly PanelRow[]): PanelRecord['next'] {
  for (const { name, action } of rows) {
    const { text, go, price, tone } = action ?? {};
    if (!text || !go || price || tone === 'coral') continue;
    const whole = `${name}：${text}`;
    return { text: whole.length > ON_BUTTON ? text : whole, go };
  }
  return undefined;
}

const DIAMOND = 2;
const COIN = 1;

/** Whoever can't pay the price is led to what he lacks. */
function payable(action: Action): Action {
  const { price, go } = action;
  if (!price || !go) return action;
  return { ...action, go: () => void (canPay([[price.value, price.size]]) && go()) };
}

function showProgress(bar: ProgressBar, label: Label, progress: Progress | undefined): void {
  bar.node.active = progress !== undefined;
  if (!progress) return;
  const { now, all, text = `${now}/${all}` } = progress;
  bar.progress = now / all;
  label.text = text;
}

/** The one look of all modes and records without a screen of their own. */
export class Panel extends withView({
  name: 'UICardPanel',
  load: cardView('panels/UICardPanel'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    purse: Purse,
    title: Label,
    scene: Sprite,
    line: at('content/head/caption/line', Label),
    stateText: Label,
    note: Label,
    hint: Label,
    progress: at('content/state/now/progress', ProgressBar),
    progressText: at('content/state/now/progress/text', Label),
    picture: at('content/state/picture', Sprite),
    next: Node,
    nextText: Label,
    nextGoods: GoodsRow,
    rows: rows({
      tile: ImageChange,
      picture: Sprite,
      name: Label,
      text: at('words/text', Label),
      facts: Node,
      progress: ProgressBar,
      progressText: at('words/facts/progress/text', Label),
      goods: GoodsRow,
      action: PriceButton,
      dot: Node,
    }),
    guest: Guest,
    btnNext: Button,
    nextLabel: at('content/shelf/btnNext/label', Label),
    rest: Label,
    btnHelp: Button,
  },
}) {
  /** Is asked anew whenever something may have changed. */
  protected tell?(): PanelRecord;

  /** What has come, and how things stand now. */
  readonly ShowTaken = (awards?: readonly Goods[]): void => {
    showAwards(awards);
    this.Refresh();
  };

  override OnActive(...args: unknown[]): Promise<void> {
    // Nearly every mode tells of goods, and of what waits for the player.
    for (const event of [EventType.OnBagChanged, EventType.OnNeedCheckRedPoint])
      this.Listen(event, () => this.Show());
    return super.OnActive(...args);
  }

  override OnRefresh(): void {
    atMidnight(this.ui.title, () => this.Refresh());
    this.Show();
  }

  /** For what is known already. */
  Show(): void {
    const { ui } = this;
    const record = ui?.isOpen && this.tell?.();
    if (!record) return;
    const { title, line, scene, purse = [DIAMOND, COIN], state, rows, next, isDone, help } = record;
    ui.purse.Show(purse);
    ui.title.text = title;
    put(ui.scene, `scene/${scene}`);
    ui.line.text = line;
    ui.stateText.text = state.text;
    ui.note.text = state.note ?? '';
    ui.hint.text = state.hint ?? '';
    showProgress(ui.progress, ui.progressText, state.progress);
    put(ui.picture, state.picture ?? '');
    ui.next.active = state.next !== undefined;
    ui.nextText.text = state.next?.text ?? '';
    ui.nextGoods.Show(state.next?.goods ?? []);
    ui.rows.show(rows, (row, shown) => {
      const { rarity = 2, name, text, progress, goods = [], action, hasNews = false } = shown;
      row.dot.active = hasNews;
      row.tile.ShowImage(shadeOf(rarity));
      putPictured(row.picture, shown);
      row.name.text = name;
      row.text.text = text;
      showProgress(row.progress, row.progressText, progress);
      row.goods.Show(goods);
      row.facts.active = progress !== undefined || goods.length > 0;
      row.action.node.active = action !== undefined;
      if (action) row.action.Show(payable(action));
    });
    ui.guest.ShowBelow(ui.rows, rows.length, this.Name);
    const canChoose = rows.some(({ action }) => action?.go);
    const rest = isDone ? '忙完了，可以躺平' : canChoose ? '慢慢挑，没人催' : '现在没什么要忙的';
    ui.rest.text = next ? '' : rest;
    ui.btnNext.node.active = next !== undefined;
    ui.nextLabel.text = next?.text ?? '';
    onClick(ui.btnNext, () => next?.go());
    ui.btnHelp.node.active = help !== undefined;
    onClick(ui.btnHelp, () => help?.());
  }
}

/**
 * A mode with this look is one record:
 *
 *     registerController('BIZTower', class extends withPanel((panel) => ({
 *       title: '云梯塔',
 *       line: '一层一层往上打，电梯还在修',
 *       scene: 'tower',
 *       state: { text: `第${floor}层`, progress: { now: floor, all: 30 } },
 *       rows: [{ picture: 'item/broom', name: '扫荡', text: '…', action: { text: '扫荡', go: () => sweep(panel) } }],
 *       next: { text: `挑战第${floor + 1}层`, go: () => fight(panel) },
 *     })) {});
 *
 * What changes it calls `panel.Refresh()`. One that remembers something is a `Panel` with a `tell` of its own.
 */
export function withPanel(tell: (panel: Panel) => PanelRecord): new () => Panel {
  return class extends Panel {
    protected override tell(): PanelRecord {
      return tell(this);
    }
  };
}
