import { room } from '../common/rooms.ts';
import { house, plot, smoke, town } from '../common/town.ts';
import {
  assets,
  BACK_HEIGHT,
  bottomBack,
  button,
  component,
  label,
  list,
  node,
  panel,
  press,
  richText,
  SAFE,
  screen,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

type Plot = Parameters<typeof plot>[0];

const door = (name: string, place: Plot, text: string, more?: ViewNode[]): ViewNode =>
  house(name, `ui:bases/${place}`, plot(place), text, more);

const MEAL = { width: 670, height: 124 };

const meal = (): ViewNode =>
  panel('meal', 'common:panel/card', { ...MEAL, with: [press] }, [
    sprite('icon', 'ui:bases/meal', { width: 96, height: 96, x: -264 }),
    label('title', '守城便当', { look: 'heading', horizontalAlign: 'left', x: -196 }),
    {
      ...label('num', 'x15', { look: 'heading', width: 120, height: 44, x: 250 }),
      children: [sprite('energy', 'common:icon/energy', { width: 44, height: 44, x: -54 })],
    },
    node('timer', { width: 260, height: 60, x: 180, active: false }, [
      label('caption', '下一份', { look: 'soft', width: 90, height: 32, x: -80 }),
      label('time', '00:00:00', { width: 150, height: 40, x: 50 }),
    ]),
  ]);

export const basesViews = views('ui', {
  'bases/UIBases': screen([
    town(),
    node('root', SAFE, [
      door('btnGuild', 'guild', '公会'),
      door('btnRank', 'rank', '排行榜'),
      door('btnAdventure', 'adventure', '冒险'),
      door('btnCompetition', 'competition', '竞技'),
      door('btnMonster', 'monster', '怪物图鉴'),
      door('btnGacha', 'gacha', '伙伴招募'),
      door('btnWall', 'wall', '城墙'),
      door('btnCanteen', 'canteen', '食堂', [smoke()]),
      assets(),
    ]),
  ]),

  'bases/canteen/UICanteen': node('', { ...SAFE, with: [...SAFE.with, component('TouchBlocker')] }, [
    room('canteen'),
    node('content', { width: 750, height: 1100, hold: { left: 0, right: 0, top: 0, bottom: BACK_HEIGHT } }, [
      panel('board', 'common:panel/night', { width: 420, height: 64, hold: { top: 470, centerX: 0 } }),
      richText('count', '', { look: 'light', width: 400, height: 44, hold: { top: 480, centerX: 0 } }),
      panel('table', 'common:panel/paper', {
        width: 718,
        height: 540,
        hold: { left: 16, right: 16, top: 550, bottom: 10 },
      }),
      list(
        'list',
        {
          ...MEAL,
          height: 440,
          spacingY: 12,
          hold: { left: 40, right: 40, top: 576, bottom: 84 },
        },
        meal(),
      ),
      label('hint', '每天早中晚准点开饭，便当都给你留着，随时来吃！', {
        look: 'soft',
        width: 640,
        height: 40,
        hold: { bottom: 32, centerX: 0 },
      }),
    ]),
    bottomBack([button('btnGetAll', '全部领取', { width: 260, hold: { right: 28, top: 16 } })]),
  ]),
});
