/*
 * Builds the pop-ups about cards: attributes, notes, the details of a card or a skill, and a
 * choice of cards. Pop-ups given a height place their children by coordinates or `hold`; those
 * without one give their direct children no y, so the order in the array is what sets them one
 * below the other. The trees are built once at load, with empty texts and null pictures where the
 * content varies.
 */
import {
  button,
  cardCell,
  grid,
  guest,
  label,
  layout,
  list,
  morning,
  node,
  pairRow,
  panel,
  pictureStates,
  popup,
  press,
  richText,
  sprite,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** An attribute with room for a long name. For the widget `AttrUnit`. */
const attribute = (name: string): ViewNode =>
  panel(name, 'card-game:panel/card', { width: 322, height: 62 }, [
    sprite('icon', null, { width: 36, height: 36, x: -132 }),
    label('name', '', { horizontalAlign: 'left', width: 130, height: 36, x: -42, color: morning.textSoft }),
    label('now', '', { horizontalAlign: 'right', width: 110, height: 36, x: 92, color: morning.textTeal }),
    node('arrow', { width: 0, height: 0, active: false }),
    label('next', '', { width: 10, height: 10, active: false }),
  ]);

/**
 * Two columns of attributes. The name serves twice: `base` with 6 gives a grid `bases` with the
 * cells `base0` to `base5`. A row takes 62 plus a gap of 6, so 6 cells need 68 * 3 = 204 and 12
 * need 408. `count` must be even: 5 would give a height of 170, while its three rows take 198.
 */
const attributes = (name: string, count: number): ViewNode =>
  grid(
    `${name}s`,
    { width: 660, height: 68 * (count / 2), columns: 2, gap: 6 },
    Array.from({ length: count }, (_, i) => attribute(`${name}${i}`)),
  );

/**
 * Size of one note, shared with the list so that the row and the list keep the same width. With a
 * spacing of 8, six notes take 6 * 126 + 5 * 8 = 796 of the list's 830. The name and the text
 * inside both begin at x -194, since 16 - 210 and 46 - 240 agree.
 */
const NOTE = { width: 612, height: 126 };

/**
 * `RootInfo` is 716 wide like the pages it takes, whose scroll view is 704 with 6 held free on
 * both sides. Its upper edge at 130 stays just below the platform, which ends at 136. In the
 * choice of cards, the cell's own `components` are emptied, so the press belongs to `choice`,
 * which also covers the count. The list's height follows from its holds, 1000 - 112 - 168 = 720,
 * and three columns take 3 * 200 + 2 * 8 = 616 of 620.
 */
export const cardPopUps = views('card-game', {
  'cards/UIAttrsDetail': popup({ width: 730, title: '全部属性' }, [
    attributes('base', 6),
    panel('line', 'card-game:line', { width: 640, height: 4 }),
    attributes('more', 12),
  ]),

  /** A list of notes, each with an icon and a sentence. */
  'cards/UICardNotes': popup({ width: 690, title: '', padding: [0, 62] }, [
    list(
      'notes',
      { width: NOTE.width, height: 830, spacingY: 8 },
      panel('note', 'card-game:panel/card', NOTE, [
        sprite('icon', null, { width: 76, height: 76, x: -250 }),
        label('name', '', {
          look: 'heading',
          fontSize: 28,
          horizontalAlign: 'left',
          width: 420,
          height: 38,
          x: 16,
          y: 34,
        }),
        richText('text', '', {
          fontSize: 24,
          horizontalAlign: 'left',
          verticalAlign: 'top',
          width: 480,
          height: 66,
          x: 46,
          y: -22,
          color: morning.textSoft,
        }),
        sprite('done', 'common:icon/check', { width: 44, height: 44, x: 270, y: 34, active: false }),
      ]),
    ),
  ]),

  /** Details of a card that the player may not have yet. The node "RootInfo" holds a page of the card's home. */
  'cards/UIPopCardDetails': popup({ width: 744, height: 1130, title: '' }, [
    sprite('light', null, { width: 420, height: 420, x: -150, y: 330, opacity: 110 }),
    sprite('platform', null, { width: 320, height: 108, x: -150, y: 190 }),
    node('figure', { width: 300, height: 300, x: -150, y: 206, anchorY: 0 }),
    sprite('race', 'card-game:card/race1', {
      width: 60,
      height: 60,
      x: 60,
      y: 400,
      with: [pictureStates(...[1, 2, 3, 4].map((race) => `card-game:card/race${race}`))],
    }),
    label('raceText', '', { horizontalAlign: 'left', width: 130, height: 36, x: 164, y: 400 }),
    sprite('job', null, { width: 50, height: 50, x: 270, y: 400 }),
    layout('tags', { width: 300, height: 60, spacingX: 8, x: 180, y: 320 }, [
      panel('tag', 'card-game:panel/tag', { width: 92, height: 46 }, [
        label('tagDes', '', { look: 'count', fontSize: 23, width: 84, height: 34 }),
      ]),
    ]),
    label('owned', '', { width: 300, height: 40, x: 180, y: 250, color: morning.textSoft }),
    node('RootInfo', { width: 716, height: 660, x: 0, y: -200 }),
  ]),

  'cards/UISkillDetail': popup({ width: 680, title: '' }, [
    node('head', { width: 580, height: 124 }, [
      sprite('icon', null, { width: 116, height: 116 }),
      tag('type', '', { width: 104, height: 42, x: 130, y: 30 }),
    ]),
    label('desc', '', { fontSize: 28, width: 570, color: morning.text }),
    pairRow('pair', { width: 600 }),
  ]),

  /** Choice of one or several cards. */
  'cards/UISwitchShowGirl_CardBag4GirlFlow': popup({ width: 700, height: 1000, title: '' }, [
    label('note', '', { width: 600, height: 40, x: 0, y: 420, color: morning.textSoft }),
    guest({ hold: { centerX: 0, bottom: 70 } }),
    list(
      'cards',
      {
        width: 620,
        height: 720,
        columns: 3,
        spacingX: 8,
        spacingY: 10,
        hold: { centerX: 0, top: 112, bottom: 168 },
      },
      node('choice', { width: 200, height: 310, with: [press] }, [
        { ...cardCell('card', { x: 0, y: 12 }), components: [] },
        panel('sign', 'card-game:panel/pill', { width: 160, height: 42, y: -134 }, [
          label('count', '', { look: 'count', fontSize: 26, width: 140, height: 34, y: 1 }),
        ]),
      ]),
    ),
    label('nobody', '这里一个人也没有', { look: 'heading', width: 500, height: 60, x: 0, y: 26 }),
    button('btnOK', '就他们了', { tone: 'gold', width: 320, height: 104, x: 0, y: -406 }),
  ]),
});
