import { APP } from '../core/app.ts';
import { stopTweens, tween } from '../engine/clock/tween.ts';
import { centerOf, topmostAt } from '../engine/input/hit-test.ts';
import { takesTouches } from '../engine/input/touches.ts';
import { Animation } from '../engine/motion/animation.ts';
import type { Node } from '../engine/node/node.ts';
import { stage } from '../engine/node/scene.ts';
import { loadCommonViews } from '../ui/loading/common-views.ts';
import { View } from '../ui/view/view.ts';
import type { Step } from './steps.ts';

const mask = new View({ name: 'UIGuideMask', load: loadCommonViews, layer: 5, ui: {} });
const hand = new View({ name: 'UIGuideClick', load: loadCommonViews, layer: 6, ui: {} });

const FADING = 0.2;

/** Views that may be covered while the hand points into them. */
const NEED_NOT_BE_ON_TOP = ['UIWeaponSkillEquip'];

/** The hand that shows where to tap, and the mask that blocks all other taps. */
export class Pointer {
  private readonly hand = hidden(hand);
  private readonly mask = hidden(mask);
  private step: Step | null = null;
  private control: Node | null = null;

  /** Fades the mask in or out. */
  set isMasked(value: boolean) {
    const { mask } = this;
    if (!mask.active) mask.opacity = 0;
    mask.active ||= value;
    stopTweens(mask);
    tween(mask)
      .to(FADING, { opacity: value ? 255 : 0 })
      .call(() => {
        mask.active = value;
      })
      .start();
  }

  pointAt(control: Node, step: Step): void {
    this.control = control;
    this.step = step;
    this.hand.getComponent(Animation)!.play(step.operation.name === 'Slide' ? 'slide' : 'tap');
    this.follow();
  }

  /** Whether the control was destroyed, for example with a screen that was closing when the step began. */
  get isLost(): boolean {
    return this.control?.isValid === false;
  }

  /** Runs in each frame, since controls move and may be covered. */
  follow(): void {
    const { control, step, hand } = this;
    hand.active = control !== null && isFree(step!.focus) && isInReach(control);
    if (!hand.active) return;
    const { x, y } = APP.GUI.GetNodePosInUISpace(control!);
    hand.setPosition(x + step!.offset.x, y + step!.offset.y);
  }

  hide(): void {
    this.control = null;
    this.hand.active = false;
  }
}

/** Opens a view without showing it: the guide reacts to each view that shows. */
function hidden(view: View): Node {
  const { node } = view.open();
  node.active = false;
  return node;
}

function isFree(view: string): boolean {
  return NEED_NOT_BE_ON_TOP.includes(view) ? APP.GUI.Search(view) !== null : APP.GUI.CheckIsOnTop(view);
}

/**
 * Whether a tap reaches the control. A panel of the same view may cover it, such as a battle's cards. Controls that
 * take no touches always count as reachable.
 */
function isInReach(control: Node): boolean {
  if (!takesTouches(control)) return true;
  const { x, y } = centerOf(control);
  let touched = topmostAt(stage, x, y, takesTouches);
  while (touched && touched !== control) touched = touched.parent;
  return touched !== null;
}
