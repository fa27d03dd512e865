/*
 * Builds the screen where equipment is moved between the six cards of a team. The card and slot
 * patterns are functions of an index, since these nodes are made up front with numbered names
 * instead of being repeated by a list. Slot names start again at part0 in each card, so a slot is
 * found only by way of its card.
 */
import {
  bottomBar,
  column,
  label,
  morning,
  morningScreen,
  node,
  panel,
  pictureStates,
  ribbon,
  roundFace,
  row,
  sprite,
  TILE_PICTURES,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Six cards and five gaps of 10 make 6 * 142 + 50 = 902, the height of the column. A change of the
 * gap has to go into that 50 too.
 */
const CELL = { width: 706, height: 142 };
/**
 * Four slots with their gaps take 4 * 90 + 3 * 6 = 378 of the 380 beside the hand. The level's
 * place is derived from this side, the size of the icon is not.
 */
const TILE = 90;

/** A piece of equipment, or the empty slot behind it. */
const part = (i: number): ViewNode =>
  sprite(`part${i}`, 'card-game:tile/0', { width: TILE, height: TILE, opacity: 255 }, [
    sprite(
      'piece',
      TILE_PICTURES[1]!,
      { width: TILE, height: TILE, with: [pictureStates(...TILE_PICTURES)] },
      [
        sprite('icon', null, { width: 64, height: 64, y: 2 }),
        label('level', '', {
          look: 'count',
          fontSize: 22,
          horizontalAlign: 'right',
          width: TILE - 8,
          height: 30,
          y: 18 - TILE / 2,
        }),
      ],
    ),
  ]);

/** A card with its equipment. The hand drags the whole set. */
const member = (i: number): ViewNode =>
  panel(`member${i}`, 'card-game:panel/card', CELL, [
    roundFace('who', { size: 104, x: -282 }),
    label('name', '', {
      look: 'heading',
      fontSize: 27,
      width: 124,
      height: 38,
      x: -164,
    }),
    node('set', { width: 446, height: 124, x: 122 }, [
      row('parts', { width: 380, height: TILE, x: -32, gap: 6 }, [0, 1, 2, 3].map(part)),
      sprite('hand', 'card-game:team/hand', { width: 48, height: 48, x: 190, y: 14 }),
      label('all', '整套', { fontSize: 24, width: 70, height: 34, x: 190, y: -30, color: morning.textSoft }),
    ]),
  ]);

/**
 * The field stretches between the hint and the bottom bar, and the column stays in its middle, so
 * a higher screen adds equal room above and below the cards.
 */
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
      column(
        'members',
        { width: CELL.width, height: 6 * CELL.height + 50, gap: 10, hold: { centerX: 0, centerY: 0 } },
        [...[0, 1, 2, 3, 4, 5].map(member)],
      ),
    ]),
    node('overlay', { width: 10, height: 10, hold: { centerX: 0, centerY: 0 } }),
    bottomBar(),
  ]),
});
