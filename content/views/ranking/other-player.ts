/*
 * Declares the pop-up with another player's details. Head, name and id are at the top, then six
 * equipment slots on both sides of the character, then a scrolling part with progress and skins,
 * and the buttons for friends and blocking at the bottom. The larger blocks are placed by hand
 * from the pop-up's middle, so changing one height means checking the neighbours.
 */
import {
  bagCell,
  button,
  column,
  component,
  EQUIP_SLOT,
  equipSlot,
  FILL,
  label,
  layout,
  list,
  node,
  panel,
  popup,
  ref,
  roleHead,
  skinCell,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Leaves 32 on each side of the pop-up's 724.
 */
const WIDE = 660;

/**
 * The slot number becomes part of the node's name: `first` 0 gives EquipSlot0 to EquipSlot2 at the
 * left, and 3 gives EquipSlot3 to EquipSlot5 at the right. The two calls must not overlap, or
 * names would occur twice.
 */
const slots = (name: string, first: number, x: number): ViewNode =>
  column(
    name,
    { width: EQUIP_SLOT.width, height: 3 * EQUIP_SLOT.height, x, y: 0 },
    [first, first + 1, first + 2].map((part) =>
      equipSlot(`EquipSlot${part}`, [node('item', { ...EQUIP_SLOT, y: 14 }, [bagCell('BagUnit', { y: 0 })])]),
    ),
  );

/**
 * In a block 250 high the list, moved down by 22, spans -125 to 81. The title starts at 84, just
 * above it.
 */
const SKINS = { width: 640, height: 206 };

/** The player's skins of one type, side by side. */
const skins = (name: string, title: string): ViewNode =>
  node(name, { width: WIDE, height: 250 }, [
    label('title', title, { look: 'heading', width: 300, height: 40, y: 104 }),
    list('list', { ...SKINS, horizontal: true, vertical: false, spacingX: 8, y: -22 }, skinCell('skin')),
  ]);

/**
 * Returns two siblings instead of one group, so callers spread the result. `value` is used for
 * names, not shown as text: 'chapter' gives `chapterBg` for the card and `chapter` for the label
 * to be filled.
 */
const fact = (title: string, value: string, x: number): ViewNode[] => [
  panel(`${value}Bg`, 'common:panel/card', { width: 310, height: 60, x }, [
    label('title', title, { look: 'soft', width: 90, height: 34, x: -100 }),
  ]),
  label(value, '', { width: 190, height: 40, x: x + 48 }),
];

/**
 * Base for all four buttons. The removing ones keep x at 0, and the other two override it, so
 * their x has to come after the spread.
 */
const friendship = { x: 0, y: -524, width: 240, height: 80 };
/** Distance of two buttons from the middle. They stand side by side for players who are neither friends nor blocked. */
const beside = friendship.width / 2 + 12;

/**
 * The content is anchored at its top and placed at y 220, the upper edge of the mask, so it grows
 * downwards as the layout resizes it. Its children need 64 + 4 * 250 + 4 * 10 = 1104, far more
 * than the visible 440. The scroll view finds the content through `mask/layout`, counted from
 * `scroll`. The skin lists scroll sideways, across the direction of the outer one.
 */
export const otherPlayer = views('ui', {
  'bases/rank/UIOtherPlayerInfo': popup({ width: 724, height: 1180 }, [
    roleHead('head', { x: -270, y: 508 }),
    node('info', { width: 520, height: 110, x: 70, y: 508 }, [
      label('roleName', '', {
        look: 'heading',
        horizontalAlign: 'left',
        width: 420,
        height: 46,
        x: -40,
        y: 26,
      }),
      label('id', '', { look: 'soft', horizontalAlign: 'left', width: 300, height: 34, x: -100, y: -24 }),
      button('btnCopy', '复制', { color: 'blue', width: 120, height: 60, x: 84, y: -20 }),
    ]),
    node('equipRoot', { width: WIDE, height: 3 * EQUIP_SLOT.height, y: 206 }, [
      slots('leftRoot', 0, -262),
      sprite('stage', 'ui:growth/stage', { width: 280, height: 100, y: -150 }),
      slots('rightRoot', 3, 262),
    ]),
    node('spine', { width: 300, height: 300, y: 216 }),
    node(
      'scroll',
      { width: WIDE, height: 440, y: -254, with: [component('ScrollView', { content: ref('mask/layout') })] },
      [
        node('mask', { width: WIDE, height: 440, hold: FILL, with: [component('Mask')] }, [
          layout(
            'layout',
            {
              width: WIDE,
              height: 440,
              anchorY: 1,
              y: 220,
              kind: 'vertical',
              resize: 'container',
              spacingY: 10,
            },
            [
              node('chapterProgress', { width: WIDE, height: 64 }, [
                ...fact('进度', 'chapter', -160),
                ...fact('攻击力', 'cap', 160),
              ]),
              skins('roleSkinInfo', '时装'),
              skins('weaponSkinInfo', '武器外观'),
              skins('coreSkinInfo', '机甲外观'),
              skins('wallSkinInfo', '城墙外观'),
            ],
          ),
        ]),
      ],
    ),
    button('btnBlock', '屏蔽', { ...friendship, x: -beside, color: 'red' }),
    button('btnAddFriend', '加为好友', { ...friendship, x: beside, color: 'green' }),
    button('btnRemoveBlock', '取消屏蔽', { ...friendship, color: 'blue' }),
    button('btnRemoveFriend', '删除好友', { ...friendship, color: 'red' }),
  ]),
});
