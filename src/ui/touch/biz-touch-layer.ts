/*
 * Answers each touch on the screen with a click sound and a short animation, and can report one
 * horizontal swipe as an event. A single watcher receives the touches: starts lead to an effect,
 * moves to the swipe check. Effect nodes circulate between the layer and a pool, which they enter
 * when their animation completes.
 */
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Touch, TouchEvent } from '../../engine/input/touch.ts';
import { touches } from '../../engine/input/touches.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';

const LAYER = 6;
const EFFECT = 'Effect/10003';
const ANIMATION = 'VFX_UI_Click';
/** Horizontal distance at which a touch counts as a swipe. */
const SWIPE = 20;

/** Plays a sound and a small effect at each touch, and reports swipes to the guide. */
export class BIZTouchLayer extends BIZBase {
  enable = true;
  /** Reports the next swipe, then turns itself off. */
  enableSlideDetect = false;
  /** Finished effects, for reuse. */
  private readonly effectPool: Node[] = [];

  override OnActive(): void {
    touches.watch((event, touch) => this.PlayTouchEffect(event, touch));
  }

  private PlayTouchEffect(event: TouchEvent, touch: Touch): void {
    // Moves are checked before `enable` is looked at, so swipes are reported even while effects
    // are switched off.
    if (event === 'touch-move') this.detectSwipe(touch);
    if (event !== 'touch-start' || !this.enable) return;
    audioManager.playEffect('click');
    this.showEffect(touch);
  }

  private detectSwipe({ x, startX }: Touch): void {
    // A touch that began at x = 300 gives 25 at 325, which counts, and 20 at 320, which doesn't
    // yet.
    const way = x - startX;
    if (!this.enableSlideDetect || Math.abs(way) <= SWIPE) return;
    // Switched off before the event goes out, so a listener can ask for another swipe at once
    // without having its request overwritten.
    this.enableSlideDetect = false;
    EventManager.TriggerListener(EventType.OnUserSlideScreen, Math.sign(way));
  }

  private showEffect({ x, y }: Touch): void {
    const layer = APP.GUI.getGUILayers(LAYER);
    const effect = this.effectPool.pop() ?? this.makeEffect(layer);
    layer.addChild(effect);
    const place = layer.toLocal(x, y);
    effect.setPosition(place.x, place.y);
    effect.angle = Math.random() * 60 - 30;
    effect.active = true;
    this.play(effect);
  }

  private makeEffect(layer: Node): Node {
    // Until the prefab's content is there, `play` finds no skeleton and does nothing. The callback
    // then starts the animation.
    const effect = resourceManager.loadPrefab(EFFECT, layer, () => this.play(effect));
    effect.name = 'ClickEffect';
    return effect;
  }

  private play(effect: Node): void {
    const skeleton = effect.getComponentInChildren(Skeleton);
    if (!skeleton) return;
    // An effect goes back to the pool only here, so quick touches never share a node that is still
    // playing.
    skeleton.onComplete = () => {
      effect.active = false;
      this.effectPool.push(effect);
    };
    skeleton.setAnimation(0, ANIMATION);
  }
}

registerController('BIZTouchLayer', BIZTouchLayer);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTouchLayer: BIZTouchLayer;
  }
}

declare module '../../core/app.ts' {
  interface TouchLayer extends BIZTouchLayer {}
}
