import { type SkillNature, skillNature } from '../../pictures/skills.ts';
import {
  asset,
  autoplayClip,
  component,
  node,
  nodeWith,
  type Place,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** The picture on a skill card, above its texts. */
export const CARD_PICTURE = { width: 206, height: 324 };

interface Pose extends Pick<Place, 'x' | 'y' | 'angle' | 'scaleX'> {
  scale?: number;
  animation?: string;
  /** Speed of the animation. Flashes are slower than on the field, where each shows only once. */
  timeScale?: number;
}

/** `angle` of bullets that fly upwards. They are drawn as if they fly to the right. */
const UP = 90;

/** A bullet as it looks on the field. */
function bullet(name: string, { scale = 1, animation = 'idle', ...pose }: Pose = {}): ViewNode {
  return nodeWith('', 'Skeleton', {
    ...{ figure: asset(`resources:Bullet/${name}`), autoplay: animation },
    ...{ scaleX: scale, scaleY: scale, ...pose },
  });
}

/** What each skill fires, by the skill's id. Position 0 is the middle of the picture. */
const BULLETS: Record<number, ViewNode[]> = {
  // Repairs the wall
  10000: [
    sprite('', 'ui:battle/card-brick', { y: -30 }),
    sprite('', 'ui:battle/card-hammer', { x: 42, y: 52, with: [autoplayClip('ui:battle/hammer')] }),
  ],
  10110: [bullet('boomerang', { y: 5, scale: 2.1 })],
  10120: [bullet('iceBomb', { y: 5, scale: 2.4 })],
  10130: [bullet('fireball', { y: 30, scale: 2.2, angle: UP })],
  10140: [
    bullet('thunder', { x: -46, y: -60, scale: 0.8, timeScale: 0 }),
    bullet('thunder', { x: 40, y: -110, timeScale: 0.3 }),
  ],
  10150: [bullet('laser', { y: -130, angle: UP })],
  10160: [bullet('focusBeam', { y: -150, angle: UP, scaleX: 0.31 }), bullet('touch', { y: 60, scale: 1.3 })],
  10170: [
    bullet('lightning', { x: -66, y: -95, scale: 0.52, angle: 33, timeScale: 0.4 }),
    bullet('lightning', { x: 64, y: -10, scale: 0.49, angle: 134, timeScale: 0.4 }),
    bullet('touch', { x: -66, y: -95, scale: 0.7 }),
    bullet('touch', { x: 64, y: -10, scale: 0.7 }),
    bullet('touch', { x: -38, y: 95, scale: 0.7 }),
  ],
  10180: [
    bullet('tornado', { x: -44, y: 20, scale: 0.82 }),
    bullet('tornado', { x: 42, y: -34, scale: 0.88 }),
  ],
  10200: [bullet('flames', { y: -95, scale: 0.82 }), bullet('fireBottle', { y: 50, scale: 2.1 })],
  10210: [bullet('frostNova', { scale: 0.72, animation: 'VFX_Ice_Attkack02' })],
  10220: [bullet('saw', { y: 5, scale: 1.7 })],
  10230: [bullet('track', { scale: 1.15 })],
  10250: [bullet('fireDragon', { y: 5, scale: 0.7 })],
};

const picture = (nature: SkillNature, bullets: ViewNode[]): ViewNode =>
  node('', { ...CARD_PICTURE, with: [component('Mask')] }, [
    sprite('sky', `ui:battle/card-${nature}`, CARD_PICTURE),
    sprite('light', 'ui:battle/card-light', CARD_PICTURE),
    ...bullets,
  ]);

export const cardPictures = views(
  'ui',
  Object.fromEntries(
    Object.entries(BULLETS).map(([id, bullets]) => [
      `battle/card${id}`,
      picture(skillNature(Number(id)), bullets),
    ]),
  ),
);
