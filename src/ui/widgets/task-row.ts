import { Button } from '../../engine/controls/button.ts';
import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { at, type Bound, bindParts, type Report } from '../view/parts.ts';
import { type Goods, GoodsList } from './goods-list.ts';
import { ImageChange } from './image-change.ts';

const PARTS = {
  back: at('', ImageChange),
  title: Label,
  content: GoodsList,
  progress: ProgressBar,
  count: at('progress/text', Label),
  foward_btn: Button,
  get_btn: Button,
  has_buy_btn: Node,
  unfinished: Node,
};

/** What stands where a row has its button; a screen's own button takes the place of `other`. */
export type TaskState = 'go' | 'claim' | 'done' | 'unfinished' | 'other';

export interface TaskLook {
  title: string;
  awards: readonly Goods[];
  /** From 0 to 1, and in words such as "3/5". */
  progress: number;
  count: string;
  state: TaskState;
  /** What the button does. */
  press?: () => void;
}

/** A task in any list: what it asks for and brings, how far it is, and the way on. */
export class TaskRow {
  static make(node: Node, report: Report): TaskRow {
    return new TaskRow(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {}

  Show({ title, awards, progress, count, state, press }: TaskLook): void {
    const { ui } = this;
    ui.title.text = title;
    ui.content.Show(awards);
    ui.progress.progress = progress;
    ui.count.text = count;
    ui.back.ShowImage(state === 'done' ? 1 : 0);
    ui.foward_btn.node.active = state === 'go';
    ui.get_btn.node.active = state === 'claim';
    ui.has_buy_btn.active = state === 'done';
    ui.unfinished.active = state === 'unfinished';
    onClick(ui.foward_btn, () => press?.());
    onClick(ui.get_btn, () => press?.());
  }
}
