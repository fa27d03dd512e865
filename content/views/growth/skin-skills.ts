/*
 * Builds the screen for equipping the skills that come with skins, used for both the core and the
 * costume. It hands its nodes to `workshop`, which adds the room, name and figure. `up` is empty,
 * so nothing but the name stands there. The three slots lie below the pedestal, and the list of
 * skills fills the lower half.
 */
import { STAGE } from '../common/rooms.ts';
import { button, label, panel, row, sprite, type ViewNode } from '../kit/index.ts';
import { LOWER, lowerSection, type Subject, workshop } from './strengthen.ts';

/** The slot of an equipped skill. */
const slot = (name: string): ViewNode =>
  sprite(name, 'ui:growth/slot-round', { width: 104, height: 104 }, [
    sprite('icon', null, { width: 82, height: 82 }),
  ]);

/**
 * A row as wide as the list inside `lowerSection`. The tag `pos` sits on the upper left corner of
 * the icon and starts hidden, with "1" as a placeholder for the slot's number.
 */
const skill = (): ViewNode =>
  panel('skill', 'common:panel/well', { width: 670, height: 112 }, [
    sprite('iconBg', 'ui:growth/slot-round', { width: 92, height: 92, x: -276 }, [
      sprite('icon', null, { width: 74, height: 74 }),
    ]),
    panel('pos', 'common:tag', { width: 40, height: 32, x: -306, y: 36, active: false }, [
      label('text', '1', { look: 'count', width: 34, height: 28 }),
    ]),
    label('desc', '', { width: 370, height: 92, x: -26, horizontalAlign: 'left' }),
    button('btnEquip', '装备', { color: 'green', width: 132, height: 72, x: 252 }),
  ]);

/** The equipped skills of the player's skins, up to three. */
export const skinSkills = (subject: Subject): ViewNode =>
  workshop(subject, {
    up: [],
    mid: [
      row('slots', { gap: 36, hold: { top: STAGE + 90, centerX: 0 }, width: 480, height: 110 }, [
        slot('btnAdd1'),
        slot('btnAdd2'),
        slot('btnAdd3'),
      ]),
    ],
    down: [
      lowerSection('外观技能', skill()),
      label('NoData', '解锁外观，获得技能', {
        look: 'soft',
        hold: { top: LOWER + 150, centerX: 0 },
        active: false,
      }),
    ],
  });
