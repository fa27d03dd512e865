/*
 * Lays out the lower edge of the battle screen as three nodes held to its bottom: the energy's
 * glass between four bullet buttons in the middle, the hero on the left and the arcane skill on
 * the right. The tree is built once, when the module loads, and names such as `plusBtn2`,
 * `btn2Effect` and `powerMask` are the handles by which its nodes can be found. The glow effects
 * start inactive, and the texts hold starting values.
 */
import { moving } from '../common/celebration.ts';
import { component, iconButton, label, node, panel, sprite, type ViewNode } from '../kit/index.ts';

/**
 * Smaller than the ring of 96 behind it, which thus stands out by 6 on each side, while the glow
 * of 108 reaches 12 beyond the button.
 */
const BUTTON = 84;

/** The button of a super bullet. It glows when there is enough energy. */
const superBullet = (number: number, x: number): ViewNode[] => [
  panel(`BtnRing${number}`, 'ui:battle/slot', { width: 96, height: 96, x }),
  iconButton(`plusBtn${number}`, null, { width: BUTTON, height: BUTTON, x }, [
    sprite(`btn${number}Effect`, 'ui:battle/ready', {
      width: 108,
      height: 108,
      active: false,
      with: [moving('breathe')],
    }),
  ]),
];

/** A liquid that rises in the energy's glass. The battle changes the height of its mask. */
const filling = (name: string, picture: string): ViewNode =>
  node(name, { width: 72, height: 235, y: -117.5, anchorY: 0, with: [component('Mask')] }, [
    sprite('liquid', picture, { anchorY: 0 }),
  ]);

/**
 * Scale of the glass, set on the parent so that the flasks and both masks shrink together. A mask
 * of 235 becomes about 127 high, which fits the widget's 140. The masks are anchored at their
 * lower edge, so a change of height moves just the surface of the liquid. The labels are outside
 * this node and keep their size.
 */
const GLASS = 0.54;

/** The character with the energy, the super bullets that cost energy, and the arcane skill. */
export const weapons: ViewNode[] = [
  node('power', { width: 750, height: 140, hold: { centerX: 0, bottom: 0 } }, [
    node('plusWidget', { width: 500, height: 110, y: -4 }, [
      ...superBullet(2, -205),
      ...superBullet(3, -100),
      ...superBullet(4, 100),
      ...superBullet(5, 205),
    ]),
    node('powerWidget', { width: 84, height: 140, y: -3 }, [
      node('glass', { scaleX: GLASS * 1.1, scaleY: GLASS }, [
        sprite('poweBack', 'ui:battle/flask'),
        filling('powerMask', 'ui:battle/energy'),
        sprite('releasePowerBack', 'ui:battle/flask'),
        filling('releasePowerMask', 'ui:battle/rage'),
      ]),
      label('powerLabel', '50%', { look: 'count', isNumber: true, width: 84, height: 30, y: -48 }),
      label('releasePowerLabel', '100%', { look: 'count', isNumber: true, width: 84, height: 30, y: 40 }),
    ]),
  ]),
  node('hero', { width: 100, height: 110, hold: { centerX: -320, bottom: 16 } }, [
    panel('heroBack', 'ui:battle/slot', { width: 96, height: 96 }),
    iconButton('roleSkillLevIcon', 'resources:Textures/HeadIcon/905010', { width: 84, height: 84 }),
    label('roleSkillLev', '3', { look: 'button', x: 34, y: -34 }),
  ]),
  node('arcane', { width: 100, height: 110, hold: { centerX: 320, bottom: 16 } }, [
    panel('handSkillLevBack', 'ui:battle/slot', { width: 96, height: 96 }),
    iconButton('handSkillLevIcon', null, { width: 84, height: 84 }, [
      panel('curEnergyBack', 'common:panel/tip', { width: 96, height: 32, y: -40 }),
    ]),
    label('needEnergy', '需求：150', { look: 'count', width: 90, height: 28, y: 56 }),
    label('curEnergy', '0/150', {
      look: 'count',
      outlineColor: 0xfff1d6,
      isNumber: true,
      width: 100,
      height: 28,
      y: -40,
    }),
  ]),
];
