import { ITEM, PAIR } from './shapes.ts';

/** What the player has decided about a gem: `GemLockType`. */
const LOCK = { Key: 'number', Value: 'number' } as const;
const TEAM = { teamtype: 'number', teamid: 'number' } as const;

export const cultivate = {
  'cultivate.C2S_BuyGirlRaceDraw': { raceid: 'number' },
  /** `pos` is the price that was chosen, 1 or 2. */
  'cultivate.C2S_BuySkin': { id: 'number', pos: 'number' },
  /** One part, or all with `isall`. */
  'cultivate.C2S_ChangeEquipmentPos': {
    ...TEAM,
    isall: 'flag',
    'part?': 'number',
    oldteampos: 'number',
    newteampos: 'number',
    equiptype: 'number',
  },
  'cultivate.C2S_ChangeTeamName': { ...TEAM, name: 'text' },
  /** The whole list of wishes. */
  'cultivate.C2S_ChooseDrawHope': { baseid: [PAIR], drawtype: 'number', gachaid: 'number', drawid: 'number' },
  'cultivate.C2S_DelGemProgramme': { id: 'number' },
  'cultivate.C2S_DrawCard': {
    /** `DrawType` */
    drawtype: 'number',
    gachaid: 'number',
    drawid: 'number',
    count: 'number',
    /** Common cores turn into goods at once. */
    'is_destruct?': 'flag',
  },
  'cultivate.C2S_DrawCardInfo': {},
  /** One part of a place by one level or more, or all its parts as far as the coins last. */
  'cultivate.C2S_EquipmentLevelUp': {
    isall: 'flag',
    teampos: 'number',
    'part?': 'number',
    'count?': 'number',
  },
  'cultivate.C2S_EquipmentRefineAwakeUp': { teampos: 'number', part: 'number' },
  /** Its experience comes from items; a talent is learned once its level is reached. */
  'cultivate.C2S_EquipmentRefineLevelUp': { teampos: 'number', part: 'number', items: [ITEM] },
  'cultivate.C2S_EquipmentReformUp': { teampos: 'number', part: 'number' },
  'cultivate.C2S_ExclusiveLevelUp': { id: 'number', uplevel: 'number' },
  /** 0 takes it off. */
  'cultivate.C2S_ExclusiveOnBattle': { id: 'number', baseid: 'number' },
  'cultivate.C2S_GemLevelUp': { id: 'number', gemids: ['number'], items: [ITEM] },
  'cultivate.C2S_GemLocked': { 'gems?': LOCK, 'gemfeature?': LOCK },
  /** `pos` counts from 1, and 0 is the feature gem's; without a gem the slot gets empty. */
  'cultivate.C2S_GemOnKnight': { targetknightbaseid: 'number', pos: 'number', gemid: 'number' },
  /** Draws the entries of a gem anew, but for those at the places of `problock`. */
  'cultivate.C2S_GemSubstitution': { id: 'number', problock: ['number'] },
  /** Makes a better gem out of one and others like it. */
  'cultivate.C2S_GemSynthesis': { id: 'number', gemids: ['number'], problock: ['number'] },
  'cultivate.C2S_GetKnightItems': {},
  'cultivate.C2S_GiveSkin': { id: 'number', uid: 'number', content: 'text' },
  /** Makes a card strong for knowing others whom the player has, too. */
  'cultivate.C2S_KnightFetters': { baseid: 'number', fetter: 'number' },
  /** Opens an entry of a card's heart, or raises it by one level. */
  'cultivate.C2S_KnightHeartUp': { baseid: 'number', entry: 'number' },
  'cultivate.C2S_KnightLevelUp': { baseid: 'number', items: [ITEM] },
  /** One card into one place, or `all` places at once. */
  'cultivate.C2S_KnightOnBattle': { ...TEAM, tarpos: 'number', baseid: 'number', 'all?': ['number'] },
  /** What is paid with other cards, in pieces of them. */
  'cultivate.C2S_KnightPotentialUp': { baseid: 'number', cost_items: [ITEM] },
  'cultivate.C2S_KnightTeamDeploy': { ...TEAM, oldpos: 'number', targetpos: 'number' },
  'cultivate.C2S_KnightUpGrade': { baseid: 'number', 'items?': [ITEM] },
  'cultivate.C2S_KnightUseGemProgramme': { knightbaseid: 'number', gemproid: 'number' },
  'cultivate.C2S_MarkCountGetAward': { chooseitemid: 'number', taskid: 'number' },
  'cultivate.C2S_ReceiveSkin': { mailid: 'number' },
  'cultivate.C2S_ResArmsLevelUp': { resarmid: 'number', uplevel: 'number' },
  'cultivate.C2S_ResArmsOnKnight': {
    knightid: 'number',
    resarmid: 'number',
    pos: 'number',
    isdown: 'flag',
    changeknightid: 'number',
  },
  /** An item into a slot, from 0; without one the place gets empty. */
  'cultivate.C2S_ResArmsSetItem': {
    resarmid: 'number',
    effectorder: 'number',
    pos: 'number',
    itemid: 'number',
  },
  /** Places count from 1; without a card the place gets free. */
  'cultivate.C2S_ResonanceOnBattle': { pos: 'number', baseid: 'number' },
  'cultivate.C2S_ResonanceUnlockPos': {},
  'cultivate.C2S_SetGemProgramme': {
    gempro: { 'id?': 'number', name: 'text', gems: ['number'], gemfeature: 'number', useknightid: 'number' },
  },
  'cultivate.C2S_SetOnBattleTeam': TEAM,
  'cultivate.C2S_UnlockTeam': TEAM,
  /** An imprint into one of a card's slots, from 0; without one the slot gets empty. */
  'cultivate.C2S_UserMarkChange': { knightid: 'number', pos: 'number', markid: 'number' },
  /** `flag` 1 puts the skin on, 0 takes it off. */
  'cultivate.C2S_WearSkin': { skin_id: 'number', flag: 'number', kid: 'number' },
} as const;
