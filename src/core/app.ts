import type { Node } from '../engine/node/node.ts';
import type { I18nManager } from './language/i18n-manager.ts';
import type { MoreLanguageManager } from './language/more-language-manager.ts';
import type { UITXT } from './language/uitxt.ts';
import type { OpenedWith, ScreenName, ScreenOf } from './screens.ts';
import type { PlayerPrefsManager } from './storage/player-prefs-manager.ts';
import type { TimeManager } from './time/time-manager.ts';
import type { TimeScaleManager } from './time/time-scale-manager.ts';

/**
 * The resident services, reached by everybody from here and put in place once, by the start-up.
 *
 * The interfaces below hold what the core and its first callers need. The owner of a service makes its
 * type whole where the class is:
 *
 *     declare module '../core/app.ts' {
 *       interface Tips extends BIZTips {}
 *     }
 */
export interface App {
  BIZ: Controllers;
  GUI: Views;
  DATA: PlayerData;
  Helper: Helpers;
  Tips: Tips;
  DIALOG: Dialogs;
  GUIDE: Guide;
  REDOT: RedPoints;
  DEBUG: DebugPanel;
  TouchEffect: TouchLayer;
  /** Open while a player is signed in. */
  MainLayer: MainLayer | null;

  /** Where the page's address names another game: begins that one after the sign-in. */
  OpenOtherGame: ((isNew: boolean) => void) | null;

  TIME: TimeManager;
  TimeScaleManager: TimeScaleManager;
  PlayerPrefsManager: PlayerPrefsManager;
  moreLanguageMgr: MoreLanguageManager;
  /** The words of the card game. */
  I18nManager: I18nManager;
  UITXT: UITXT;

  /** Space that a notched screen takes at the top, in design units. */
  notchHeight: number;
  /** Brings in the code, the tables and the views that every screen behind the sign-in counts on. */
  LoadFeatures(): Promise<unknown>;
  /** The small spinner of a long request: it appears when the wait has lasted two seconds. */
  ShowSmallLoading(): void;
  HideSmallLoading(): void;
}

export const APP = {} as App;

export interface Controller {
  Name: string;
  IsActive: boolean;
  Passive(keep?: boolean): void;
  Close(): void;
}

export interface MainLayer {
  Passive(): void;
  /** For screens that need the place of the bottom bar. */
  SetBottomVisible(isShown: boolean): void;
  /** For screens that cover it. */
  SetBackgroundVisible(isShown: boolean): void;
}

export interface Controllers {
  Focus: Controller | null;
  Achieve<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null;
  Active<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null;
  Additive<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null;
  BranchClose(controller: Controller): void;
  FallBack(name?: string | null, skipActivation?: boolean): Promise<void>;
}

export interface Views {
  Get(name: string, layer: number): Node | null;
}

/** The player's records, each under the name of its slot (`src/data/root/biz-data.ts`). */
export interface PlayerData {
  /** The card game's camps; `ct` is when the player's own began, in seconds since 1970. */
  Campsite?: { GetSelfCampsite(): { id: number; ct: number } | null };
}

/** Each helper adds itself as a member named after its topic. */
export interface Helpers {
  UIHelper: UIHelper;
  RedPointHelper: RedPointHelper;
}

export interface UIHelper {
  GetItemName(id: number): string;
}

export interface Tips {
  /** `rich` 1 shows the text with its tags. */
  Show_AutoClose(text: string, seconds?: number, onClose?: (() => void) | null, rich?: number): void;
}

export interface Dialogs {
  /** `buttons`: 0 confirm and cancel, 1 confirm alone. */
  ShowMsg(
    buttons: number,
    message: string,
    onConfirm?: (() => void) | null,
    onCancel?: (() => void) | null,
    confirmText?: string | null,
    cancelText?: string | null,
    layer?: number | null,
    layout?: number,
  ): void;
}

export interface Guide {
  StartUp(onStarted?: () => void): void;
  /** Forgets the player. */
  Clear(): void;
  /** A step runs. */
  IsGuiding: boolean;
  /** An entry waits until the battle is there. */
  awaitBattleLoad: boolean;
  /** Begins an entry, whatever has been seen of it. */
  GuideDebug(entry: number): void;
  ClearGuide(): void;
  /** Also what the server has told of it. */
  ClearGuideRecord(): void;
  /** Notes for this player, under a key of `GuidePrefs`, that something was done. */
  SetGuidePlayerPrefs(key: string, value: number): void;
}

export interface RedPoints {
  SetTips(id: number, value: number, ...args: unknown[]): void;
  /** Shows what has been set. */
  Execute(): void;
}

export interface RedPointHelper {
  /** Whether something waits in a group of activities. */
  ckActRedBigType(bigType: number): boolean;
}

export interface DebugPanel {
  Show(): void;
}

export interface TouchLayer {
  enableSlideDetect: boolean;
}
