import {
  bottomBar,
  button,
  iconButton,
  label,
  morning,
  morningScreen,
  node,
  paper,
  pictureStates,
  plate,
  races,
  sprite,
  stars,
  views,
} from '../kit/index.ts';

/** A large portrait of a card or an enemy. */
export const portrait = views('card-game', {
  'panels/UICardPortrait': morningScreen(
    [
      node('middle', { width: 700, height: 800, hold: { centerX: 0, centerY: 150 } }, [
        sprite('island', 'card-game:result/island', { y: -250 }),
        sprite('shine', 'card-game:sky/glow', { y: 40, active: false }),
        node('figure', { width: 560, height: 520, y: -204, anchorY: 0 }),
        sprite('race', 'card-game:card/race1', {
          width: 64,
          height: 64,
          x: -196,
          y: -366,
          with: [pictureStates(...races.map((_, i) => `card-game:card/race${i + 1}`))],
        }),
        plate('plate', '', { y: -366 }),
        stars('stars', { size: 46, y: -324 }),
        iconButton('btnLeft', 'card-game:btn/left', { x: -310, y: 0 }),
        iconButton('btnRight', 'card-game:btn/right', { x: 310, y: 0 }),
      ]),
      paper('sheet', { width: 700, height: 200, hold: { centerX: 0, bottom: 168 } }, [
        label('intro', '', { fontSize: 28, width: 610, height: 140, color: morning.text }),
      ]),
      bottomBar([
        button('btnGo', '', { tone: 'gold', width: 400, height: 108, hold: { centerX: 0, top: 24 } }),
      ]),
    ],
    { sun: [0, 360] },
  ),
});
