import { Button } from '../../engine/controls/button.ts';
import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { needsNoAd } from '../toolbox/advertisement.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { at, madeOf } from '../view/parts.ts';
import { cell } from '../view/rows.ts';
import { type Goods, GoodsList } from './goods-list.ts';
import { ImageChange } from './image-change.ts';

/** Determines the row's button, or the mark that replaces it. */
export type TaskState = 'go' | 'claim' | 'buy' | 'done' | 'unfinished';

export interface Price {
  text: string;
  /** The currency of the price. */
  itemId?: number;
  isForAd?: boolean;
}

export interface TaskLook {
  title: string;
  awards: readonly Goods[];
  /** From 0 to 1. `count` says the same in words, such as "3/5". */
  progress: number;
  count: string;
  state: TaskState;
  /** Called by the row's button. */
  press?: () => void;
  /** Shown on the "buy" button. */
  price?: Price;
  /** Text of a tag, such as "5折". */
  discount?: string;
}

/** A task in a list: its title, rewards, progress and button. */
export class TaskRow extends madeOf({
  back: at('', ImageChange),
  title: Label,
  content: GoodsList,
  progress: ProgressBar,
  count: at('progress/text', Label),
  foward_btn: Button,
  get_btn: Button,
  buy_btn: cell({ icon: Sprite, ad: Node, num: Label }),
  has_buy_btn: Node,
  unfinished: Node,
  zhekou: cell({ txt: Label }),
}) {
  Show({ title, awards, progress, count, state, press, price, discount }: TaskLook): void {
    const { ui } = this;
    const buttons = { go: ui.foward_btn.node, claim: ui.get_btn.node, buy: ui.buy_btn.node };
    const marks = { done: ui.has_buy_btn, unfinished: ui.unfinished };
    ui.title.text = title;
    ui.content.Show(awards);
    ui.progress.progress = progress;
    ui.count.text = count;
    ui.back.ShowImage(state === 'done' ? 1 : 0);
    for (const [name, node] of Object.entries({ ...buttons, ...marks })) node.active = name === state;
    for (const button of Object.values(buttons)) onClick(button, () => press?.());
    ui.zhekou.node.active = discount !== undefined;
    ui.zhekou.txt.text = discount ?? '';
    if (price) this.showPrice(price);
  }

  private showPrice({ text, itemId, isForAd = false }: Price): void {
    const { icon, ad, num } = this.ui.buy_btn;
    num.text = text;
    ad.active = isForAd && !needsNoAd();
    icon.node.active = itemId !== undefined;
    if (itemId) GetItemIcon$(itemId, null, icon);
  }
}
