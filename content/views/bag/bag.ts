/*
 * Builds the bag screen and the view of a single equipment slot. The upper half shows the
 * character between two columns of equipment, with shortcuts to other ways of growing below. The
 * lower half is a panel with tabs and the list of items. Both halves are measured from the upper
 * edge of the screen and meet at BAG, so moving that line shifts them together.
 */
import { room } from '../common/rooms.ts';
import { BAR_HEIGHT } from '../home/bottom.ts';
import {
  bagCell,
  bagList,
  button,
  currencyBar,
  EQUIP_SLOT,
  equipSlot,
  label,
  layout,
  node,
  type Place,
  panel,
  planBar,
  press,
  roleInfo,
  SAFE,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';

// Distances from the upper edge of the screen
const EQUIPMENT = 108;
/**
 * Line on which the character stands. The figure's box ends here, and the stage begins 42 higher
 * so that the feet rest on its surface.
 */
const FEET = 524;
const BAG = 704;
/** Distance by which the tabs reach above the bag's upper edge. */
const TABS = 46;

/**
 * Used for the holder and the figure inside it, so both have the same middle.
 */
const FIGURE = { width: 320, height: 330 };

/**
 * The picture is a name within the bag's own pictures, and the text is a fixed caption. Five of
 * them with gaps of 4 take 476 of the row's 480.
 */
const growth = (name: string, picture: string, text: string): ViewNode =>
  node(name, { width: 92, height: 92, with: [press] }, [
    sprite('medal', `ui:bag/${picture}`, { width: 78, height: 78, y: 6 }),
    label('text', text, { look: 'count', y: -32 }),
  ]);

/**
 * An empty column with room for three slots, stacked from the top. The slots are added at run
 * time.
 */
const equipment = (name: string, hold: Place['hold']): ViewNode =>
  layout(name, {
    width: EQUIP_SLOT.width,
    height: 3 * EQUIP_SLOT.height,
    kind: 'vertical',
    alignY: 'top',
    hold,
  });

const up = node('up', { width: 750, height: BAG, hold: { left: 0, right: 0, top: 0 } }, [
  sprite('stage', 'ui:growth/stage', { width: 300, height: 107, hold: { centerX: 0, top: FEET - 42 } }),
  node('Character', { ...FIGURE, hold: { centerX: 0, top: FEET - FIGURE.height } }, [node('spine', FIGURE)]),
  panel('cap', 'common:panel/pill', { width: 236, height: 56, hold: { centerX: 0, top: EQUIPMENT + 6 } }, [
    sprite('icon', 'ui:growth/power', { width: 44, height: 44, x: -84, y: 2 }),
    label('text', '', { look: 'button', width: 160, height: 42, x: 20 }),
  ]),
  node(
    'equipRoot',
    { width: 750, height: 3 * EQUIP_SLOT.height, hold: { left: 0, right: 0, top: EQUIPMENT } },
    [equipment('leftRoot', { left: 10 }), equipment('rightRoot', { right: 10 })],
  ),
  layout('btnLayout', { width: 480, height: 92, spacingX: 4, hold: { centerX: 0, top: FEET + 46 } }, [
    growth('btnWeapon', 'weapon', '武器'),
    growth('btnPartner', 'partner', '伙伴'),
    growth('btnCostume', 'costume', '时装'),
    growth('btnGem', 'gems', '宝石'),
    growth('btnArcane', 'arcane', '奥术'),
  ]),
]);

/** The list. A selected gem is described above it, so that the other gems can still be tapped. */
const items = node(
  'Items',
  { width: 714, height: 400, hold: { left: 18, right: 18, top: 100, bottom: 18 } },
  [
    ...bagList(),
    node('RootDetailInfo', {
      width: 750,
      height: BAG - TABS - EQUIPMENT,
      hold: { left: -18, right: -18, top: EQUIPMENT - BAG - 100 },
    }),
  ],
);

/**
 * Reaches 14 below the upper edge of the bottom bar, so no gap shows between them. The detail node
 * inside the list is placed against this panel: the list starts at 704 + 100 = 804, and a top of
 * -696 brings the node to 108, where the equipment starts. Its height of 550 ends it at 658,
 * exactly where the tabs begin.
 */
const down = panel(
  'down',
  'common:panel/paper',
  { width: 750, height: 520, hold: { left: 0, right: 0, top: BAG, bottom: BAR_HEIGHT - 14 } },
  [
    tabBar('TapGroup', ['宝石', '装备', '道具'], { hold: { left: 18, top: -TABS } }),
    ...planBar(''),
    button('BtnDecompose', '分解', { width: 150, height: 60, hold: { right: 18, top: 36 } }),
    items,
  ],
);

export const bag = views('ui', {
  'bag/UIBag': node('', SAFE, [room('wardrobe'), up, down, roleInfo(), currencyBar()]),
  'bag/EquipSlot': equipSlot('', [bagCell(undefined, { y: 14 })]),
});
