import { earnedChests } from '../data/index.ts';
import { at, Button, ImageChange, Label, madeOf, Node, onClick, TextChange } from '../ui/index.ts';

export enum BoxState {
  /** The wall was damaged too much. */
  Locked = 0,
  Ready = 1,
  Taken = 2,
}

/**
 * One of a chapter's three chests. What each needs: `src/config/limits.ts`; goods:
 * `content/tables/battle/stages/main.ts`.
 */
export class BoxRewardUnit extends madeOf({
  button: at('', Button),
  picture: at('', ImageChange),
  text: at('', TextChange),
  effect: Node,
  achieve: Node,
  desc: Label,
}) {
  state = BoxState.Locked;

  /** Tapping a chest that isn't ready shows its content. */
  bind(take: () => void, preview: (x: number) => void): void {
    onClick(this.node, () => {
      if (this.state !== BoxState.Ready) {
        preview(this.node.x);
        return;
      }
      // Counts as claimed at once, so that a double tap doesn't open the preview.
      this.state = BoxState.Taken;
      this.ui.button.changeMeaning();
      take();
    });
  }

  /** `rate`: percentage of the wall left in the best victory. `place`: number of the chest, from 0. */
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
