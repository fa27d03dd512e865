import { morning } from '../../style.ts';
import {
  grid,
  label,
  morningScreen,
  node,
  paper,
  pictureStates,
  ribbon,
  roundFace,
  shelf,
  sprite,
  TILES,
  type ViewNode,
  views,
} from '../kit/index.ts';

const CELL = { width: 344, height: 300 };
const TILE = 90;

/** A piece of equipment in its well. */
const part = (i: number): ViewNode =>
  sprite(`part${i}`, 'card-game:tile/0', { width: TILE, height: TILE, opacity: 255 }, [
    sprite('piece', TILES[1]!, { width: TILE, height: TILE, with: [pictureStates(...TILES)] }, [
      sprite('icon', null, { width: 64, height: 64, y: 2 }),
      label('level', '', {
        look: 'count',
        fontSize: 22,
        horizontalAlign: 'right',
        width: TILE - 8,
        height: 30,
        y: 18 - TILE / 2,
      }),
    ]),
  ]);

const member = (i: number): ViewNode =>
  paper(`member${i}`, CELL, [
    roundFace('who', { size: 92, x: -106, y: 62 }),
    label('name', '', { fontSize: 24, width: 108, height: 70, x: -104, y: -34 }),
    node('set', { width: 206, height: 262, x: 60 }, [
      grid('parts', { width: 194, height: 194, columns: 2, gap: 8, y: 28 }, [0, 1, 2, 3].map(part)),
      sprite('hand', 'card-game:team/hand', { width: 44, height: 44, x: -44, y: -100 }),
      label('all', '整套', { fontSize: 24, width: 70, height: 34, x: 22, y: -100, color: morning.textSoft }),
    ]),
  ]);

export const prepare = views('card-game', {
  'teams/UITeamPrepare': morningScreen([
    ribbon('ribbon', '换着穿', { width: 400, textName: 'title', hold: { top: 30, centerX: 0 } }),
    label('hint', '按住一件，拖给别人。按住“整套”，就全换', {
      fontSize: 26,
      width: 680,
      height: 40,
      color: morning.textTeal,
      hold: { top: 132, centerX: 0 },
    }),
    node('field', { width: 750, height: 940, hold: { left: 0, right: 0, top: 180, bottom: 140 } }, [
      grid('members', { width: 700, height: 924, columns: 2, gap: 12, hold: { centerX: 0, centerY: 0 } }, [
        ...[0, 1, 2, 3, 4, 5].map(member),
      ]),
    ]),
    node('overlay', { width: 10, height: 10, hold: { centerX: 0, centerY: 0 } }),
    shelf(),
  ]),
});
