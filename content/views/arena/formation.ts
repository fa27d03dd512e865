/*
 * Builds three popups around the arena's defence: a view of the current formation, an editor and
 * the details of a single monster. The first two share the same grid of slots, which can be tapped
 * only in the editor. There, monsters are picked from the upper list and placed in the slots
 * below.
 */
import {
  button,
  column,
  costUnit,
  label,
  list,
  node,
  type Place,
  panel,
  popup,
  press,
  richText,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { income, medal, power } from './place.ts';

/**
 * Three columns with gaps of 10 take 3 * 204 + 20 = 632 of the grid's 640, and two rows take 390
 * of its 394. A larger slot would break the grid.
 */
const SLOT = { width: 204, height: 190 };

/** A slot of the formation, filled by `SlotCell`. */
const slot = (isButton: boolean) =>
  node('slot', { ...SLOT, with: isButton ? [press] : [] }, [
    panel('back', 'common:panel/well', { width: 196, height: 182 }),
    node('spineShow', { width: 150, height: 122, y: -22 }),
    label('typeName', '', { look: 'soft', width: 120, height: 30, y: 68 }),
    panel('select', 'common:panel/chosen', { ...SLOT, active: false }),
    sprite('lock', 'common:icon/lock', { width: 48, height: 48, x: 70, y: -62 }),
  ]);

/**
 * The place is spread last, so a caller can move the grid or override its size. The flag only
 * decides whether slots react to a press.
 */
const slots = (areButtons: boolean, place: Place = {}): ViewNode =>
  node('formation', { width: 640, height: 394, ...place }, [
    list('list', { width: 640, height: 394, columns: 3, spacingX: 10, spacingY: 10 }, slot(areButtons)),
  ]);

const WIDE = 650;

/**
 * The card above ends at 139 and the column below starts at 120, so they don't touch. The slots
 * are passed false, since changes are made through the edit button.
 */
const formation = popup({ width: 724, height: 930, title: '防守阵容', frame: 'boarder' }, [
  panel('up', 'common:panel/card', { width: WIDE, height: 270, y: 274 }, [
    sprite('stage', 'ui:growth/stage', { width: 240, height: 86, x: -186, y: -92 }),
    node('spine', { width: 200, height: 210, x: -186, y: 24 }),
    medal('rankImg', { width: 76, height: 76, x: -276, y: 92 }),
    label('playerName', '', { look: 'heading', width: 340, height: 46, x: 130, y: 86 }),
    label('rank', '', { width: 340, height: 38, x: 130, y: 38 }),
    power({ look: 'body', width: 220, x: 130, y: -14 }),
    income({ look: 'body', x: 130, y: -62 }),
  ]),
  column('down', { width: WIDE, height: 520, gap: 16, y: -140 }, [
    slots(false),
    button('btnEdit', '编辑阵容', { width: 260 }),
  ]),
]);

/** Height of the buttons, below the slots. */
const ACTIONS = -204;

/**
 * Four columns with gaps of 12 take 4 * 152 + 36 = 644 of the list's 650.
 */
const MONSTER = { width: 152, height: 172 };

/**
 * The mask has the size of the whole card and comes last, so it covers figure and name while a
 * monster is locked.
 */
const monster = node('monster', { ...MONSTER, with: [press] }, [
  panel('back', 'common:panel/card', MONSTER),
  node('spine', { width: 124, height: 110, y: 16 }),
  label('monsterName', '', { look: 'soft', width: 136, height: 30, y: -62 }),
  panel('mask', 'common:panel/tip', { ...MONSTER }, [sprite('lock', 'common:icon/lock', { y: 10 })]),
]);

/**
 * The tip lies at the same height as the two buttons and starts inactive. Whoever shows it has to
 * hide the buttons, or the texts overlap. The slots are moved up by 52 to leave room for this
 * line.
 */
const edit = popup({ width: 724, height: 1180, title: '编辑阵容', frame: 'boarder' }, [
  column('up', { width: WIDE, height: 520, gap: 12, y: 250 }, [
    tabBar('tapRoot', ['小怪', '精英', '首领']),
    list('list', { width: WIDE, height: 420, columns: 4, spacingX: 12, spacingY: 12 }, monster),
  ]),
  node('down', { width: WIDE, height: 520, y: -286 }, [
    slots(true, { y: 52 }),
    label('tip', '请从上方选择要防守的怪物', {
      look: 'heading',
      width: 600,
      height: 44,
      x: 0,
      y: ACTIONS,
      active: false,
    }),
    button('btnQuickEdit', '一键布阵', { color: 'blue', x: -130, y: ACTIONS }),
    button('btnSave', '保存', { color: 'green', x: 130, y: ACTIONS }),
  ]),
]);

/**
 * The unlock text and the cost share one position, so only one of them can be shown: a condition
 * that is still open, or a price to pay.
 */
const detail = popup({ width: 600 }, [
  label('monsterName', '', { look: 'heading', width: 420, height: 48 }),
  panel('ground', 'common:panel/well', { width: 500, height: 260 }, [
    node('spine', { width: 240, height: 220, y: 0 }),
  ]),
  label('desc', '', { width: 500, height: 76 }),
  node('unlock', { width: 500, height: 180 }, [
    richText('unlockTip', '', { width: 500, height: 44, x: 0, y: 54 }),
    costUnit('cost', { x: 0, y: 54 }),
    button('btnUnlock', '解锁', { color: 'green', x: 0, y: -34 }),
  ]),
]);

export const formationViews = views('ui', {
  'bases/adventure/arena/UIFormation': formation,
  'bases/adventure/arena/UIFormationEdit': edit,
  'bases/adventure/arena/UIFormationMonster': detail,
});
