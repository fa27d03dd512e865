import { COVER, label, node, panel, progressBar, sprite, type ViewNode } from '../kit/index.ts';

/** A position relative to the screen's lower edge, as the wall's is. */
const place = (name: string, x: number, bottom: number): ViewNode =>
  node(name, { hold: { centerX: x, bottom } });

/** Layers for enemies and bullets. Later ones are drawn in front. */
export const field: ViewNode[] = [
  // High enough for the tallest phones. Its lower end is hidden behind the deck
  sprite('sceneBack', null, { width: 1000, height: 1624, anchorY: 0.42 }),
  node('bulletSceneGround', COVER),
  node('animalSceneGround', COVER),
  node('bulletSceneTank', COVER),
  node('animalSceneFly', COVER),
];

const BLOOD = 600;

/** Place of the wall, which the battle loads, and its hit points below. */
const home = node('home', { hold: { centerX: 0, bottom: 0 } }, [
  progressBar('bloodProgress', { width: BLOOD, height: 30, y: 160, color: 'red', progress: 1 }, [
    panel('bloodLost', 'common:bar/gold', { width: 60, height: 22, anchorX: 0, active: false }),
    label('bloodValue', '1000', { look: 'count', isNumber: true, width: 300, height: 30, y: 1 }),
  ]),
  sprite('bloodIcon', 'ui:battle/heart', { width: 48, height: 48, x: -BLOOD / 2, y: 161 }),
]);

/** The defenders. The battle puts their figures into these nodes. */
export const defenders: ViewNode[] = [
  home,
  place('skillBloodReturnPosition', 0, 240),
  place('bloodChangeLabelPosition', 0, 200),
  place('pet1', -290, 196),
  place('robot', -150, 196),
  place('pet2', 290, 196),
  place('pet20', 0, 260),
  place('role', 0, 190),
  sprite('aimLine', 'ui:battle/aim', { mode: 'tiled', width: 10, height: 1400, anchorY: 0, active: false }),
  node('bulletScene', COVER),
  node('mouseTouchScene', COVER),
  panel('deck', 'ui:battle/deck', { width: 750, height: 144, hold: { left: 0, right: 0, bottom: 0 } }),
  sprite('danger', 'ui:battle/wallDanger', {
    width: 750,
    hold: { left: 0, right: 0, bottom: 0 },
    opacity: 0,
  }),
];
