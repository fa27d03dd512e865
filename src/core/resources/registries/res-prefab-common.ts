/*
 * Gives access to views shared by many screens, in two ways: `load` fetches a fixed set from the
 * COMMON bundle in one go, and the other loaders fetch a single view when it is first asked for.
 * Loaders made by `one` without a bundle argument read from the UI bundle. The prefabs end up in
 * the dictionary of `ResLoadBase`, from which nodes are created by name.
 */
import type { Node } from '../../../engine/node/node.ts';
import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

/** Views that every screen may need: loading screens, item cells, dialogs, toasts, pop-ups, the guide. */
export class ResPrefabCommon extends ResLoadBase {
  readonly load = this.bulk(
    Bundle_Name.COMMON,
    'UILoading',
    'UISmallLoading',
    'UILostLink',
    'ItemUnit',
    'UIMask',
    'UIGetItemNew',
    'UIRaceLamp',
    'UIBackground',
    'UIGuideClick',
    'UIGuideMask',
    'UIGuideDialogue',
  );

  /**
   * Can run before `load`, as `initPrefabs` does at start-up. A later `load` fetches this view
   * again with its list and replaces the stored prefab.
   */
  readonly loadUISmallLoading = this.one('UISmallLoading', Bundle_Name.COMMON);
  readonly loadUILostLink = this.one('UILostLink', Bundle_Name.COMMON);
  readonly loadUITips = this.one('common/UITips');
  readonly loadUIDialog = this.one('common/UIDialog');
  readonly loadUIDialogBig = this.one('common/UIDialogBig');
  readonly loadUILevelUp = this.one('common/UILevelUp');
  readonly loadUITriumph = this.one('common/UITriumph');

  readonly loadUITestGM = this.one('common/UITestGM');
  readonly loadUICapChange = this.one('common/UICapChange');
  readonly loadUIFunctionDesc = this.one('common/UIFunctionDesc');
  readonly loadUIGameplayStore = this.one('common/UIGameplayStore');
  readonly loadUIGuider = this.one('common/UIGuider');
  readonly loadUIHowToPlay = this.one('prefabs/UIHowToPlay');

  /** Creates an item cell. */
  getUINodePieceItem(): Node | null {
    // Needs a finished `load`, which stores `ItemUnit`. Before that, `getNode` logs an error and
    // returns null.
    return ResLoadBase.getNode('ItemUnit');
  }

  // Not called in this client

  readonly loadAwardShow = this.viewAs('UIAwardShow', 'UIGetItemNew', Bundle_Name.COMMON);
  readonly loadUIAssets = this.one('home/UIAssets');
  readonly loadUIDialogItemDetail = this.viewAs('UIDialogItemDetail', 'wear/UIWearSheet');
  readonly loadUICardHandbook = this.viewAs('UICardHandbook', 'cards/UICardHandbook');
}
