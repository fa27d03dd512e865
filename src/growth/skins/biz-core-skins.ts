/*
 * Connects the core's skins to the shared gallery, star-up dialog and skill page. One wardrobe
 * carries the requests and the access to the data, and both the gallery and the dialog work on it,
 * so a star gained in the dialog shows in the gallery. The hub holds the gallery and the skill
 * page as tabs and passes its caller's callback on to them.
 */
import {
  C2S_CoreSkinAct,
  C2S_CoreSkinStarUp,
  C2S_UnWearCoreSkin,
  C2S_WearCoreSkin,
} from '../../codec/index.ts';
import {
  APP,
  askOnce,
  GetPartnerOrCoreSpine,
  registerController,
  resourceManager,
  withTabs,
} from '../../ui/index.ts';
import { type Gallery, withGallery } from './gallery.ts';
import { SkillTip } from './skill-tip.ts';
import { type StarUp, withStarUp } from './star-up.ts';
import type { Wardrobe } from './wardrobe.ts';

const load = () => resourceManager.resCore.loadCoreSkin();

const wardrobe: Wardrobe = {
  table: 'TableCoreSkin',
  skins: () => APP.DATA.Core,
  draw: (place, skinId) => GetPartnerOrCoreSpine(skinId, place),
  unlock: (skinId, done) => askOnce(C2S_CoreSkinAct, { skinId }, done),
  wear: (skinId, done) =>
    askOnce(C2S_WearCoreSkin, { skinId }, (reply) => {
      // The data must change before `done`: that callback refreshes the gallery and the screen
      // behind, which would otherwise still show the former skin.
      APP.DATA.Core.UpdateCoreSkin(reply);
      done();
    }),
  takeOff: (done) =>
    askOnce(C2S_UnWearCoreSkin, {}, () => {
      // No reply is passed here, in contrast to `wear`: nothing is worn afterwards. The order
      // matters for the same reason.
      APP.DATA.Core.UpdateCoreSkin();
      done();
    }),
  addStar: (skinId, done) => askOnce(C2S_CoreSkinStarUp, { skinId }, ({ star }) => done(star)),
};

/**
 * Hub of the core's skins: what it wears, and which skin skills are equipped. What a star costs:
 * `content/tables/growth/skins.ts`. Activated ones strengthen the player even if he doesn't wear them.
 */
class BIZCoreSkin extends withTabs({
  name: 'UICoreSkin',
  load,
  tabs: ['BIZCoreSkinShow', 'BIZCoreSkillEquip'],
}) {
  private onChange: (() => void) | undefined;

  /** `onChange` runs after another skin was put on, for the screen behind. */
  override OnOpen(index?: number, onChange?: () => void): void {
    // Stored before the base class opens, so that `argumentsOf` already finds it if a tab is
    // opened during that call.
    this.onChange = onChange;
    super.OnOpen(index);
  }

  /**
   * The gallery takes this callback as the first argument of its `OnOpen`; the skill page's
   * `OnOpen` takes none and ignores it.
   */
  protected override argumentsOf(): unknown[] {
    return [this.onChange];
  }
}

registerController('BIZCoreSkin', BIZCoreSkin);

registerController(
  'BIZCoreSkinShow',
  withGallery({
    name: 'UICoreSkinShow',
    load,
    wardrobe,
    nameLabel: 'cName',
    figure: 'spine',
    bonus: SkillTip,
    starUp: 'BIZCoreStarUp',
  }),
);

registerController(
  'BIZCoreStarUp',
  withStarUp({
    name: 'UICoreStarUp',
    load: () => resourceManager.resCore.loadCoreSkinUp(),
    wardrobe,
    caption: 10091,
  }),
);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCoreSkin: BIZCoreSkin;
    BIZCoreSkinShow: Gallery;
    BIZCoreStarUp: StarUp;
  }
}
