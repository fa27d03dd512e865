/*
 * Declares the wall's growth screens, from a three-tab hub to strengthening, skins, starring up
 * and skills. The `wall` subject is handed to the shared builders, so this module adds little
 * beyond captions and the two attributes that strengthening raises.
 */
import { STAGE } from '../common/rooms.ts';
import { hub, label, layout, node, views } from '../kit/index.ts';
import { skinSkills } from './skin-skills.ts';
import { skillGallery, starUp } from './skins.ts';
import {
  growButtons,
  growingAttribute,
  lowerSection,
  milestone,
  type Subject,
  workshop,
} from './strengthen.ts';

/**
 * The same object goes to `workshop`, `skillGallery` and `skinSkills`, so a changed room or figure
 * reaches these screens together.
 */
const wall: Subject = { room: 'yard', figure: 'wall', nameLabel: 'wallName' };

export const wallViews = views('ui', {
  'bases/wall/UIWall': hub([
    ['强化', 'ui:growth/tab/strengthen'],
    ['外观', 'ui:growth/tab/skin'],
    ['技能', 'ui:growth/tab/skill'],
  ]),
  'bases/wall/UIWallUp': workshop(wall, {
    up: [
      node('level', { width: 160, height: 44, hold: { top: 190, centerX: 0 } }, [
        label('text', '', { look: 'button', width: 160, height: 44 }),
      ]),
      layout('attrs', { width: 700, height: 56, spacingX: 20, hold: { top: STAGE + 62, centerX: 0 } }, [
        growingAttribute('attr1', '城墙血量'),
        growingAttribute('attr2', '城墙防御'),
      ]),
    ],
    mid: growButtons(),
    down: [lowerSection('建设效果', milestone())],
  }),
  'bases/wall/UIWallSkin': skillGallery(wall),
  'bases/wall/UIWallStarUp': starUp(),
  'bases/wall/UIWallSkillEquip': skinSkills(wall),
});
