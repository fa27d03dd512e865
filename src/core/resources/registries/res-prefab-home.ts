/*
 * Loads the main screen's first views as one set after the sign-in, and the screens behind it one
 * at a time on demand. The loaded prefabs go into the dictionary that all registries share, so a
 * view fetched here can be created by code that knows just its name. A few loaders read from the
 * LOGIN, COMMON or card game bundles instead of UI.
 */
import type { Prefab } from '../../../engine/assets/asset.ts';
import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

/** Views of the main screen and the screens that it opens. */
export class ResPrefabHome extends ResLoadBase {
  readonly load = this.bulk(
    Bundle_Name.UI,
    'UIBottom',
    'home/UIHomeNewNew',
    'home/UIRoleHead',
    'home/UIAssets',
    'activity/ActNormalIcon',
  );

  /**
   * For new players, `loadMainBar` calls this before `load` has run. `load` doesn't check for
   * single names, so it fetches `UIBottom` again and replaces the stored prefab.
   */
  readonly loadUIBottom = this.one('UIBottom');
  readonly loadUIAtlasDebug = this.one('UIAtlasDebug');
  readonly loadUISettings = this.one('home/UISettings');
  readonly loadUISetting = this.one('home/UISetting');
  readonly loadUIRename = this.one('home/UIRename');
  readonly loadUIChangeHead = this.one('home/UIChangeHead');
  readonly loadChapterInfo = this.one('home/UIChapterInfo');
  readonly loadChapterAfk = this.one('home/UIChapterAfk');
  readonly loadChapterSelect = this.one('home/UIChapterSelect');
  readonly loadUIActLeiji = this.one('activity/UIActLeiji');
  readonly loadUIActLevelFund = this.one('activity/UIActLevelFund');
  readonly loadUIActZuoZhan = this.one('activity/UIActZuoZhan');
  readonly loadUIActMeiri = this.one('activity/UIActMeiri');
  readonly loadUIActWeekAndDay = this.one('activity/UIActWeekAndDay');
  readonly loadUIActZhuanPan = this.one('activity/UIActZhuanPan');
  readonly loadUIActSevenDay = this.one('activity/UIActSevenDay');
  readonly loadUIActQiRiDengLu = this.one('activity/UIActQiRiDengLu');
  readonly loadUIActLimitChallengPanel = this.one('activity/UIActLimitChallengPanel');
  /**
   * Stored as `UIActCom`: the key for `getNode` is the last part of the path, not the name of the
   * field.
   */
  readonly loadActivityMainLayer = this.one('activity/UIActCom');
  readonly loadUIActLimitChalleng = this.one('activity/UIActLimitChalleng');
  readonly loadActivityGiftLayer = this.one('activity/UIActGift');
  readonly loadUIFirstPay = this.one('activity/UIFirstPay');
  readonly loadUITonPower = this.one('activity/tehui/UITonPower');
  readonly loadUITonMainLayer = this.one('activity/tehui/TonMainLayer');
  readonly loadUIFanpai = this.one('activity/fanpai/UIActFanpai');
  readonly loadUIFanpaiPreview = this.one('activity/fanpai/UIActFanpaiAwardPreview');
  readonly loadUIFanpaiExchange = this.one('activity/fanpai/UIActFanpaiExchange');
  readonly loadUIChat = this.one('chat/UIChat');
  readonly loadTDStart = this.one('battle/TDStart');
  /**
   * Comes from the LOGIN bundle, so `releaseLoginBundle` drops it too, and the next call loads it
   * again.
   */
  readonly loadUIGameNotice = this.one('UIGameNotice', Bundle_Name.LOGIN);

  /**
   * If just one of the two views is stored, both are loaded again. Unlike the loaders made by
   * `one`, a group resolves without a prefab.
   */
  readonly loadUIMail = this.group('email/', 'UIEmail', 'UIEmailSingle');
  readonly loadUITask = this.group('task/', 'UITask');
  readonly loadUIFriend = this.one('friend/UIFriend');

  // Not called in this client

  readonly loadUIActivityExchange = this.viewAs('UIActivityExchange', 'panels/UICardPanel');
  readonly loadUICDK = this.viewAs('UICDK', 'shops/UICDK');
  readonly loadUIGetItemNew = this.one('UIGetItemNew', Bundle_Name.COMMON);
  /**
   * Reads the same path as `loadUIFriend` but keeps its own entry, so deleting one name leaves the
   * other in place.
   */
  readonly loadUIShield = this.viewAs('UIShield', 'friend/UIFriend', Bundle_Name.UI);
  readonly loadAtlasDebug = this.one('UIAtlasDebug');

  /**
   * The last part of `path` is the key. If `home/UIRename` is loaded, a path such as `x/UIRename`
   * returns that prefab without loading anything.
   */
  loadRedDot(path: string): Promise<Prefab> {
    return this.loadPath(path);
  }
}
