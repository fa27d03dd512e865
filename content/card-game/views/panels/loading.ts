import { figureView } from '../../../figures/kit/figure.ts';
import { label, morningScreen, node, sprite, views } from '../kit/index.ts';

/** Replaces the live game's loading screen, see `src/card-game/ground/daylight.ts`. */
export const loading = views('card-game', {
  'panels/UICardLoading': morningScreen(
    [
      node('middle', { width: 750, height: 620, hold: { centerX: 0, centerY: 0 } }, [
        sprite('island', 'card-game:home/island', { y: -40 }),
        node('runner', { width: 310, height: 380, y: -10, anchorY: 0 }, [
          figureView('card-game:figure/fox', 'fox', 'walk'),
        ]),
        label('process', '0%', { look: 'title', y: -230 }),
        label('hint', '正在打开…', { fontSize: 32, y: -290 }),
      ]),
    ],
    { sun: [0, 420] },
  ),
});
