import { type Tween, tween } from '../../engine/clock/tween.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { type Box, screen } from '../../engine/platform/screen.ts';
import { APP } from '../ground/app.ts';
import { ignored } from '../wire/names.ts';

export const SetImageGrayStatus = (sprite: Sprite, isGrey: boolean): void => {
  sprite.isGrey = isGrey;
};

/** Shows the first `count` of the children "1" and "2". */
export function ShowChild(node: Node, count: number): void {
  for (const place of [1, 2]) {
    const child = node.getChild(String(place));
    if (child) child.active = place <= count;
  }
}

/** Shows the last `count` children. The first child isn't changed. */
export function ShowChildInvert({ children }: Node, count: number): void {
  for (const [i, child] of children.entries()) if (i) child.active = i >= children.length - count;
}

export const DOMoveByBaseSpeed = (
  node: Node,
  [x, y]: readonly number[],
  seconds: number,
  done = () => {},
): Tween<Node> => tween(node).to(seconds, { x, y }).call(done).start();

/** Scales a node so that it covers the screen. */
export const AutoScaleTrans = (node: Node): void => {
  node.setScale(Math.max(screen.width / node.width, screen.height / node.height));
};

/** Gives a node the height of the notch, to keep that room free in a layout. */
export const IngoreNotch = (node: Node): void => {
  node.setSize(1, 2 * APP.notchHeight);
};

export const GetSafeArea = (): Box => screen.safeArea;

/** Functions for voices, grey texts and sizes, none of which exist here. */
export const Ignored = ignored(
  `AutoSizeArena GetAlarmNameColorByQuality GetBlessInfo LaodMapCarSpine PlayAudio PlayCVAudio PlayCVAudioByType
  ResetBattleResultCV_Volume SetBattleResultCV_Volume SetTextGrayStatus SetTransGray StopAudio StopCVAudio`,
);
