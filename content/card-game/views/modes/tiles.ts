/*
 * Declares the screen on which a team walks over a board of tiles, registered under
 * modes/UICardTiles. From top to bottom it stacks the purse, the title with its arrows, the board,
 * the team's members, a sheet about a tile and the bottom bar. Everything but the board keeps a
 * fixed height and is held to one edge of the screen, so only the board stretches. The field holds
 * one road, one thing and one tile, each without a picture, so the map's contents are not decided
 * here.
 */
import {
  bottomBar,
  button,
  FILL,
  goodsRow,
  label,
  layout,
  morning,
  morningScreen,
  node,
  panel,
  paper,
  press,
  progressBar,
  purse,
  ribbon,
  roundFace,
  sprite,
  tag,
  views,
} from '../kit/index.ts';

/** The map's board. It begins below the title, and its height depends on the screen's. For the widget `TileBoard`. */
const board = node(
  'island',
  { width: 750, height: 690, hold: { left: 0, right: 0, top: 216, bottom: 428 } },
  [
    sprite('ground', null, { mode: 'sliced', width: 744, height: 690, hold: { ...FILL, left: 3, right: 3 } }),
    node('field', { width: 700, height: 500, hold: { centerX: 0, centerY: 6 } }, [
      node('roads', {}, [sprite('road', null, { mode: 'sliced', width: 60, height: 40 })]),
      node('things', {}, [sprite('thing', null, { width: 104, height: 104 })]),
      node('tiles', {}, [
        sprite('tile', null, { width: 118, height: 88, with: [press] }, [
          sprite('sight', null, { width: 88, height: 88, y: 38 }),
          sprite('done', 'common:icon/check', { width: 44, height: 44, x: 30, y: 26, active: false }),
        ]),
      ]),
      sprite('pointer', 'card-game:map/pointer', {}),
      node('girl', { width: 96, height: 108, anchorY: 0 }, []),
    ]),
  ],
);

/**
 * The head ends at 90 + 140 = 230 while the board begins at 216, so the caption reaches slightly
 * over the board. It stays visible because head comes after board in the screen's tree.
 */
const head = node('head', { width: 750, height: 140, hold: { top: 90, centerX: 0 } }, [
  sprite('btnLeft', 'card-game:btn/left', { width: 68, height: 68, x: -226, y: 26, with: [press] }),
  ribbon('ribbon', '', { width: 380, height: 90, textName: 'title', y: 24 }),
  sprite('btnRight', 'card-game:btn/right', { width: 68, height: 68, x: 226, y: 26, with: [press] }),
  panel('caption', 'common:panel/pill', { width: 640, height: 48, y: -44 }, [
    label('line', '', { look: 'count', fontSize: 25, width: 610, height: 38, y: 1 }),
  ]),
]);

/** The team on the map. Bars show the life that members keep between fights. */
const members = layout(
  'members',
  { width: 620, height: 104, spacingX: 4, hold: { centerX: -58, bottom: 360 } },
  [
    node('member', { width: 96, height: 104 }, [
      roundFace('face', { size: 80, y: 10 }),
      progressBar('life', { width: 80, height: 20, tone: 'green', y: -36 }),
    ]),
  ],
);

/**
 * Also the base for left below, so the children placed from either edge move along when the
 * sheet's width changes.
 */
const WIDTH = 708;
/**
 * Negative, since x counts from the middle. -left is therefore the right edge: the tag boxes at
 * -left - 96 has its centre 96 inside it.
 */
const left = -WIDTH / 2;

/**
 * The tile ends 90 + 59 = 149 from the left edge and the words begin at 420 - 250 = 170. In loot,
 * 76 + 8 + 416 uses up the full 500, so a longer caption there must take its room from the goods.
 */
const next = paper('next', { width: WIDTH, height: 196, hold: { centerX: 0, bottom: 150 } }, [
  sprite('tileBack', 'card-game:tile/1', { width: 118, height: 118, x: left + 90 }, [
    sprite('picture', null, { width: 86, height: 86, y: 2 }),
  ]),
  layout('words', { width: 500, height: 160, x: left + 420, kind: 'vertical', spacingY: 4 }, [
    label('name', '', { look: 'heading', horizontalAlign: 'left', width: 500, height: 44 }),
    label('text', '', {
      fontSize: 25,
      horizontalAlign: 'left',
      width: 500,
      height: 36,
      color: morning.textSoft,
    }),
    layout('loot', { width: 500, height: 64, kind: 'horizontal', spacingX: 8, alignX: 'left' }, [
      label('about', '能捡到', { fontSize: 24, horizontalAlign: 'left', width: 76, height: 36 }),
      goodsRow('goods', { width: 416, size: 64, alignX: 'left', spacingX: 6 }),
    ]),
  ]),
  tag('boxes', '', { width: 150, height: 42, x: -left - 96, y: 92, color: 'night' }),
]);

/**
 * The distances from the bottom edge depend on each other: next covers 150 to 346 and members
 * start at 360. On a screen 1334 high the board gets 1334 - 216 - 428 = 690, its declared height.
 */
export const tileMaps = views('card-game', {
  'modes/UICardTiles': morningScreen([
    purse('purse', { hold: { top: 10, centerX: 0 }, alignX: 'center' }),
    board,
    head,
    members,
    button('btnReset', '重走', {
      tone: 'coral',
      width: 118,
      height: 72,
      hold: { right: 16, bottom: 374 },
    }),
    next,
    bottomBar([
      button('btnNext', '', { tone: 'gold', width: 370, height: 108, hold: { centerX: -16, top: 24 } }),
      button('btnMore', '', { tone: 'blue', width: 176, height: 92, hold: { right: 14, top: 32 } }, [
        sprite('moreDot', 'card-game:icon/dot', { x: 78, y: 38, active: false }),
      ]),
    ]),
  ]),
});
