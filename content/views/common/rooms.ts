import { figureView } from '../../figures/kit/figure.ts';
import { COVER, component, node, panel, ref, sprite, type ViewNode } from '../kit/index.ts';

/** Pictures of rooms: workshops, and places where people meet. */
type Workshop = 'wardrobe' | 'forge' | 'yard' | 'hangar' | 'garden' | 'shrine' | 'mine';
type Public = 'hall' | 'theatre' | 'lair' | 'arena';

/**
 * The background of a full screen, with a floor that reaches down to its end. The screen's subject stands in the
 * light, with its feet `STAGE` below the upper edge. Taps don't reach the screens behind it.
 */
export function room(name: Workshop | Public): ViewNode {
  return node('room', { ...COVER, anchorY: 1, with: [component('TouchBlocker')] }, [
    // Above the screen, until `growingScene` moves the room down.
    sprite('ceiling', `ui:ceiling/${name}`, { width: 1020, height: 500, hold: { top: -499, centerX: 0 } }),
    panel('picture', `ui:room/${name}`, { width: 1020, hold: { top: 0, bottom: 0, centerX: 0 } }),
  ]);
}

/**
 * A higher background in front of a `room`, for tall phones only. The controller loads its picture
 * (`src/ui/widgets/tall-stage.ts`). `scale` is the one for short phones: the picture's parts then lie at the same places
 * in the layout on all phones.
 */
export const tallStage = (scale: number): ViewNode =>
  sprite(
    'tallStage',
    null,
    {
      width: 1020,
      height: 1760,
      anchorY: 1,
      scaleX: scale,
      scaleY: scale,
      hold: { top: 0, centerX: 0 },
      with: [component('TallPlace', { scale: 1 / scale, isTallOnly: true })],
    },
    // Beside a notch
    [
      sprite('above', null, {
        isPlain: true,
        color: 0x8f2438,
        width: 1020,
        height: 400,
        hold: { top: -398 },
      }),
    ],
  );

export const STAGE = 560;

/**
 * For the root of a screen with a `room` and lists below it, in the node "content": on tall phones, the room takes the
 * height that the lists don't need. The arguments are paths in "content": the lists, nodes that move down with the
 * floor, and figures that grow with the room.
 *
 *     screen([room('shrine'), node('content', SAFE, […])], { with: [growingScene(['down/list'], ['down'])] })
 */
export const growingScene = (
  lists: readonly string[],
  lower: readonly string[],
  figures: readonly string[] = [],
) => {
  const nodes = (paths: readonly string[]) => paths.map((path) => ref(`content/${path}`));
  return component('GrowingScene', {
    area: ref('content'),
    lists: lists.map((path) => ref(`content/${path}`, 'List')),
    lower: nodes(lower),
    room: ref('room'),
    floor: STAGE,
    figures: nodes(figures),
  });
};

/** A figure that stands in a room's light, at the same height on every screen. */
export const onStage = (figure: string, name: string, animation?: string): ViewNode =>
  node('stage', { width: 2, height: 2, hold: { top: STAGE, centerX: 0 } }, [
    figureView(figure, name, animation),
  ]);
