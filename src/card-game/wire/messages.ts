import { MsgIds, type NamesIn, namesIn, replyName } from './msg-ids.ts';
import type { PACKAGES } from './packages.ts';
import { type Requests, requests } from './requests/index.ts';
import type { Shaped } from './requests/shapes.ts';

/**
 * Messages that the server sends without being asked, and that `MsgIds` doesn't number. New ones belong here, new
 * requests in `requests`. An entry without a prefix is a pair of names, `C2S_…` and `S2C_…`.
 */
const PUSHES = {
  cs: `
    DailyGiftBuyInfo GetActiveMarkInfo GetActivityShopInfo GetCloneActivityInfo GetPetActivityInfo
    GetRed2ActivityInfo GetRedActivityInfo NotifySevenDayInfo S2C_DailyGiftConfig S2C_Periods
    WeekMonthGiftGetInfo
  `,
  gmact: `
    S2C_RainbowSaleActConfig S2C_ActivityLoginActConfig S2C_GirlPackageActConfig S2C_DrawActivityActConfig
    S2C_GuardTheFortActConfig S2C_EventBoards S2C_EventMachines
  `,
  mainchapter: 'S2C_DungeonInvade',
  refuge: 'S2C_HotSpring S2C_InvasionBoss',
} as const;

/** Number of replies that the server keeps for repeated requests (`answerNamed`). */
export const REMEMBERED_REPLIES = 24;
/**
 * Number of requests of one tap that may wait at the same time. The server must also remember what the player has bought
 * before them, and what screens have loaded since: otherwise it would carry out a repeated request a second time.
 */
export const REQUESTS_AT_ONCE = 8;

type Numbered = {
  [P in keyof typeof PACKAGES]: NamesIn<P, (typeof PACKAGES)[P][keyof (typeof PACKAGES)[P]] & string>;
}[keyof typeof PACKAGES];
type NewRequest = Exclude<NamedRequest, Numbered>;
/** For example "cultivate.C2S_DrawCard". */
export type NamedMessage =
  | Numbered
  | NewRequest
  | ReplyName<NewRequest>
  | { [P in keyof typeof PUSHES]: NamesIn<P, (typeof PUSHES)[P]> }[keyof typeof PUSHES];
type ReplyName<Request> = Request extends `${infer P}.C2S_${infer T}` ? `${P}.S2C_${T}` : never;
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
 * A request that is sent again has the same `serial`, so that the server repeats its first reply. `ground/ask-with-retry.ts`
 * decides when it is sent again.
 */
interface Repeated {
  serial?: number;
}

/** Above all numbers of the live game, and below 100,000,000, which frames use as a mark. */
const FIRST = 50_000_000;
const FIRST_UNNUMBERED = 49_000_001;

/** New messages are numbered in the order of their declaration, so client and server must be of the same version. */
const unnumbered = [
  ...Object.keys(requests)
    .filter((name) => !MsgIds.nameDic[name])
    .flatMap((name) => [name, replyName(name)]),
  ...Object.entries(PUSHES).flatMap(([name, topics]) => namesIn(name, topics)),
];

/** The number of each message on the link. */
export const wireIds: ReadonlyMap<string, number> = new Map([
  ...Object.entries(MsgIds.nameDic).map(([name, id]) => [name, FIRST + id!] as const),
  ...unnumbered.map((name, i) => [name, FIRST_UNNUMBERED + i] as const),
]);

/** null for a request without a reply. */
export function replyId(request: string): number | null {
  return wireIds.get(replyName(request)) ?? null;
}

export const encode = (body: object): Uint8Array<ArrayBuffer> =>
  new TextEncoder().encode(JSON.stringify(body));

export const decode = (bytes: Uint8Array): object =>
  bytes.length > 0 ? JSON.parse(new TextDecoder().decode(bytes)) : {};
