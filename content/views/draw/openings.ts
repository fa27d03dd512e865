import type { Color } from '../../../src/engine/look/color.ts';
import { palette } from '../../style.ts';
import {
  asset,
  component,
  label,
  node,
  nodeWith,
  panel,
  screen,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** A figure at a place: the node's position is that of the figure's origin. */
const figureAt = (
  figure: string,
  name: string,
  place: Pick<ViewNode, 'x' | 'y' | 'scaleX' | 'scaleY' | 'opacity'>,
  autoplay = '',
  color?: Color,
): ViewNode => ({ ...nodeWith(name, 'Skeleton', { figure: asset(figure), autoplay, color }), ...place });

/** Darkens the screen below further, so that only the stage is bright. */
const shade = sprite('shade', null, {
  isPlain: true,
  color: palette.shade,
  width: 1600,
  height: 2800,
  opacity: 110,
});

const light = (y: number) => figureAt('resources:Effect/light', 'light', { y }, 'idle');
const sparks = (y: number) => figureAt('resources:Effect/sparks', 'sparks', { y }, 'idle');

/** What opens before the results of a draw. The position of the first two is the upper edge of the rewards' band. */
export const openings = views('ui', {
  'draw/GemChest': node('', {}, [
    shade,
    light(185),
    sprite('beam', 'ui:draw/beam', { anchorY: 0, y: 170, opacity: 0 }),
    sparks(200),
    figureAt('ui:draw/chest', 'chest', { y: 10 }),
  ]),

  'draw/GumballMachine': node('', {}, [
    shade,
    light(-100),
    figureAt('ui:draw/machine', 'machine', { y: -396, scaleX: 1.12, scaleY: 1.12 }),
    figureAt('ui:draw/capsule', 'capsule', { x: 77, y: -316 }),
    node('hero', { y: 32 }),
  ]),

  /** The entrance of a new partner, over the whole screen. */
  'draw/PartnerStage': screen([
    node('theatre', {}, [
      sprite('back', 'ui:draw/stage'),
      node('wall', { width: 750, height: 1050, anchorY: 0, y: -218, with: [component('Mask')] }, [
        figureAt('resources:Effect/light', 'light', { y: 260, scaleX: 1.25, scaleY: 1.25 }, 'idle', 0xffc4f2),
      ]),
      sprite('left', 'ui:draw/curtain', { anchorX: 0, x: -375, y: 264 }),
      sprite('right', 'ui:draw/curtain', { anchorX: 0, x: 375, y: 264, scaleX: -1 }),
      figureAt('resources:Effect/confetti', 'confetti', { y: 780 }),
      sparks(90),
      node('hero', { y: -304 }),
      node('heading', { y: 412 }, [
        panel('ribbon', 'common:title', { width: 572, height: 120 }),
        label('title', '新伙伴', { look: 'title', fontSize: 65, width: 400, height: 90, y: 9 }),
      ]),
      node('plate', { y: -450 }, [
        sprite('quality', null, { mode: 'sliced', width: 356, height: 100 }),
        label('partnerName', '', { look: 'call', fontSize: 64, width: 560, height: 90 }),
      ]),
    ]),
  ]),
});
