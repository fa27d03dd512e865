/*
 * Rows for card bonds and attributes, which only display what they are given. `PairRow` draws two
 * faces with their texts and can play a meeting of both cards that ends in a callback;
 * `AttributeRow` is the plain row that other widgets extend.
 */
import { audioManager } from '../../../core/audio/audio-manager.ts';
import { tween } from '../../../engine/clock/tween.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';
import { RoundFace } from './card-cell.ts';
import { put } from './pictures.ts';

/** A row with two cards that have a bond. */
export class PairRow extends madeOf({
  first: RoundFace,
  second: RoundFace,
  heart: Node,
  title: Label,
  text: at('text', Label),
  state: Node,
}) {
  /** A card that isn't `present` is grey. */
  Show(
    cards: readonly [number, number],
    title: string,
    text: string,
    isActive: boolean,
    present: readonly [boolean, boolean] = [true, true],
  ): void {
    const { ui } = this;
    ui.first.Show(cards[0], !present[0]);
    ui.second.Show(cards[1], !present[1]);
    ui.title.text = title;
    ui.text.text = text;
    ui.state.active = isActive;
  }

  /** Lets both cards run into each other, before a new bond shows. */
  Meet(done: () => void): void {
    const { first, second, heart } = this.ui;
    // Half the distance between the faces, taken before anything moves. With faces at 0 and 200 it
    // is 100.
    const half = (second.node.x - first.node.x) / 2;
    for (const [{ node }, side] of [
      [first, 1],
      [second, -1],
    ] as const) {
      const { x } = node;
      // `side` mirrors the movement for the second card. From 0 and 200 the faces first back off
      // to -10 and 210, then rush to 60 and 140, since each stops 40 short of the middle, and
      // finally return to the `x` read above.
      tween(node)
        .to(0.18, { x: x - 10 * side, angle: 10 * side }, 'sineOut')
        .to(0.14, { x: x + side * (half - 40), angle: -6 * side }, 'quadIn')
        .delay(0.35)
        .to(0.2, { x, angle: 0 }, 'backOut')
        .start();
    }
    // The heart vanishes while the cards back off and pops up when they meet, after 0.18 + 0.14 =
    // 0.32 seconds. Its steps add up to 0.87 seconds, as do those of the cards, so `done` runs
    // when the faces are back; change both timings together.
    tween(heart)
      .to(0.18, { scaleX: 0, scaleY: 0 })
      .delay(0.14)
      .to(0.2, { scaleX: 1.9, scaleY: 1.9 }, 'backOut')
      .delay(0.15)
      .to(0.2, { scaleX: 1, scaleY: 1 })
      .call(done)
      .start();
    audioManager.playEffect('LevelUP');
  }

  /** Calls `onTap` when a face is tapped. */
  Introduce(cards: readonly [number, number], onTap: (cardId: number) => void): void {
    for (const [i, face] of [this.ui.first, this.ui.second].entries())
      onClick(face.node, () => onTap(cards[i]!));
  }
}

/** A row with an attribute's icon, name and value, and optionally its next value. */
export class AttributeRow extends madeOf({
  icon: Sprite,
  name: Label,
  now: Label,
  arrow: Node,
  next: Label,
}) {
  Show(name: string, icon: string, now: string, next?: string): void {
    const { ui } = this;
    put(ui.icon, icon);
    ui.name.text = name;
    ui.now.text = now;
    // Only undefined hides the arrow; an empty string would leave it showing beside an empty
    // label.
    ui.arrow.active = next !== undefined;
    ui.next.text = next ?? '';
  }

  Rename(name: string): void {
    this.ui.name.text = name;
  }
}
