/*
 * Builds the view trees for three pages about a single card: details in scrolled sections, talents
 * with their costs, and a list of stars. Small builders make the repeated pieces, and `part` puts
 * a `caption` above a section's content. The page trees are built once, when the module loads, so
 * they fix only places, looks and node names; most texts start empty and many pictures start as
 * null. Plain x and y count from the parent's centre with y upwards, while `hold` pins a node to
 * its parent's edges. Siblings are drawn in array order, so later ones lie on top.
 */
import {
  attributeRow,
  button,
  heldCell,
  label,
  layout,
  list,
  morning,
  node,
  type Place,
  pairRow,
  panel,
  pictureStates,
  press,
  priceButton,
  richText,
  row,
  scrollView,
  sprite,
  TILE_PICTURES,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { page } from './home.ts';

/**
 * Width shared by the captions, sections, skill rows and star rows. The containers around them are
 * written as plain numbers: the scroll view is 704 wide, which leaves 8 on each side, the star
 * list is 700, and the attribute rows are 684. A change here must be carried into those by hand,
 * or the rows no longer fit their containers.
 */
const WIDTH = 688;
/**
 * The left edge of such a row as seen from its centre, -344. A node is placed by its middle, so x
 * is `left` plus the inset plus half the node's width. In a skill row the name (340 wide at left +
 * 284) and the description (560 wide at left + 394) therefore both begin at left + 114. Whoever
 * changes the width of a left-aligned label must move x by half the difference, or its text leaves
 * the common edge. Nodes at the right end count back from WIDTH / 2 in the same way.
 */
const left = -WIDTH / 2;

/**
 * A section's heading over a thin line, with `children` added last so that they lie above both.
 * The caption counts as 44 high whatever it carries. The section buttons are 62 high at y 8, so
 * they reach from -23 to 39 and stick out 17 above the caption's upper edge at 22. The
 * `paddingTop` of 18 in the list of sections gives the first button that room; with less, the
 * scroll view's edge would come too close.
 */
const caption = (text: string, children: ViewNode[] = []): ViewNode =>
  node('head', { width: WIDTH, height: 44 }, [
    panel('line', 'card-game:line', { width: WIDTH, height: 4, y: -18 }),
    label('headText', text, {
      look: 'heading',
      fontSize: 30,
      horizontalAlign: 'left',
      width: 300,
      height: 40,
      x: left + 156,
      y: 4,
    }),
    ...children,
  ]);

/** A section of the card's details, as high as its content. */
const part = (name: string, text: string, children: ViewNode[], head: ViewNode[] = []): ViewNode =>
  layout(name, { width: WIDTH, height: 200, kind: 'vertical', resize: 'container', spacingY: 8 }, [
    caption(text, head),
    ...children,
  ]);

/** A skill with its description. The controller sets the row's height. */
export const skillRow = (name: string, place: Place = {}): ViewNode =>
  panel(name, 'card-game:panel/card', { width: WIDTH, height: 152, ...place, with: [press] }, [
    sprite('icon', null, { width: 84, height: 84, x: left + 60 }),
    label('skillName', '', {
      look: 'heading',
      fontSize: 29,
      horizontalAlign: 'left',
      width: 340,
      height: 40,
      x: left + 284,
      y: 46,
    }),
    tag('type', '', { width: 92, height: 38, x: WIDTH / 2 - 62, y: 48 }),
    label('desc', '', {
      fontSize: 24,
      horizontalAlign: 'left',
      isBalanced: true,
      width: 560,
      height: 94,
      x: left + 394,
      y: -22,
      color: morning.textSoft,
    }),
  ]);

/** A talent's coin with its name. */
const talent = (name: string, place: Place = {}): ViewNode =>
  node(name, { width: 150, height: 150, ...place, with: [press] }, [
    sprite('glow', 'card-game:sky/sun', { width: 230, height: 230, y: 10, active: false }),
    panel('select', 'card-game:panel/chosen', { width: 136, height: 136, y: 12, active: false }),
    sprite('icon', null, { width: 104, height: 104, y: 12 }),
    sprite('lock', 'card-game:icon/lock', { width: 44, height: 44, x: 38, y: -22 }),
    label('text', '', { look: 'count', fontSize: 25, width: 170, height: 36, y: -58 }),
  ]);

/**
 * A square tile with an icon that starts without a picture. `place` is spread after the default
 * size and may replace it, but `with` follows the spread, so the picture states of the tile stay
 * whatever `place` holds. The icon is 70 in a tile of 96, which leaves a rim of 13 on the left and
 * right.
 */
const tile = (name: string, place: Place = {}): ViewNode =>
  sprite(
    name,
    'card-game:tile/1',
    {
      width: 96,
      height: 96,
      ...place,
      with: [pictureStates(...TILE_PICTURES)],
    },
    [sprite('coreIcon', null, { width: 70, height: 70, y: 2 })],
  );

/**
 * The details nest vertical layouts that resize to their content: a higher skill row makes
 * `skills` higher, then its section, then the scrolled content. In the talent page the map's top
 * of -532 with a height of 470 puts its lower edge 62 above the page. `told` is exactly as high as
 * its content, 140 + 8 + 88 = 236, so a higher panel needs a higher layout. `maxTip` covers 60 to
 * 120 from the bottom and `advance` 2 to 110, so the two would overlap if shown together.
 */
export const cardPages = views('card-game', {
  'cards/TapCardInfoFull': page([
    scrollView(
      'scroll',
      { width: 704, height: 508, hold: { left: 6, right: 6, top: 8, bottom: 2 } },
      layout(
        'sections',
        {
          width: 704,
          height: 900,
          kind: 'vertical',
          resize: 'container',
          spacingY: 14,
          paddingTop: 18,
          paddingBottom: 24,
        },
        [
          part(
            'Attrs',
            '属性',
            [
              row(
                'attrs0',
                { width: 684, height: 66, gap: 8 },
                [0, 1].map((i) => attributeRow(`attr${i}`)),
              ),
              row(
                'attrs1',
                { width: 684, height: 66, gap: 8 },
                [2, 3].map((i) => attributeRow(`attr${i}`)),
              ),
            ],
            [button('btnPreview', '全部', { tone: 'teal', width: 120, height: 62, x: WIDTH / 2 - 62, y: 8 })],
          ),
          part(
            'SkillInfo',
            '本事',
            [
              layout(
                'skills',
                { width: WIDTH, height: 152, kind: 'vertical', resize: 'container', spacingY: 6 },
                [skillRow('skill')],
              ),
            ],
            [button('btnBuffs', '状态', { tone: 'teal', width: 120, height: 62, x: WIDTH / 2 - 62, y: 8 })],
          ),
          part('CombineInfo', '搭档', [pairRow('pair', { width: WIDTH })]),
          part('HeartInfo', '核心', [
            panel('core', 'card-game:panel/card', { width: WIDTH, height: 128, with: [press] }, [
              tile('coreTile', { x: left + 66 }),
              richText('coreName', '', {
                fontSize: 29,
                horizontalAlign: 'left',
                width: 420,
                height: 40,
                x: left + 340,
                y: 30,
              }),
              label('coreDesc', '', {
                fontSize: 24,
                horizontalAlign: 'left',
                isBalanced: true,
                width: 404,
                height: 60,
                x: left + 332,
                y: -24,
                color: morning.textSoft,
              }),
              button('btnCore', '', { tone: 'teal', width: 130, height: 72, x: WIDTH / 2 - 78 }),
              sprite('coreDot', 'card-game:icon/dot', { x: WIDTH / 2 - 18, y: 34, active: false }),
            ]),
          ]),
          part('TalentInfo', '天赋', [
            layout('talents', { width: WIDTH, height: 156, spacingX: 4 }, [talent('talent')]),
          ]),
          part(
            'Introuduction',
            '传闻',
            [label('intro', '', { width: 650, height: 74, fontSize: 26, color: morning.textSoft })],
            [button('btnReborn', '重生', { tone: 'coral', width: 120, height: 62, x: WIDTH / 2 - 62, y: 8 })],
          ),
        ],
      ),
    ),
  ]),

  'cards/TapTalent': page([
    // Covers the card's figure above the sheet
    node('map', { width: 560, height: 470, hold: { centerX: 0, top: -532 } }, [
      sprite('mapLight', 'card-game:sky/sun', { width: 560, height: 560 }),
      sprite('ring', 'card-game:medal', { width: 190, height: 190, y: 6 }, [
        sprite('face', null, { width: 124, height: 124, y: 2 }),
      ]),
      talent('talent1', { x: -180, y: 130 }),
      talent('talent2', { x: 180, y: 130 }),
      talent('talent3', { x: -180, y: -110 }),
      talent('talent4', { x: 180, y: -110 }),
    ]),
    layout(
      'told',
      {
        width: 684,
        height: 236,
        kind: 'vertical',
        alignY: 'top',
        spacingY: 8,
        hold: { top: 10, centerX: 0 },
      },
      [
        panel('about', 'card-game:panel/card', { width: 684, height: 140 }, [
          sprite('chosenIcon', null, { width: 108, height: 108, x: -272 }),
          label('chosenName', '', {
            look: 'heading',
            fontSize: 34,
            horizontalAlign: 'left',
            width: 310,
            height: 46,
            x: -42,
            y: 34,
          }),
          button('btnPreview', '一览', { tone: 'teal', width: 110, height: 64, x: 200, y: 32 }),
          sprite('btnHelp', 'card-game:btn/help', { width: 66, height: 66, x: 294, y: 32, with: [press] }),
          richText('chosenText', '', {
            fontSize: 26,
            horizontalAlign: 'left',
            width: 520,
            height: 66,
            x: 63,
            y: -28,
          }),
        ]),
        panel('additive', 'card-game:panel/next', { width: 684, height: 88 }, [
          sprite('heart', 'card-game:icon/heart', { width: 50, height: 50, x: -300 }),
          label('additiveTitle', '', {
            fontSize: 24,
            horizontalAlign: 'left',
            width: 420,
            height: 34,
            x: -50,
            y: 18,
            color: morning.textTeal,
          }),
          label('additiveText', '', {
            fontSize: 24,
            horizontalAlign: 'left',
            width: 420,
            height: 34,
            x: -50,
            y: -16,
            color: morning.textSoft,
          }),
          button('btnUnlock', '去看看', { tone: 'teal', width: 148, height: 66, x: 256 }),
        ]),
      ],
    ),
    panel(
      'costWell',
      'card-game:panel/well',
      { width: 684, height: 150, hold: { bottom: 118, centerX: 0 } },
      [
        layout(
          'costs',
          { width: 660, height: 146, spacingX: 12 },
          [0, 1, 2, 3].map((i) => heldCell(`cost${i}`)),
        ),
      ],
    ),
    label('maxTip', '', { look: 'heading', width: 600, height: 60, hold: { bottom: 60, centerX: 0 } }),
    node('advance', { width: 690, height: 108, hold: { bottom: 2, centerX: 0 } }, [
      priceButton('btnAdcance', '', { width: 420, height: 108 }),
    ]),
  ]),

  'cards/TapAwake': page([
    list(
      'stars',
      { width: 700, height: 508, spacingY: 8, hold: { left: 8, right: 8, top: 10, bottom: 2 } },
      panel(
        'star',
        'card-game:panel/card',
        {
          width: WIDTH,
          height: 94,
          with: [pictureStates('card-game:panel/card', 'card-game:panel/next')],
        },
        [
          sprite('sign', 'card-game:icon/star', {
            width: 58,
            height: 58,
            x: left + 50,
            with: [pictureStates('card-game:icon/star-off', 'card-game:icon/star')],
          }),
          label('number', '', { look: 'count', fontSize: 28, width: 50, height: 36, x: left + 50, y: -2 }),
          label('level', '', {
            fontSize: 24,
            horizontalAlign: 'left',
            width: 540,
            height: 32,
            x: left + 368,
            y: 20,
            color: morning.textSoft,
          }),
          richText('text', '', {
            fontSize: 27,
            horizontalAlign: 'left',
            width: 560,
            height: 42,
            x: left + 378,
            y: -14,
          }),
          button('btnGrow', '', { tone: 'gold', width: 140, height: 68, x: WIDTH / 2 - 84 }),
        ],
      ),
    ),
  ]),
});
