/*
 * Builds the town, where houses lead to the other parts of the game, and the canteen, where meals
 * are collected. The town's picture lies outside the safe area and the houses inside it, as
 * children of root. The canteen repeats one meal template in a list of two columns.
 */
import { house, plot, smoke, town } from '../common/town.ts';
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  component,
  currencyBar,
  label,
  list,
  node,
  panel,
  pictureStates,
  press,
  richText,
  SAFE,
  screen,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Taken from the function itself, so a door with a place that the town doesn't know fails to
 * compile.
 */
type Plot = Parameters<typeof plot>[0];

/**
 * The place serves twice, as the name of the picture and as the key to the position. To pass a
 * shift without further children, an empty list has to come first, as for the ranking.
 */
const door = (name: string, place: Plot, text: string, more?: ViewNode[], shift?: number): ViewNode =>
  house(name, `ui:bases/${place}`, plot(place), text, more, shift);

/**
 * Two trays with a gap of 8 take 708 of the list's 712.
 */
const MEAL = { width: 350, height: 286 };
/** Place of the text on a meal's tray, below the picture. */
const STRIP = { y: -89, height: 40 };

/**
 * A tray has two faces in the same area, ready and timer, and only the first is active at the
 * start. The two pictures belong to the same pair of states, so picture and face have to be
 * switched together. STRIP is spread first, which lets a label keep the shared height and add its
 * own width or x.
 */
const meal = (): ViewNode =>
  sprite(
    'meal',
    'ui:backdrops/meal',
    { ...MEAL, with: [press, pictureStates('ui:backdrops/meal', 'ui:backdrops/meal-next')] },
    [
      node('ready', MEAL, [
        label('title', '守城便当', {
          ...STRIP,
          look: 'heading',
          fontSize: 29,
          horizontalAlign: 'left',
          x: -134,
        }),
        sprite('energy', 'common:icon/energy', { width: 42, height: 42, x: 66, y: STRIP.y }),
        label('num', 'x15', { ...STRIP, look: 'button', width: 70, x: 116 }),
      ]),
      node('timer', { ...MEAL, active: false }, [
        label('name', '守城便当', { look: 'light', fontSize: 24, horizontalAlign: 'left', x: -136, y: -76 }),
        label('caption', '下一份', { look: 'softLight', horizontalAlign: 'left', x: -136, y: -104 }),
        label('time', '00:00:00', {
          ...STRIP,
          look: 'light',
          fontSize: 34,
          color: 0xffe08a,
          width: 156,
          x: 66,
        }),
      ]),
    ],
  );

/**
 * The canteen lists SAFE.with again before adding TouchBlocker, because a new with replaces the
 * spread one and the safe area would lose its components. The count is 44 high and starts 8 below
 * the upper edge of its 60 high board, which centres it. The meals begin at 546, 12 below the
 * board.
 */
export const basesViews = views('ui', {
  'bases/UIBases': screen([
    town(),
    node('root', SAFE, [
      door('btnGuild', 'guild', '公会'),
      door('btnRank', 'rank', '排行榜', [], -16),
      door('btnAdventure', 'adventure', '冒险'),
      door('btnCompetition', 'competition', '竞技'),
      door('btnMonster', 'monster', '怪物图鉴'),
      door('btnGacha', 'gacha', '伙伴招募'),
      door('btnWall', 'wall', '城墙'),
      door('btnCanteen', 'canteen', '食堂', [smoke()]),
      currencyBar(),
    ]),
  ]),

  'bases/canteen/UICanteen': node('', { ...SAFE, with: [...SAFE.with, component('TouchBlocker')] }, [
    sprite('kitchen', 'ui:backdrops/kitchen', { hold: { top: -120, centerX: 0 } }),
    node('content', { width: 750, height: 1100, hold: { left: 0, right: 0, top: 0, bottom: BACK_HEIGHT } }, [
      panel('speech', 'ui:backdrops/speech', { width: 312, height: 176, hold: { centerX: 209, top: 144 } }, [
        label('hint', '每天早中晚准点开饭，\n便当都给你留着，\n随时来吃！', {
          fontSize: 25,
          lineHeight: 40,
          horizontalAlign: 'left',
          width: 254,
          height: 136,
          x: 14,
        }),
      ]),
      panel('board', 'common:panel/count', { width: 326, height: 60, hold: { top: 474, centerX: 0 } }),
      richText('count', '', { look: 'light', width: 300, height: 44, hold: { top: 482, centerX: 0 } }),
      list(
        'list',
        {
          width: 712,
          height: 660,
          columns: 2,
          spacingX: 8,
          spacingY: 10,
          hold: { left: 19, right: 19, top: 546, bottom: 4 },
        },
        meal(),
      ),
    ]),
    bottomBack([
      button('btnGetAll', '全部领取', { look: 'call', width: 400, height: 94, hold: { right: 28, top: 10 } }),
    ]),
  ]),
});
