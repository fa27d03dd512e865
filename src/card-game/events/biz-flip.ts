/*
 * Lets the player turn cards and collect one reward with each. The steps in `EventBoards` tell how
 * many rewards are taken and what the next one costs, while `turnedToday` tells which place showed
 * which goods. `faces` joins the two, and both `makeRecord` and `UpdateScene` draw from it. A tap
 * goes through payment, `Take`, `noteTurned` and the card's motion; halfway through that motion a
 * redraw brings up the front.
 */
import { Animation } from '../../engine/motion/animation.ts';
import type { StepState } from '../data/events/event-boards.ts';
import type { PanelRow, PlaceRecord } from '../panels/panel.ts';
import { withPlace } from '../panels/place.ts';
import { Board } from '../tables/enums/events.ts';
import { ItemConfig } from '../tables/goods.ts';
import {
  APP,
  type Goods,
  ImageChange,
  itemPath,
  Label,
  madeOf,
  Node,
  plainName,
  put,
  rarityIndex,
  registerController,
  roughTime,
  Sprite,
  Thing,
  tween,
} from '../toolbox/index.ts';
import { payOrShowSource } from './board-rows.ts';
import { events, nameOf } from './events.ts';
import { noteTurned, turnedToday } from './turned-cards.ts';

/** Places of the cards, in the order in which they are suggested. */
const ORDER = [4, 1, 3, 5, 0, 2];
/** Position of the hand, relative to the middle of the card that it points to. */
const FINGER = { x: 20, y: -54 };
/**
 * Scale of the card that is suggested next; the others are set back to 1.
 */
const LARGER = 1.08;

/** The goods on a turned card; 'unknown' if it was turned on another device. */
type Face = Goods | 'unknown' | undefined;

/** A card with its back and its front. */
class Card extends madeOf({ sheet: Node, back: Node, front: ImageChange, goods: Sprite, words: Label }) {
  /**
   * Three cases: undefined shows the back, goods show their picture on a front that matches their
   * rarity, and 'unknown' shows the front with index 0 and a wrapped gift.
   */
  Show(face: Face): void {
    const { back, front, goods, words } = this.ui;
    const item = typeof face === 'object' ? face.value : undefined;
    back.active = !face;
    front.node.active = face !== undefined;
    front.ShowImage(item ? rarityIndex(ItemConfig.Get(item)?.Rare ?? 1) : 0);
    put(goods, face ? (item ? itemPath(item) : 'item/wrapped-gift') : '');
    words.text = face ? textOf(face) : '';
  }

  /** Turns the card. `change` runs halfway, while only its edge is visible. */
  Turn(change: () => void, done: () => void): void {
    tween(this.ui.sheet)
      .to(0.12, { scaleX: 0 }, 'quadIn')
      .call(change)
      .to(0.2, { scaleX: 1 }, 'backOut')
      .call(done)
      .start();
  }
}

const textOf = (face: Goods | 'unknown') =>
  face === 'unknown' ? '已经领了' : `${plainName(face.value)}×${face.size}`;

/**
 * Six cards, each with one reward a day. Whichever card the player turns, he pays the cheapest price that is left.
 * Prices and goods: `content/card-game/tables/event-steps.ts`. All cards are closed again at midnight.
 */
