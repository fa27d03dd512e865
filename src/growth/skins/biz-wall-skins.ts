// The wall's skins, and their stars. What a star costs: `content/tables/growth/skins.ts`.

import {
  C2S_UnWearWallSkin,
  C2S_WallSkinAct,
  C2S_WallSkinStarUp,
  C2S_WearWallSkin,
} from '../../codec/index.ts';
import { APP, askOnce, GetWallDisplay, registerController, resourceManager } from '../../ui/index.ts';
import { type Gallery, withGallery } from './gallery.ts';
import { SkillTip } from './skill-tip.ts';
import { type StarUp, withStarUp } from './star-up.ts';
import type { Wardrobe } from './wardrobe.ts';

/**
 * The gallery and the dialog share this object. Both read the same collection, so the gallery
 * shows a new star as soon as the dialog's callback refreshes it.
 */
const wardrobe: Wardrobe = {
  table: 'TableWallSkin',
  skins: () => APP.DATA.Wall,
  draw: GetWallDisplay,
  unlock: (skinId, done) => askOnce(C2S_WallSkinAct, { skinId }, done),
  wear: (skinId, done) => askOnce(C2S_WearWallSkin, { skinId }, done),
  takeOff: (done) => askOnce(C2S_UnWearWallSkin, {}, done),
  // The new star comes from the reply. `StarUp` writes it into the skin before it refreshes the
  // screens, so dropping the argument would leave that write out.
  addStar: (skinId, done) => askOnce(C2S_WallSkinStarUp, { skinId }, ({ star }) => done(star)),
};

registerController(
  'BIZWallSkin',
  withGallery({
    name: 'UIWallSkin',
    load: () => resourceManager.resBases.loadWall(),
    wardrobe,
    nameLabel: 'wallName',
    figure: 'wall',
    bonus: SkillTip,
    starUp: 'BIZWallStarUp',
  }),
);

// The gallery opens this dialog by its id, so the string here and the gallery's `starUp` must stay
// equal. Both also have to match the key in `Screens` below.
registerController(
  'BIZWallStarUp',
  withStarUp({
    name: 'UIWallStarUp',
    load: () => resourceManager.resBases.loadWallSkinUp(),
    wardrobe,
    caption: 10091,
    sorted: true,
  }),
);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWallSkin: Gallery;
    BIZWallStarUp: StarUp;
  }
}
