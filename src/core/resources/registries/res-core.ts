/*
 * Holds the loaders for the core's views as function fields, with `load` for the main view and the
 * others for its panels.
 */
import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

/** Views of the core's screens. */
export class ResCore extends ResLoadBase {
  readonly load = this.bulk(Bundle_Name.UI, 'core/UICore');

  readonly loadCoreSkillUp = this.one('core/UICoreUp');
  readonly loadSkillDesc = this.one('core/UIskillDescPanel');
  readonly loadCoreSkinUp = this.one('core/UICoreStarUp');
  /**
   * One call covers three views from the same folder.
   */
  readonly loadCoreSkin = this.group('core/', 'UICoreSkin', 'UICoreSkinShow', 'UICoreSkillEquip');
}
