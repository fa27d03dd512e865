import type { Node } from '../engine/node/node.ts';
import type { I18nManager } from './language/i18n-manager.ts';
import type { MoreLanguageManager } from './language/more-language-manager.ts';
import type { UITXT } from './language/uitxt.ts';
import type { OpenedWith, ScreenName, ScreenOf } from './screens.ts';
import type { PlayerPrefsManager } from './storage/player-prefs-manager.ts';
import type { TimeManager } from './time/time-manager.ts';
import type { TimeScaleManager } from './time/time-scale-manager.ts';

/**
 * The services and resident controllers of the client. `src/start/residents.ts` creates them.
 *
 * This file imports types only, because every folder imports it. The interfaces below declare what the core itself
 * calls; the folder that owns a service adds the complete type:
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
  /** The main layer with the bottom bar; null until the player has signed in. */
  MainLayer: MainLayer | null;

  /** Opens the card game after the sign-in; null unless the page's address asks for it (`?game=cards`). */
  OpenOtherGame: ((isNew: boolean) => void) | null;

  TIME: TimeManager;
  TimeScaleManager: TimeScaleManager;
  PlayerPrefsManager: PlayerPrefsManager;
  moreLanguageMgr: MoreLanguageManager;
  /** Texts of the card game. */
  I18nManager: I18nManager;
  UITXT: UITXT;

  /** Height of the notch at the top of the screen, in design units. */
  notchHeight: number;
  /** Loads the code, tables and common views of all screens behind the sign-in. */
  LoadFeatures(): Promise<unknown>;
  /** Shows a spinner if the request takes longer than two seconds. */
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
  /** For screens that need the space of the bottom bar. */
  SetBottomVisible(isShown: boolean): void;
  /** For screens that cover the whole background. */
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
  Search(name: string, path?: string | null): Node | null;
}

/** The player's data, one member per slot of `src/data/root/biz-data.ts`. */
export interface PlayerData {
  /** The card game's camps. `ct` is when the player's camp was founded, in seconds since 1970. */
  Campsite?: { GetSelfCampsite(): { id: number; ct: number } | null };
}

/** Helpers by topic. Each declares its own member. */
export interface Helpers {
  UIHelper: UIHelper;
  RedPointHelper: RedPointHelper;
}

export interface UIHelper {
  GetItemName(id: number): string;
}

export interface Tips {
  /** `rich`: 1 parses the text's tags. */
  Show_AutoClose(text: string, seconds?: number, onClose?: (() => void) | null, rich?: number): void;
}

export interface Dialogs {
  /** `buttons`: 0 for confirm and cancel, 1 for confirm only. */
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
  /** Resets the guide for another player. */
  Clear(): void;
  /** Whether a step of the tutorial is running. */
  IsGuiding: boolean;
  /** The battle's tutorial is on its first step, but the battle still loads: the step shows afterwards. */
  awaitBattleLoad: boolean;
  /** Starts an entry even if the player has already seen it. */
  GuideDebug(entry: number): void;
  ClearGuide(): void;
  /** Also clears the progress that the server has reported. */
  ClearGuideRecord(): void;
  /** Stores for this player that something was done; `key` is one of `GuidePrefs`. */
  SetGuidePlayerPrefs(key: string, value: number): void;
}

export interface RedPoints {
  SetTips(id: number, value: number, ...args: unknown[]): void;
  /** Updates the red points on the screen after `SetTips`. */
  Execute(): void;
}

export interface RedPointHelper {
  /** Whether any activity in a group has something to do. */
  ckActRedBigType(bigType: number): boolean;
}

export interface DebugPanel {
  Show(): void;
}

export interface TouchLayer {
  enableSlideDetect: boolean;
}