export class BIZFlip extends withPlace({
  name: 'UIFlip',
  ui: { card: [Thing], side: [Card], light: Node, hand: Node, untilText: Label },
}) {
  /** The tapped card, until its reward has arrived. */
  private turning: number | undefined;

  /**
   * Read anew on each use, so that a reward taken a moment ago already counts.
   */
  private get steps(): StepState[] {
    return APP.DATA.EventBoards.steps(Board.Flop);
  }

  /**
   * Works out what lies on each place. Rewards that are taken but have no noted place are given to
   * the last free places of `ORDER`, so the suggestions at its start stay closed. If three are
   * taken and just place 4 is known, two are unknown: the free places are 1, 3, 5, 0, 2, and so 0
   * and 2 become 'unknown'.
   */
  private get faces(): Face[] {
    const known = turnedToday();
    const faces: Face[] = ORDER.map((_, place) => known.get(place));
    const taken = this.steps.filter(({ state }) => state === 'over').length;
    // The tapped card's reward may already count as taken while its place isn't noted yet. Without
    // this, another card would turn 'unknown' in its stead. `Math.max` covers the time before the
    // reward counts.
    const isWaiting = this.turning !== undefined && !known.has(this.turning);
    const unknown = Math.max(0, taken - known.size - Number(isWaiting));
    const free = ORDER.filter((place) => !known.has(place) && place !== this.turning);
    for (const place of free.slice(free.length - unknown)) faces[place] = 'unknown';
    // Keeps the tapped card closed although its goods may be noted already; otherwise a redraw
    // would reveal them before the motion does.
    if (this.turning !== undefined) faces[this.turning] = undefined;
    return faces;
  }

  protected override makeRecord(): PlaceRecord {
    const look = events.flop;
    const { faces } = this;
    // The first step that isn't over supplies the price and the reward for every closed card, so
    // the choice of card affects just the place.
    const step = this.steps.find(({ state }) => state !== 'over');
    const next = ORDER.find((place) => !faces[place]);
    const price = step?.price && { value: step.price[0], size: step.price[1] };
    // An open card gets no action. A closed one gets a `go` as long as a step is left, and the
    // word for a free turn appears on the suggested card alone.
    const row = (face: Face, place: number): PanelRow => {
      if (face) return { thing: 'card', name: textOf(face), text: '翻开了就不能装睡' };
      const go = step && (() => this.Turn(place, step));
      const text = place === next && !price ? '免费' : '';
      return {
        thing: 'card',
        name: '没翻开的牌',
        text: '背面都一样，直觉说了算',
        action: { text, price, go },
      };
    };
    return {
      title: nameOf(look),
      line: look.line,
      state: { text: `还有${faces.filter((face) => !face).length}张没翻` },
      rows: faces.map(row),
      next:
        step && next !== undefined
          ? { text: '翻这张', note: '免费', price, go: () => this.Turn(next, step) }
          : undefined,
      isDone: true,
    };
  }

  /**
   * A step without a price becomes [0, 0], because `payOrShowSource` takes the two numbers as
   * separate arguments. It returns a function, which is called at once.
   */
  private Turn(place: number, { id, price = [0, 0] }: StepState): void {
    const { card, side } = this.ui;
    // Runs while the card is edge-on. `turning` must be cleared before `Show`, or `faces` would
    // still report the card as closed.
    const open = () => {
      this.turning = undefined;
      this.Show();
    };
    const take = () => {
      this.turning = place;
      // The place is noted before the motion starts, so that the redraw in `open` finds the goods.
      // An empty award notes nothing.
      APP.DATA.EventBoards.Take(Board.Flop, id, 1, (award) => {
        if (award[0]) noteTurned(place, award[0]);
        this.source = card[place]!.node;
        this.ShowAfter(
          (then) => side[place]!.Turn(open, then),
          () => {
            // Cleared here as well, so the card can't stay marked as turning if `open` hasn't run.
            this.turning = undefined;
            this.ShowTaken(award);
          },
        );
      });
    };
    payOrShowSource(...price, take)();
  }

  protected override UpdateScene(): void {
    const { card, side, light, hand, untilText } = this.ui;
    const { faces } = this;
    const next = ORDER.find((place) => !faces[place]);
    untilText.text = `${roughTime(APP.TIME.GetTodayRemainTime(0))}后收桌`;
    for (const [place, each] of card.entries()) {
      side[place]!.Show(faces[place]);
      const floating = each.node.find('moving')!.getComponent(Animation)!;
      // Cards that aren't suggested are rewound before they stop, so that they don't rest halfway
      // through the float. The suggested one is started only if it stands still, since a redraw
      // would otherwise restart its motion.
      if (place !== next) {
        floating.time = 0;
        floating.stop();
      } else if (!floating.isPlaying) floating.play(floating.autoplay);
      const size = place === next ? LARGER : 1;
      side[place]!.node.setScale(size);
    }
    for (const node of [light, hand]) node.active = next !== undefined;
    // With all cards open there is no place to point to, and the light and the hand were hidden
    // just above.
    if (next === undefined) return;
    const { x, y } = card[next]!.node;
    light.setPosition(x, y);
    hand.setPosition(x + FINGER.x, y + FINGER.y);
  }
}

registerController('BIZFlip', BIZFlip);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFlip: BIZFlip;
  }
}
