/*
 * Builds the node trees that show a partner: a plate with the quality, a large figure on a
 * pedestal, a small portrait and a card for lists. Each call returns a new tree, with names empty
 * and partner pictures unset until they are filled. The plate is a part of both the figure and the
 * portrait, so a change to it shows in both.
 */
import {
  label,
  node,
  type Place,
  panel,
  press,
  progressBar,
  ribbon,
  sprite,
  type ViewNode,
} from '../kit/index.ts';

/** The name of a quality, filled by `QualityPlate`. */
export const qualityPlate = (place: Place = {}): ViewNode =>
  panel('quality', 'resources:Quality/pic_pzmz_1', { width: 136, height: 40, ...place }, [
    label('text', '', { look: 'count', width: 120, height: 32 }),
  ]);

const WIDE = 340;
/**
 * Held 56 above the bottom, the figure spans 56 to 326 and so stands on the pedestal, which is 107
 * high. The quality plate starts at 450 - 66 - 40 = 344, above the figure.
 */
const FIGURE = { width: 300, height: 270 };

/** A partner on a pedestal, with name and quality, filled by `PartnerFigure`. */
export const partnerFigure = (name: string, place: Place = {}): ViewNode =>
  node(name, { width: WIDE, height: 450, ...place }, [
    sprite('stage', 'ui:growth/stage', { width: 300, height: 107, hold: { bottom: 0, centerX: 0 } }),
    sprite('btnAdd', 'ui:growth/add', { width: 88, height: 88, hold: { bottom: 110, centerX: 0 } }),
    node('partner', { ...FIGURE, hold: { bottom: 56, centerX: 0 } }),
    ribbon('nameBg', '', { textName: 'pName', width: WIDE - 20, hold: { top: 0, centerX: 0 } }),
    qualityPlate({ hold: { top: 66, centerX: 0 } }),
  ]);

/** A small picture of a partner, filled by `PartnerPortrait`. */
export const partnerPortrait = (name: string): ViewNode => {
  // Shared by the quality background and the icon, so they keep one centre. The icon overrides
  // only the size: 90 in 112 leaves a rim of 11.
  const frame = { width: 112, height: 112, y: 34 };
  // The plate spans -48 to -8 and so overlaps the lower edge of the picture, which is at -22. It
  // must come after the picture to lie over it.
  return node(name, { width: 230, height: 180 }, [
    sprite('qualityBg', null, frame),
    sprite('icon', null, { ...frame, width: 90, height: 90 }),
    qualityPlate({ y: -28 }),
    label('pName', '', { width: 220, height: 36, y: -70 }),
  ]);
};

/** A partner in the list, filled by `PartnerCard`. */
export const partnerCard = (): ViewNode => {
  const card = { width: 212, height: 204 };
  const frame = { width: 124, height: 124, y: 22 };
  // The level and the unlock progress use the same spot at the foot of the card and differ only in
  // width.
  const foot = { height: 38, y: -68 };
  // Two nodes are called `icon`: the partner's picture right below the card and the one inside
  // `unlockProgress`, so a lookup needs the path. `block` has the frame's size and follows the
  // picture to cover it. The selection and the red dot start inactive.
  return node('card', { ...card, with: [press] }, [
    panel('back', 'common:panel/well', { width: 204, height: 196 }),
    sprite('qualityBg', null, frame),
    sprite('icon', null, { ...frame, width: 98, height: 98 }),
    sprite('block', 'ui:growth/closed', frame),
    panel('levelBg', 'common:panel/count', { ...foot, width: 128 }, [
      label('level', '', { look: 'light', width: 112, height: 32 }),
    ]),
    node('unlockProgress', { ...foot, width: 184 }, [
      progressBar('ProgressBar', { width: 150, height: 30, x: 14, color: 'green' }, [
        label('num', '', { look: 'count', width: 130, height: 26, x: 4 }),
      ]),
      sprite('icon', null, { width: 50, height: 50, x: -68 }),
    ]),
    panel('select', 'common:panel/chosen', { ...card, active: false }),
    sprite('red', 'common:icon/dot', { x: 86, y: 82, active: false }),
  ]);
};
