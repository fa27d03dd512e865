import { atMidnight, EventType, type Label } from '../../ui/index.ts';
import { Screen } from '../../ui/view/screen.ts';
import type { UIViewBase } from '../../ui/view/ui-view-base.ts';
import { APP } from '../ground/app.ts';
import type { SceneName } from '../tables/enums/scenes.ts';
import { canPay } from '../toolbox/paying.ts';
import { showAwards } from '../toolbox/show-awards.ts';
import type { Action, Goods, Pictured } from '../toolbox/widgets/index.ts';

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
  /** The object of a place that shows this row: the name of its part in the view. Panels list all rows. */
  thing?: string;
}

export interface NextStep {
  text: string;
  go(): void;
  /** Only places have room for a price or a few more words. */
  price?: Goods | undefined;
  note?: string;
  /** The object of a place that this is about: what comes of it comes from there. */
  thing?: string;
}

export interface PanelRecord {
  title: string;
  /** One dry sentence. */
  line: string;
  scene: SceneName;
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
  next?: NextStep;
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

/** In the purse, unless it is about something else: diamonds and coins. */
export const MONEY = [2, 1] as const;

/** Whoever can't pay the price is led to what he lacks. */
export function payable(action: Action): Action {
  const { price, go, hasOffer } = action;
  if (!price || !go || hasOffer) return action;
  return { ...action, go: () => void (canPay([[price.value, price.size]]) && go()) };
}

/** In the place of the golden button. */
export function restOf({ next, isDone, rows }: PanelRecord): string {
  if (next) return '';
  if (isDone) return '忙完了，可以躺平';
  return rows.some(({ action }) => action?.go) ? '慢慢挑，没人催' : '现在没什么要忙的';
}

/** A screen that shows one record: a panel, or a place. Functions that tell rows take it to refresh it. */
export abstract class RecordScreen<V extends UIViewBase = UIViewBase> extends Screen<V> {
  /** Is asked anew whenever something may have changed. */
  protected tell?(): PanelRecord;
  protected abstract ShowRecord(record: PanelRecord): void;
  protected abstract get title(): Label;

  /** What has come, and how things stand now. */
  readonly ShowTaken = (awards?: readonly Goods[]): void => {
    this.Bring(awards, () => showAwards(awards));
    this.Refresh();
  };

  /** A place lets goods come out of the object that was tapped, before they are shown. */
  Bring(_awards: readonly Goods[] | undefined, show: () => void): void {
    show();
  }

  override OnActive(...args: unknown[]): Promise<void> {
    // Nearly every mode tells of goods, and of what waits for the player.
    for (const event of [EventType.OnBagChanged, EventType.OnNeedCheckRedPoint])
      this.Listen(event, () => this.Show());
    return super.OnActive(...args);
  }

  override OnRefresh(): void {
    atMidnight(this.title, () => this.Refresh());
    this.Show();
  }

  /** For what is known already. */
  Show(): void {
    const record = this.ui?.isOpen && this.tell?.();
    if (record) this.ShowRecord(record);
  }
}
