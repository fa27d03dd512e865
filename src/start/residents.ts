/*
 * Fills `APP` with the services, controllers and helpers that the rest of the game reaches through
 * it. They are created in order of need: the services first, then the registry of controllers, the
 * GUI, the helpers and the residents. Slow work is only prepared here: `LoadFeatures` starts
 * loading at its first call, and its callers share one result.
 */
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP, type Helpers } from '../core/app.ts';
import { Helper_Audio } from '../core/audio/helper-audio.ts';
import { I18nManager } from '../core/language/i18n-manager.ts';
import { MoreLanguageManager } from '../core/language/more-language-manager.ts';
import { UITXT } from '../core/language/uitxt.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { PlayerPrefsManager } from '../core/storage/player-prefs-manager.ts';
import { TimeManager } from '../core/time/time-manager.ts';
import { TimeScaleManager } from '../core/time/time-scale-manager.ts';
import { Helper_WordBlock } from '../core/words/helper-word-block.ts';
import { Helper_Bag } from '../data/account/helper-bag.ts';
import { Helper_Condition } from '../data/functions/helper-condition.ts';
import { Helper_Gem } from '../data/gems/helper-gem.ts';
import { Helper_Character } from '../data/growth/helper-character.ts';
import { Helper_Shop } from '../data/shop/helper-shop.ts';
import type { Node } from '../engine/node/node.ts';
import { Helper_BIReport } from '../net/report/helper-bi-report.ts';
import { Helper_RedPoint } from '../red-points/helper-red-point.ts';
import { HIMBIZ } from '../ui/controller/him-biz.ts';
import { Helper_HandlerMsg } from '../ui/helpers/helper-handler-msg.ts';
import { hideSmallLoading, showSmallLoading } from '../ui/loading/biz-small-loading.ts';
import { Helper_UI } from '../ui/toolbox/helper-ui.ts';
import { openerOfOtherGame } from './other-game.ts';

/** Resident controllers by their member in `APP`. The order matters: each may use the previous ones. */
const RESIDENTS = [
  ['DATA', 'BIZData'],
  ['REDOT', 'BIZRedot'],
  ['GUIDE', 'BIZGuider'],
  ['DEBUG', 'BIZTestGM'],
  ['Tips', 'BIZTips'],
  ['DIALOG', 'BIZDialog'],
  ['TouchEffect', 'BIZTouchLayer'],
] as const;

/** Creates all services and resident controllers in `APP`. */
export function createResidents(container: Node): void {
  APP.MainLayer = null;
  // Loads code, tables and common prefabs in parallel. Nothing runs yet, so it may refer to
  // `moreLanguageMgr`, which is created further down. The tables' language is set up after the
  // tables have loaded.
  APP.LoadFeatures = shareResult(() =>
    Promise.all([
      import('./features.ts'),
      ResTablesConfig.Ins.load().then(() => APP.moreLanguageMgr.initTableLanger()),
      resourceManager.resPrefabCommon.load(),
    ]),
  );
  // Null unless the address asks for the card game. Outside a page there may be no `location`,
  // which counts as an empty query.
  APP.OpenOtherGame = openerOfOtherGame(globalThis.location?.search ?? '');
  APP.ShowSmallLoading = showSmallLoading;
  APP.HideSmallLoading = hideSmallLoading;
  APP.moreLanguageMgr = new MoreLanguageManager();
  APP.I18nManager = new I18nManager();
  APP.UITXT = new UITXT();
  APP.TimeScaleManager = new TimeScaleManager();

  // Must exist before the first `createResident`, which gets its controllers from here.
  APP.BIZ = new HIMBIZ();
  // Not in `RESIDENTS`, because it takes the container as an argument and has to precede the
  // helpers.
  createResident('GUI', 'BIZGUIManager', container);
  APP.PlayerPrefsManager = new PlayerPrefsManager();
  APP.TIME = new TimeManager();
  APP.Helper = helpers();
  // Runs after the helpers are in place, so that a controller may use them while it is created.
  for (const [member, name] of RESIDENTS) createResident(member, name);
  // Comes last, when the controllers in `RESIDENTS` can be reached through `APP`.
  APP.Helper.RedPointHelper.Init();
}

/** Runs `work` once and shares its result. After a failure, the next call tries again. */
function shareResult<T>(work: () => Promise<T>): () => Promise<T> {
  let coming: Promise<T> | null = null;
  return () => {
    // Calls that arrive during the work get the same promise, and so the same failure. It is
    // forgotten before the error goes on, so a caller that tries again after the failure starts
    // the work anew.
    coming ??= work().catch((error) => {
      coming = null;
      throw error;
    });
    return coming;
  };
}

function createResident(
  member: 'GUI' | (typeof RESIDENTS)[number][0],
  name: string,
  ...args: unknown[]
): void {
  // For example, 'DATA' and 'BIZData' set `APP.DATA` to the controller that `APP.BIZ` returns for
  // 'BIZData'. The assignment isn't checked against the member's type, so a wrong pair in
  // `RESIDENTS` would show only when the game runs.
  Object.assign(APP, { [member]: APP.BIZ.Achieve(name, ...args) });
}

/** Creates the helpers. Each class declares its own member of `Helpers`. */
function helpers(): Helpers {
  // `UIHelper` is the imported object itself, while the others are new instances. Because of the
  // cast below, the compiler doesn't report a helper that is missing here.
  return {
    AudioHelper: new Helper_Audio(),
    BagHelper: new Helper_Bag(),
    BIHelper: new Helper_BIReport(),
    CharacterHelper: new Helper_Character(),
    ConditionHelper: new Helper_Condition(),
    GemHelper: new Helper_Gem(),
    MsgHandler: new Helper_HandlerMsg(),
    RedPointHelper: new Helper_RedPoint(),
    ShopHelper: new Helper_Shop(),
    UIHelper: Helper_UI,
    WordBlockHelper: new Helper_WordBlock(),
  } as Helpers;
}
