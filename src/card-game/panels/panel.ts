import {
  at,
  Button,
  ImageChange,
  Label,
  Node,
  onClick,
  ProgressBar,
  rows,
  Sprite,
  View,
  type ViewOf,
} from '../../ui/index.ts';
import { cardView } from '../ground/views.ts';
import {
  GoodsRow,
  Guest,
  PriceButton,
  Purse,
  put,
  putPictured,
  rarityIndex,
} from '../toolbox/widgets/index.ts';
import { idleText, MONEY, type PanelRecord, type Progress, RecordScreen, withPriceCheck } from './record.ts';

export {
  firstFreeAction,
  type PanelRecord,
  type PanelRow,
  type PlaceRecord,
  type Progress,
  RecordScreen,
  waitingUntil,
} from './record.ts';

/** Goods that fit between a row's progress bar, or its limit, and its button. */
const GOODS_BESIDE_BAR = 2;

function showProgress(bar: ProgressBar, label: Label, progress: Progress | undefined): void {
  bar.node.active = progress !== undefined;
  if (!progress) return;
  const { now, all, text = `${now}/${all}` } = progress;
  bar.progress = now / all;
  label.text = text;
}

/** Width of the state's text, with a note at its right and without one. */
const STATE_WIDTH = { besideNote: 210, alone: 376 };

/** The part above the rows. */
const HEAD = 'content/rows/view/head';

const VIEW = new View({
  name: 'UICardPanel',
  load: cardView('panels/UICardPanel'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    purse: Purse,
    title: Label,
    scene: Sprite,
    line: at(`${HEAD}/banner/caption/line`, Label),
    stateText: Label,
    note: Label,
    hint: Label,
    progress: at(`${HEAD}/state/now/progress`, ProgressBar),
    progressText: at(`${HEAD}/state/now/progress/text`, Label),
    picture: at(`${HEAD}/state/picture`, Sprite),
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
      left: Label,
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
});

/** The common view of all modes and lists that have none of their own. */
export class Panel extends RecordScreen<ViewOf<(typeof VIEW)['options']['ui']>> {
  constructor() {
    super(VIEW);
  }

  protected override makeRecord?(): PanelRecord;

  protected override ShowRecord(record: PanelRecord): void {
    const { ui } = this;
    const { title, line, scene, purse = MONEY, state, rows, next, help } = record;
    ui.purse.Show(purse);
    ui.title.text = title;
    put(ui.scene, `scene/${scene}`);
    ui.line.text = line;
    ui.stateText.text = state.text;
    ui.note.text = state.note ?? '';
    ui.stateText.node.width = state.note ? STATE_WIDTH.besideNote : STATE_WIDTH.alone;
    ui.hint.text = state.hint ?? '';
    showProgress(ui.progress, ui.progressText, state.progress);
    put(ui.picture, state.picture ?? '');
    ui.next.active = state.next !== undefined;
    ui.nextText.text = state.next?.text ?? '';
    ui.nextGoods.Show(state.next?.goods ?? []);
    ui.nextGoods.node.active = Boolean(state.next?.goods.length);
    ui.rows.show(rows, (row, shown) => {
      const { rarity = 2, name, text, progress, left = '', goods = [], action, hasNews = false } = shown;
      row.dot.active = hasNews;
      row.tile.ShowImage(rarityIndex(rarity));
      putPictured(row.picture, shown);
      row.name.text = name;
      row.text.text = text;
      showProgress(row.progress, row.progressText, progress);
      row.left.text = left;
      row.left.node.active = left !== '';
      const isBeside = progress !== undefined || left !== '';
      row.goods.Show(isBeside && action ? goods.slice(0, GOODS_BESIDE_BAR) : goods);
      row.facts.active = isBeside || goods.length > 0;
      row.action.node.active = action !== undefined;
      if (action) row.action.Show(withPriceCheck(action));
    });
    if (record.isLoading) ui.guest.node.active = false;
    else ui.guest.ShowBelow(ui.rows, rows.length, this.Name);
    ui.rest.text = idleText(record);
    ui.btnNext.node.active = next !== undefined;
    ui.nextLabel.text = next?.text ?? '';
    onClick(ui.btnNext, () => next?.go());
    ui.btnHelp.node.active = help !== undefined;
    onClick(ui.btnHelp, () => help?.());
  }
}

/**
 * Makes a screen with this view from a record:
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
 * Actions call `panel.Refresh()` after a change. A screen with a state of its own extends `Panel` and overrides
 * `makeRecord`.
 */
export function withPanel(makeRecord: (panel: Panel) => PanelRecord): new () => Panel {
  return class extends Panel {
    protected override makeRecord(): PanelRecord {
      return makeRecord(this);
    }
  };
}
