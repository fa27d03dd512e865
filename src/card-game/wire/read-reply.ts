import { type Bodies, decode } from './messages.ts';

/**
 * Fields that a reply must have, for those that screens keep as a record. A half-read record would break its screens
 * until the page is loaded again, so the client ignores a reply without them.
 */
const REQUIRED: { readonly [Name in keyof Bodies]?: readonly (keyof Bodies[Name])[] } = {
  'abysm.S2C_AbysmGetBoxData': ['monsters'],
  'abysm.S2C_AbysmGetData': ['player', 'stages'],
  'abysm.S2C_AbysmGetTask': ['hasdraw_score'],
  'camp.S2C_CampTaskGetAward': ['tasks'],
  'camp.S2C_CampTaskInfo': ['tasks'],
  'camp.S2C_GetRedBagInfo': ['bags'],
  'coopinvitation.S2C_GetCoopInvitationInfo': ['info'],
  'coopinvitation.S2C_GetCoopInvitationMapId': ['map_id', 'pass_maps'],
  'cs.S2C_AuctionBuy': ['auction_list'],
  'cs.S2C_GetAuctionList': ['auction_list'],
  'cs.S2C_GuideAuctions': ['guide_items'],
  'girltrial.S2C_GetGirlTrialMapId': ['act_maps'],
  'group_arena.S2C_GroupArenaChangeFresh': ['rank'],
  'group_arena.S2C_GroupArenaInfo': ['sel_ids'],
  'group_arena.S2C_GroupArenaRankFresh': ['rank'],
  'mainchapter.S2C_GetRaceTowerOnBattle': ['baseids'],
  'mainchapter.S2C_GetRaceTowerStageHistoryInfo': ['climbers'],
  'toptime.S2C_GetTopTimeMapId': ['map_id', 'pass_maps'],
  'toptime.S2C_TopTimeKnights': ['knights'],
};

/** Decodes a message from the server. Throws if it lacks a required field. */
export function readReply(name: string, bytes: Uint8Array): object {
  const body = decode(bytes);
  const missing = (REQUIRED[name as keyof Bodies] ?? []).filter((field) => !(field in body));
  if (missing.length) throw new Error(`malformed ${name}, without ${missing}`);
  return body;
}
