import { earnedChests } from '../data/index.ts';
import { at, Button, ImageChange, Label, madeOf, Node, onClick, TextChange } from '../ui/index.ts';

export enum BoxState {
  /** The wall wasn't held well enough. */
  Locked = 0,
  Ready = 1,
  Taken = 2,
}

/** One of the three chests of a chapter. */
export class BoxRewardUnit extends madeOf({
  button: at('', Button),
  picture: at('', ImageChange),
  text: at('', TextChange),
  effect: Node,
  achieve: Node,
  desc: Label,
}) {
  state = BoxState.Locked;

  /** One that isn't ready shows what it holds. */
  bind(take: () => void, preview: (x: number) => void): void {
    onClick(this.node, () => {
      if (this.state !== BoxState.Ready) {
        preview(this.node.x);
        return;
      }
      // A double tap takes a chest, and doesn't look into it.
      this.state = BoxState.Taken;
      this.ui.button.changeMeaning();
      take();
    });
  }

  /** By the percent of the wall that the best win has left. `place` counts from 0. */
  RefreshState(rate: number | null, place: number, isTaken: boolean): void {
    const isEarned = earnedChests(rate) > place;
    this.state = isEarned ? (isTaken ? BoxState.Taken : BoxState.Ready) : BoxState.Locked;
    const { picture, text, effect, achieve, desc } = this.ui;
    effect.active = this.state === BoxState.Ready;
    picture.ShowImage(this.state === BoxState.Taken ? 1 : 0);
    text.ChangeStatus(isEarned ? 1 : 0);
    achieve.active = isEarned;
    desc.hasOutline = isEarned;
  }
}
