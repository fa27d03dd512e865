import { MsgIds, type NamesIn, namesIn, replyName } from './msg-ids.ts';
import type { PACKAGES } from './packages.ts';
import type { Requests } from './requests/index.ts';
import type { Shaped } from './requests/shapes.ts';

/**
 * Messages without an original number, such as new ones. An entry without a prefix is a request with its reply. The
 * order determines the numbers, so client and server need the same list.
 */
const UNNUMBERED = {
  cs: `
    ActivityTaskGetAward AddExclusiveLimitExp ArenaGetRankReplay BreachExclusiveLimitLevel
    BuyActivityShopItem ChangeDrawCardItem CloneActivityDrawCard CloneCollect CloneConcelKnight
    CloneKnight DailyGiftBuyInfo DailyGiftBuyItem DailyGiftDraw ExchangeCloneItem GetActiveMarkAward
    GetActiveMarkInfo GetActiveMarkRechargeAward GetActivityShopInfo GetAllCountReward GetAuctionList
    GetCloneActivityInfo GetPetActivityInfo GetRed2ActivityInfo GetRedActivityInfo GetSevenDayAward
    GuideAuctions InfectionInvasionBattle InfectionInvasionGetAward InfectionInvasionRank
    InfectionInvasionRankAward InfectionInvasionRankCountAward InfectionInvasionShare NewGirlChallengePve
    NewGirlPVEGetTaskAward NewGirlPVEGetTaskInfo NewGirlPVEInfo NewGirlPVEShopBuyItems NotifySevenDayInfo
    PetActivityDrawCard Red2ActivityBuyItems Red2ActivityDrawCard Red2ActivityResetJackpot
    Red2ActivityTaskGetAward RedActivityDrawCard WeekMonthBuy WeekMonthGiftGetInfo S2C_DailyGiftConfig
    GetVipGift AuctionBuy
  `,
  cultivate: 'HonorPutItems HonorLevelUp KnightRareUp',
  gmact: `
    S2C_RainbowSaleActConfig S2C_ActivityLoginActConfig S2C_GirlPackageActConfig S2C_DrawActivityActConfig
    S2C_GuardTheFortActConfig S2C_EventBoards S2C_EventMachines
  `,
  mainchapter: 'S2C_DungeonInvade DungeonInvadeBattle',
  refuge: `
    TowerSweep TowerMoreTimes TowerBuyPass S2C_HotSpring HotSpringHeat WorkShopMake InvasionInfo
    S2C_InvasionBoss
  `,
} as const;

type Numbered = typeof PACKAGES;
/** For example "cultivate.C2S_DrawCard". */
export type NamedMessage =
  | { [P in keyof Numbered]: NamesIn<P, Numbered[P][keyof Numbered[P]] & string> }[keyof Numbered]
  | { [P in keyof typeof UNNUMBERED]: NamesIn<P, (typeof UNNUMBERED)[P]> }[keyof typeof UNNUMBERED];
/** Names of the client's requests. */
export type NamedRequest = keyof Requests;
export type ReplyTo<Name extends string> = Name extends `${infer P}.C2S_${infer T}`
  ? Extract<NamedMessage, `${P}.S2C_${T}`>
  : never;

/**
 * The fields of the server's messages. Each file declares its own; the fields of requests are in `requests`.
 *
 *     declare module '../wire/messages.ts' {
 *       interface Bodies {
 *         'cultivate.S2C_DrawCard': { getItem: Award[] };
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: other files add the fields
export interface Bodies {}

// biome-ignore lint/suspicious/noExplicitAny: the fields of these messages are declared nowhere
type AnyFields = Record<string, any>;
export type BodyOf<Name> = Name extends keyof Requests
  ? Shaped<Requests[Name]> & Repeated
  : Name extends keyof Bodies
    ? Bodies[Name]
    : AnyFields;

/**
 * A request that is sent again has the same `serial`, so that the server repeats its first reply. `ground/ask-once.ts`
 * decides when it is sent again.
 */
interface Repeated {
  serial?: number;
}

/** Above all numbers of the live game, and below 100,000,000, which frames use as a mark. */
const FIRST = 50_000_000;
const FIRST_UNNUMBERED = 49_000_001;

/** The number of each message on the link. */
export const wireIds: ReadonlyMap<string, number> = new Map([
  ...Object.entries(MsgIds.nameDic).map(([name, id]) => [name, FIRST + id!] as const),
  ...Object.entries(UNNUMBERED)
    .flatMap(([name, topics]) => namesIn(name, topics))
    .map((name, i) => [name, FIRST_UNNUMBERED + i] as const),
]);

/** null for a request without a reply. */
export function replyId(request: string): number | null {
  return wireIds.get(replyName(request)) ?? null;
}

export const encode = (body: object): Uint8Array<ArrayBuffer> =>
  new TextEncoder().encode(JSON.stringify(body));

export const decode = (bytes: Uint8Array): object =>
  bytes.length > 0 ? JSON.parse(new TextDecoder().decode(bytes)) : {};
