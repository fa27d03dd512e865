import type { Plain, S2C_JewellOn, S2C_Login } from '../../codec/index.ts';
import type { EventType } from './event-type.ts';

/**
 * The values that listeners of each event receive. Events that are missing here have none. A feature adds its own:
 *
 *     declare module '../../core/events/event-values.ts' {
 *       interface EventValues {
 *         OnArenaMatchListRefresh: [teams: ArenaTeamInfo[]];
 *       }
 *     }
 */
export interface EventValues {
  LOGIN_SCUESS: [reply?: S2C_Login];
  OnBeforeAccount: [reply?: S2C_Login];
  /** The controller's name. */
  OnBIZActive: [name: string];
  OnBIZPassive: [name: string];
  /** 1 or -1. */
  OnUserSlideScreen: [direction: number];
  /** A place at which a lesson of the guide may start. */
  OnTriggerGuide: [entry: number];
  OnEnterBattle: [stageId: number];

  /** The new costume and weapon, undefined if unchanged. */
  OnCharacterSkinChange: [costume?: number, weapon?: number];
  OnGemInlayDataChange: [place: Plain<S2C_JewellOn>, isOn: boolean];
  /** The item to select from now on, if any. */
  Bag_Click_Item_Reset: [id?: number];
  /** The products that were paid for. */
  OnRechargeTicketSuccess: [products: readonly number[]];
  /** `Refush_Activity_Info`: the types of activities that have opened or closed. */
  Refush_User_Vip: [types?: readonly number[]];
  CHAT_REFUSHINFO: [channels?: readonly number[]];
  /** `CheckChatRed` */
  OnRecieveChatInfo: [channel?: number];

  /** 1 if the server has refused the answer to an application. */
  DEALGANGAPPLYLIST: [isRefused?: number];

  // What a screen has selected, for its red points
  OnSwitchCard: [place: number];
  OnSelectLineUp: [place: number];
  OnPetSelected: [pet?: unknown];
}

type EventName = (typeof EventType)[keyof typeof EventType];

/** The values of an event. Names that the code computes may have any. */
export type ValuesOf<Name extends string> = Name extends keyof EventValues
  ? EventValues[Name]
  : Name extends EventName
    ? []
    : // biome-ignore lint/suspicious/noExplicitAny: only the listener knows them
      any[];
