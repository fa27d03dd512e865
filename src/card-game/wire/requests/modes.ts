/*
 * Describes the fields of the requests for three map-based modes and the magic cube, as plain data
 * without behaviour. Most map requests share two base shapes, so a change to either reaches all
 * three modes at once. `index.ts` spreads this table into `requests`, where a name that a later
 * table also uses would be replaced without an error.
 */
import { PAIR } from './shapes.ts';

/** Girl trials also send their activity's id. */
const MAP = { map_id: 'number', 'act_id?': 'number' } as const;
/**
 * The spread keeps the "?" key, so `Shaped` turns this into `map_id` and `unique_id` as required
 * numbers and `act_id` as an optional one.
 */
const PLACE = { ...MAP, unique_id: 'number' } as const;

/**
 * `as const` keeps each 'number' a literal and each list a one-entry tuple; widened to `string`,
 * they would fail the `Fields` check in `index.ts`. `cur_help_npc` has two forms below: key and
 * value pairs when challenging a level, bare numbers when setting the helpers.
 */
export const modes = {
  'coopinvitation.C2S_CoopInvitationBattle': PLACE,
  'coopinvitation.C2S_CoopInvitationEnd': PLACE,
  'coopinvitation.C2S_CoopInvitationGetAwards': PLACE,
  'coopinvitation.C2S_CoopInvitationInfo': MAP,
  'coopinvitation.C2S_CoopInvitationMachine': { ...MAP, unique_ids: ['number'] },
  'coopinvitation.C2S_CoopInvitationMove': PLACE,
  'coopinvitation.C2S_CoopInvitationPlot': PLACE,
  'coopinvitation.C2S_CoopInvitationReset': MAP,
  'coopinvitation.C2S_GetCoopInvitationBattlePassAward': { level: 'number', id: 'number', allget: 'flag' },
  'coopinvitation.C2S_GetCoopInvitationInfo': {},
  'coopinvitation.C2S_GetCoopInvitationMapId': {},
  'coopinvitation.C2S_GetCoopInvitationTaskAward': { cubeid: 'number' },
  'coopinvitation.C2S_SetCoopInvitationKnight': { knightid: 'number' },
  'girltrial.C2S_GetGirlTrialMapId': {},
  /** `knights_map` lists the cards by place. */
  'girltrial.C2S_GirlTrialBattle': { ...PLACE, knights_map: [PAIR] },
  'girltrial.C2S_GirlTrialEnd': PLACE,
  'girltrial.C2S_GirlTrialGetAwards': PLACE,
  'girltrial.C2S_GirlTrialInfo': MAP,
  'girltrial.C2S_GirlTrialMachine': { ...MAP, unique_ids: ['number'] },
  'girltrial.C2S_GirlTrialMove': PLACE,
  'girltrial.C2S_GirlTrialPlot': PLACE,
  'toptime.C2S_GetTopTimeMapId': {},
  'toptime.C2S_TopTimeBattle': PLACE,
  'toptime.C2S_TopTimeBlood': { ...PLACE, state: 'number' },
  'toptime.C2S_TopTimeDeploy': PLACE,
  'toptime.C2S_TopTimeEnd': PLACE,
  'toptime.C2S_TopTimeGetAwards': PLACE,
  'toptime.C2S_TopTimeInfo': MAP,
  'toptime.C2S_TopTimeKnights': {},
  'toptime.C2S_TopTimeMachine': { ...MAP, unique_ids: ['number'] },
  'toptime.C2S_TopTimeMove': PLACE,
  'toptime.C2S_TopTimePlot': PLACE,
  'toptime.C2S_TopTimeReset': MAP,
  /** `cur_help_npc` lists the helpers by their places, from 1. */
  'magic_cube.C2S_ChallengeMagicLevel': { levelid: 'number', cur_help_npc: [PAIR], 'teamid?': 'number' },
  /** `boxs` lists the boxes, each with the chosen item. */
  'magic_cube.C2S_GetMagicBoxAward': { boxs: [PAIR] },
  'magic_cube.C2S_GetMagicLevelAward': { levelid: 'number' },
  'magic_cube.C2S_MagicCubeInfo': {},
  'magic_cube.C2S_SetMagicLevelHelpGirl': { levelid: 'number', cur_help_npc: ['number'] },
} as const;
