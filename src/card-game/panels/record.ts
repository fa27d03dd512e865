import { EventType } from '../../ui/index.ts';
import { Screen } from '../../ui/view/screen.ts';
import type { UIViewBase } from '../../ui/view/ui-view-base.ts';
import { APP } from '../ground/app.ts';
import { loadFirst, NOT_LOADED } from '../ground/first-data.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import type { SceneName } from '../tables/enums/scenes.ts';
import { showGain } from '../toolbox/gains.ts';
import { canPay } from '../toolbox/paying.ts';
import { showAwards } from '../toolbox/show-awards.ts';
import type { Action, Goods, Pictured } from '../toolbox/widgets/index.ts';

export interface Progress {
  now: number;
  all: number;
  /** Replaces the text "now/all". */
  text?: string;
}

export interface PanelRow extends Pictured {
  /** Colour of the tile, from 1: green, blue, purple, gold. */
  rarity?: number;
  name: string;
  /** What the row is about, in one short sentence. */
  text: string;
  progress?: Progress;
  /** In place of progress: how many are left, such as "还剩5份". */
  left?: string | undefined;
  goods?: readonly Goods[];
  action?: Action;
  /** Whether the row has a red point. */
  hasNews?: boolean | undefined;
  /** In places: name of the view part that shows this row. Panels list all rows. */
  thing?: string;
}

export interface NextStep {
  text: string;
  go(): void;
  /** Price or short note on the button. Only places have room for it. */
  price?: Goods | undefined;
  note?: string;
  /** In places: the object that the button acts on. Awards rise out of it. */
  thing?: string;
}

/** What the screen of a mode shows. */
export interface PlaceRecord {
  title: string;
  /** One short sentence below the title. */
  line: string;
  /** Items shown along the upper edge, with the player's counts. */
  purse?: readonly number[];
  state: {
    text: string;
    note?: string;
    progress?: Progress;
    /** Text in place of the progress bar. */
    hint?: string;
    /** What the next step gives. */
    next?: { text: string; goods: readonly Goods[] };
    /** Path of a picture in place of `next`. */
    picture?: string;
  };
  rows: readonly PanelRow[];
  /** The golden button. Without it, only the back button is left. */
  next?: NextStep;
  /** Text in place of a missing golden button, if the usual one doesn't fit. */
  idle?: string | undefined;
  /** Whether the player chooses among goods for sale. */
  sells?: boolean;
  /** Whether everything is done for now. False if there was nothing to do in the first place. */
  isDone?: boolean;
  /** Whether the first data are still on their way. Screens that request data set it by themselves. */
  isLoading?: boolean;
  /** Called by the question mark. Without it, the question mark is hidden. */
  help?(): void;
}

/** The same for a panel, which shows a banner above it. Places draw a scene of their own. */
export interface PanelRecord extends PlaceRecord {
  /** Name of the banner. */
  scene: SceneName;
}

/** Progress of something that ends at `end` and takes `seconds`, in minutes. */
export function waitingUntil(end: number, seconds: number): Progress {
  const all = seconds / 60;
  const left = Math.max(0, Math.ceil((end - APP.TIME.Now()) / 60));
  return { now: all - left, all, text: `还要${left}分` };
}

/** Most letters on the golden button. */
const MOST_LETTERS = 8;

/** Makes the golden button from the first row with a free action. */
export function firstFreeAction(rows: readonly PanelRow[]): PlaceRecord['next'] {
  for (const { name, action } of rows) {
    const { text, go, price, tone } = action ?? {};
    if (!text || !go || price || tone === 'coral') continue;
    const whole = `${name}：${text}`;
    return { text: whole.length > MOST_LETTERS ? text : whole, go };
  }
  return undefined;
}

/** Items in the purse by default: diamonds and coins. */
export const MONEY = [ItemIDEnum.Gem, ItemIDEnum.Coin] as const;

/** Adds a check of the price to an action: without enough items it opens their source instead. */
export function withPriceCheck(action: Action): Action {
  const { price, go, hasOffer } = action;
  if (!price || !go || hasOffer) return action;
  return { ...action, go: () => void (canPay([[price.value, price.size]]) && go()) };
}

/** The text in place of a missing golden button. */
export function idleText({ next, idle, isDone, sells, rows }: PlaceRecord): string {
  if (next) return '';
  if (idle) return idle;
  if (isDone) return '忙完了，可以躺平';
  if (!rows.some(({ action }) => action?.go)) return '现在没什么要忙的';
  return sells ? '慢慢挑，没人催' : '';
}

/** What shows until the first data have arrived. */
const withoutData = (record: PlaceRecord): PlaceRecord => ({
  ...record,
  state: { text: NOT_LOADED },
  rows: [],
  next: undefined,
  idle: NOT_LOADED,
  isLoading: true,
});

/**
 * Base class of panels and places: a screen that shows one record. Functions that make rows get it as a parameter, to
 * refresh it.
 */
export abstract class RecordScreen<V extends UIViewBase = UIViewBase> extends Screen<V> {
  /** Makes the record. Runs each time something may have changed. */
  protected makeRecord?(): PlaceRecord;
  protected abstract ShowRecord(record: PlaceRecord): void;

  private isLoading = () => false;

  /** What shows after an animation that is still running. */
  private readonly due = new Set<() => void>();

  /** Shows the awards of a reply, and refreshes the record. */
  readonly ShowTaken = (awards?: readonly Goods[]): void => {
    this.ShowAfter(
      (then) => this.RaiseAwards(awards, then),
      () => showAwards(awards),
    );
    this.Refresh();
  };

  /** Shows a gain after an animation of this screen; at once if the player has left, or leaves before its end. */
  ShowAfter(animate: (then: () => void) => void, show: () => void): void {
    const end = () => void (this.due.delete(end) && showGain(show));
    this.due.add(end);
    if (this.ui?.isOpen) animate(end);
    else end();
  }

  override OnPassive(): void {
    super.OnPassive();
    for (const end of [...this.due]) end();
  }

  /** Calls `show`. Places first let the awards rise out of the tapped object. */
  RaiseAwards(_awards: readonly Goods[] | undefined, show: () => void): void {
    show();
  }

  override OnActive(...args: unknown[]): Promise<void> {
    // Nearly every record shows item counts and red points.
    for (const event of [EventType.OnBagChanged, EventType.OnNeedCheckRedPoint])
      this.Listen(event, () => this.Show());
    return super.OnActive(...args);
  }

  override OnRefresh(): void {
    this.Show();
  }

  /** Requests the record's data. `load` calls its parameter when they have arrived. */
  protected Load(load: (then: () => void) => void): void {
    this.isLoading = loadFirst(load, () => this.Show());
    this.Show();
  }

  /** Shows the record again from present data, without a request to the server. */
  Show(): void {
    const record = this.ui?.isOpen && this.makeRecord?.();
    if (record) this.ShowRecord(this.isLoading() ? withoutData(record) : record);
  }
}
