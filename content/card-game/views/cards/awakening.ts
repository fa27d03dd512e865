/*
 * Stacks the layers of the awakening scene from back to front: day, dawn, the sun with its rays,
 * night, then the card's platform and at last a skip button. The button covers the whole screen
 * and has to stay last, so that a tap anywhere reaches it. The sleeping things, the band, the ring
 * and the prize start inactive, each to be shown at its own moment. `BELOW` from the card's home
 * sets the lower edge of the stage, so a change to the sheet there moves this platform as well.
 */
import {
  COVER,
  component,
  FILL,
  label,
  node,
  type Place,
  panel,
  SAFE,
  screen,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { BELOW } from './home.ts';
import { platform } from './stage.ts';

/**
 * One name serves both as the node's name and as the picture's file name: `picture('sun')` makes a
 * node `sun` with `card-game:awakening/sun`. Renaming one therefore changes the other. The bubbles
 * call `sprite` directly, because five differently named nodes share one picture.
 */
const picture = (name: string, place: Place = {}): ViewNode =>
  sprite(name, `card-game:awakening/${name}`, place);

/** In the middle of the screen, which it covers on any phone. */
const sky = (name: string): ViewNode => picture(name, { hold: { centerX: 0, centerY: 0 } });

/** A card's awakening. Its platform ends where that of the card's home is, which lies below. */
export const awakening = views('card-game', {
  'cards/UIAwakening': screen(
    [
      sprite('day', 'card-game:sky/air', { hold: { centerX: 0, centerY: 0 } }),
      sky('dawn'),
      node('light', { hold: { centerX: 0, centerY: 0 } }, [
        sprite('rays', 'card-game:sky/rays', { width: 2400, height: 2400 }),
        picture('sun'),
      ]),
      sky('night'),
      node('content', SAFE, [
        node('stage', { width: 750, height: 630, hold: { left: 0, right: 0, top: 0, bottom: BELOW } }, [
          node('island', { width: 750, height: 560, hold: { centerX: 0, bottom: 0 } }, [
            platform(
              [],
              [
                // On the figure's eyes and at its mouth, in its scale
                node('asleep', { y: 114, active: false }, [
                  sprite('mask', 'card-game:icon/mask'),
                  node('mouth', {}, [
                    node('paid', {}, [
                      picture('toothbrush', { x: 96, y: -66, angle: 24 }),
                      picture('alarmClock', { x: 96, y: -30, angle: 14 }),
                      picture('sunbeam', { x: 96, y: -30 }),
                    ]),
                    picture('foam', { scaleX: 0.5, scaleY: 0.5 }),
                    ...[
                      [-150, 90, 0.9],
                      [-200, -10, 0.5],
                      [170, 170, 0.6],
                      [-60, 200, 0.4],
                      [230, 80, 0.35],
                    ].map(([x, y, size], i) =>
                      sprite(`bubble${i}`, 'card-game:awakening/bubble', {
                        x,
                        y,
                        scaleX: size,
                        scaleY: size,
                      }),
                    ),
                  ]),
                  sprite('zzz', 'card-game:icon/zzz', { scaleX: 1.4, scaleY: 1.4 }),
                ]),
                panel('band', 'card-game:band/teal', { width: 300, height: 92, y: -50, active: false }, [
                  label('bandText', '觉醒', { look: 'title', fontSize: 50, width: 200, height: 66, y: 8 }),
                ]),
                picture('ring', { active: false }),
                node('prize', { active: false }, [picture('flash'), picture('star')]),
              ],
            ),
          ]),
        ]),
      ]),
      node('btnSkip', { ...COVER, hold: FILL, with: [component('Button')] }),
    ],
    { with: [component('TouchBlocker')] },
  ),
});
