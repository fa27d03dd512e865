import { earnedChests } from '../data/stages/chests.ts';
import {
  at,
  type Bound,
  bindParts,
  ImageChange,
  Label,
  Node,
  onClick,
  type Report,
  TextChange,
} from '../ui/index.ts';

const PARTS = {
  picture: at('', ImageChange),
  text: at('', TextChange),
  effect: Node,
  achieve: Node,
  desc: Label,
};

export enum BoxState {
  /** The wall wasn't held well enough. */
  Locked = 0,
  Ready = 1,
  Taken = 2,
}

/** One of the three chests of a chapter. */
export class BoxRewardUnit {
  state = BoxState.Locked;
  private readonly ui: Bound<typeof PARTS>;

  constructor(
    readonly node: Node,
    report?: Report,
  ) {
    this.ui = bindParts(node, PARTS, report);
  }

  static make(node: Node, report: Report): BoxRewardUnit {
    return new BoxRewardUnit(node, report);
  }

  /** One that isn't ready shows what it holds. */
  bind(take: () => void, preview: (x: number) => void): void {
    onClick(this.node, () => {
      if (this.state !== BoxState.Ready) {
        preview(this.node.x);
        return;
      }
      // Before the answer comes, a second tap must not ask again.
      this.state = BoxState.Taken;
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
