/*
 * Declares a popup about a player, a popup for writing a short text, and an overlay with lanes for
 * passing messages, and registers them in `people`. Titles and most texts start empty.
 */
import {
  button,
  COVER,
  editBox,
  label,
  morning,
  node,
  panel,
  popup,
  sprite,
  tag,
  views,
} from '../kit/index.ts';

/**
 * The figure has its anchor at its feet, at y -26, which lies within the platform's height of -100
 * to 12. Move both together.
 */
const info = popup({ width: 600, height: 640, title: '', gap: 10 }, [
  sprite('platform', 'card-game:race/platform4', { width: 330, height: 112, x: 0, y: -44 }),
  node('figure', { width: 280, height: 260, anchorY: 0, x: 0, y: -26 }),
  sprite('zzz', 'card-game:icon/zzz', { x: 150, y: 196 }),
  tag('level', '', { width: 104, height: 44, x: -210, y: 216 }),
  label('line', '', { fontSize: 26, width: 500, height: 68, x: 0, y: -140, color: morning.textSoft }),
  button('btnChat', '叫他一声', { tone: 'gold', width: 260, height: 100, x: 0, y: -228 }),
]);

const write = popup({ width: 640, height: 500, title: '', gap: 10 }, [
  label('tips', '', { fontSize: 26, width: 540, height: 40, x: 0, y: 158, color: morning.textSoft }),
  editBox('input', '想说点什么', { width: 540, height: 190, kind: 'lines', maxLength: 60, x: 0, y: 30 }),
  button('btnOK', '写上去', { tone: 'gold', width: 260, height: 100, x: 0, y: -154 }),
]);

/**
 * Lanes are 56 apart and 48 high, so their tops are at 212, 268 and 324. They start inactive.
 */
const LANES = 3;

const barrage = node(
  '',
  COVER,
  Array.from({ length: LANES }, (_, i) =>
    panel(
      `lane${i}`,
      'card-game:panel/pill',
      { width: 430, height: 48, hold: { top: 212 + 56 * i }, active: false },
      [label('text', '', { look: 'count', fontSize: 25, width: 400, height: 36 })],
    ),
  ),
);

export const people = views('card-game', {
  'camp/UICardPlayerInfo': info,
  'camp/UIModifyRecruit': write,
  'camp/UIBossBarrage': barrage,
});
