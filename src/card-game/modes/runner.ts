import { Animation } from '../../engine/motion/animation.ts';
import {
  bindParts,
  copies,
  type Goods,
  ImageChange,
  itemPath,
  Label,
  Node,
  put,
  Sprite,
  Thing,
} from '../toolbox/index.ts';

/** Frames of chips and boards. */
const [GREEN, GOLD, GREY] = [0, 1, 2];

/** Distance from a runner's middle to what he carries. */
const BESIDE = 62;

/** A runner: awake, or asleep on the way or at the finish. */
export class Runner extends Thing {
  private readonly parts = bindParts(this.node, {
    head: ImageChange,
    run: Node,
    dust: Node,
    zzz: Node,
    beside: Node,
    carried: Sprite,
  });

  /** `side` is 1 to carry the picture before him, -1 behind him. */
  Lay(isAwake: boolean, carried: string, side: 1 | -1): void {
    const { head, run, dust, zzz, beside, carried: sprite } = this.parts;
    beside.x = side * BESIDE;
    head.ShowImage(isAwake ? 0 : 1);
    dust.active = isAwake;
    zzz.active = !isAwake;
    put(sprite, carried);
    const running = run.getComponent(Animation)!;
    if (isAwake === running.isPlaying) return;
    if (isAwake) running.play(running.autoplay);
    else {
      running.time = 0;
      running.stop();
    }
  }
}

/** A runner's name. A tap cheers for him. */
export class CheerChip extends Thing {
  private readonly parts = bindParts(this.node, { chip: ImageChange, who: Label });

  Lay(name: string, canCheer: boolean, isFavourite: boolean): void {
    this.parts.who.text = name;
    this.parts.chip.ShowImage(isFavourite ? GOLD : canCheer ? GREEN : GREY);
  }
}

/** The reward for having cheered for this runner if he wins. */
export class WinnerReward extends Thing {
  private readonly parts = bindParts(this.node, {
    board: ImageChange,
    gifts: copies({ gain: Sprite, size: Label }),
  });

  Lay(goods: readonly Goods[], isFavourite: boolean): void {
    this.parts.board.ShowImage(isFavourite ? 1 : 0);
    this.parts.gifts.show(goods, ({ gain, size }, each) => {
      put(gain, itemPath(each.value));
      size.text = String(each.size);
    });
  }
}
