/*
 * Lets the player put together a filter for gems and hands it back on OK. Every tap on a chip
 * makes a new filter object and refreshes, and the refresh draws all chips from that object, so
 * the chips hold no state of their own. The opener hears nothing before OK; closing the pop-up in
 * another way leaves its filter as it was.
 */
import { SystemConfig } from '../../../config/legacy/system-config.ts';
import {
  at,
  attributeName,
  Button,
  cardView,
  copies,
  ImageChange,
  Label,
  Node,
  onClick,
  registerController,
  withPopUp,
} from '../../toolbox/index.ts';
import { type GemFilter, type GemOrder, NO_FILTER } from './gem-filter.ts';

const CHIPS = copies({ look: at('', ImageChange), button: at('', Button), chipText: Label });
const ORDERS: readonly (readonly [GemOrder, string])[] = [
  ['level', '等级'],
  ['type', '种类'],
  ['quality', '星级'],
];
/** Frames of a chip: any, wanted, unwanted. */
const [ANY, WANTED, UNWANTED] = [0, 1, 2];

/**
 * What one chip shows and does. `state` is the frame number handed to its picture.
 */
interface Chip {
  text: string;
  state: number;
  go(): void;
}

/** A filter for lists of gems: stars, order, attributes. */
export class BIZGemFilter extends withPopUp({
  name: 'UIGemFilter',
  load: cardView('wear/UIGemFilter'),
  layer: 3,
  ui: {
    ofGems: Node,
    stars: CHIPS,
    orders: CHIPS,
    basics: CHIPS,
    seniors: CHIPS,
    btnReset: Button,
    btnOK: Button,
  },
}) {
  private filter: GemFilter = NO_FILTER;

  /** `isOfSets` is for saved sets of gems, which are filtered by attributes only. */
  override OnOpen(filter: GemFilter, done: (filter: GemFilter) => void, isOfSets = false): void {
    this.filter = filter;
    this.ui.ofGems.active = !isOfSets;
    onClick(this.ui.btnReset, () => this.set(NO_FILTER));
    // Leaves before calling back, so whatever `done` opens or refreshes comes after this pop-up
    // has gone.
    onClick(this.ui.btnOK, () => {
      this.Leave();
      done(this.filter);
    });
  }

  /**
   * Copies instead of changing in place, because the object may be the opener's own filter or the
   * shared `NO_FILTER`.
   */
  private set(change: Partial<GemFilter>): void {
    this.filter = { ...this.filter, ...change };
    this.Refresh();
  }

  override OnRefresh(): void {
    const { ui, filter } = this;
    const { stars, order, isFalling, attributes } = filter;
    const show = (chips: (typeof ui)['stars'], all: readonly Chip[]) =>
      chips.show(all, ({ look, button, chipText }, { text, state, go }) => {
        look.ShowImage(state);
        chipText.text = text;
        onClick(button, go);
      });
    show(
      ui.stars,
      [1, 2, 3].map((star) => ({
        text: '★'.repeat(star),
        state: Number(stars.includes(star)),
        // Adds the star count or takes it out: with [1, 3], tapping 3 gives [1] and tapping 2
        // gives [1, 3, 2].
        go: () =>
          this.set({ stars: stars.includes(star) ? stars.filter((one) => one !== star) : [...stars, star] }),
      })),
    );
    show(
      ui.orders,
      ORDERS.map(([key, text]) => ({
        text: order === key ? text + (isFalling ? ' ↓' : ' ↑') : text,
        state: Number(order === key),
        // Tapping the current order turns its direction round. Any other order starts out rising,
        // whatever the direction was before.
        go: () => this.set({ order: key, isFalling: order === key && !isFalling }),
      })),
    );
    const chip = (id: number, states: readonly number[]): Chip => {
      // A missing key means any, true means wanted and false means unwanted, so presence has to be
      // tested before the value.
      const state = id in attributes ? (attributes[id] ? WANTED : UNWANTED) : ANY;
      return {
        text: attributeName(id),
        state,
        go: () => {
          // Steps to the next allowed state and wraps at the end: with three states 0 → 1 → 2 → 0,
          // with two 0 → 1 → 0. A state outside the list has index -1 and so goes to the first.
          const next = states[(states.indexOf(state) + 1) % states.length];
          // Takes this attribute out first, so that "any" is stored as no key at all.
          const { [id]: _, ...others } = attributes;
          this.set({ attributes: next === ANY ? others : { ...others, [id]: next === WANTED } });
        },
      };
    };
    show(
      ui.basics,
      (SystemConfig.Get('GemScreenBasic') ?? []).map((id) => chip(id, [ANY, WANTED])),
    );
    show(
      ui.seniors,
      (SystemConfig.Get('GemScreenSenior') ?? []).map((id) => chip(id, [ANY, WANTED, UNWANTED])),
    );
  }
}

registerController('BIZGemFilter', BIZGemFilter);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemFilter: BIZGemFilter;
  }
}
