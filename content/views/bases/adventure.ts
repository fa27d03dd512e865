import { palette } from '../../style.ts';
import { room } from '../common/rooms.ts';
import {
  assets,
  BACK_HEIGHT,
  bottomBack,
  button,
  component,
  goodsList,
  iconButton,
  label,
  layout,
  node,
  panel,
  press,
  ref,
  roleInfo,
  row,
  SAFE,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

const CARD = { width: 700, height: 280 };
/** The motif of a card lies at its left, what is to be read on the dark beside it. */
const READ = 130;

function card(name: string, text: string): ViewNode {
  const word = { width: 270, height: 34, horizontalAlign: 'left' } as const;
  return node(name, CARD, [
    sprite('picture', `ui:adventure/${name}`, CARD),
    label('name', text, { look: 'title', ...word, height: 48, x: 75, y: 100 }),
    iconButton('btnTip', 'common:btn/help', { width: 60, height: 60, x: 300, y: 100 }),
    label('productionTip', '', { look: 'softLight', ...word, width: 330, x: 105, y: 58 }),
    goodsList('productions', { size: 76, alignX: 'left', anchorX: 0, x: -62, y: -2 }),
    node('stage', { width: 230, height: 60, x: READ + 90, y: -2, with: [press] }, [
      panel('plate', 'common:panel/pill', { width: 200, height: 52 }),
      label('text', '', { look: 'light', width: 180, height: 36, y: 2 }),
    ]),
    label('challengeTime', '', { look: 'light', ...word, width: 174, x: 27, y: -92 }),
    iconButton('btnAdd', 'common:btn/plus', { x: 150, y: -92 }),
    button('btnChallenge', '挑战', { width: 150, height: 76, x: 256, y: -90 }, [
      sprite('red', 'common:icon/dot', { x: 66, y: 30, active: false }),
    ]),
    node('lock', { ...CARD, active: false }, [
      panel('shade', 'ui:growth/block', CARD),
      sprite('lockIcon', 'common:icon/lock', { x: -200, width: 84, height: 84 }),
      label('unlockLevel', '', { look: 'heading', color: palette.gold, x: 200, y: -92 }),
    ]),
  ]);
}

/** The guide finds the cards right below it. */
const cards = row(
  'actScroll',
  {
    ...CARD,
    height: 900,
    down: 'top',
    hold: { left: 25, right: 25, top: 126, bottom: BACK_HEIGHT + 8 },
    with: [component('Mask'), component('ScrollView', { content: ref('layout') })],
  },
  [
    layout(
      'layout',
      {
        ...CARD,
        anchorY: 1,
        kind: 'vertical',
        resize: 'container',
        spacingY: 16,
        paddingTop: 4,
        paddingBottom: 12,
      },
      [
        card('abyss', '深渊'),
        card('mutation', '异变'),
        card('worldBoss', '世界首领'),
        card('maze', '迷宫'),
        card('freeMode', '自由模式'),
      ],
    ),
  ],
);

export const adventure = views('ui', {
  'bases/adventure/UIAdventure': node('', { ...SAFE, with: [...SAFE.with, component('TouchBlocker')] }, [
    room('hall'),
    cards,
    roleInfo(),
    assets(),
    bottomBack([button('btnShop', '玩法商店', { color: 'blue', width: 240, hold: { right: 28, top: 16 } })]),
  ]),
});
