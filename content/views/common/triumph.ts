import { palette } from '../../style.ts';
import { COVER, component, node, screen, sprite, stars, views } from '../kit/index.ts';
import { confetti, heroPlate, light, sparks } from './moments.ts';

/** A rare step of growth: its hero stands in light for a moment, below the picture of the success message. */
export const triumph = views('ui', {
  'common/UITriumph': screen([
    node('mask', { ...COVER, with: [component('Button')] }, [
      sprite('shade', null, { isPlain: true, color: palette.shade, width: 1600, height: 2800, opacity: 225 }),
    ]),
    node('scene', {}, [
      light(),
      sparks(),
      node('hero', { width: 700, height: 440, anchorY: 0, y: -240 }),
      sprite('picture', null, { width: 330, height: 330, y: -40 }),
      confetti({ y: 780 }),
      heroPlate({ y: -330 }),
      stars('stars', { size: 64, y: -430 }),
    ]),
  ]),
});
