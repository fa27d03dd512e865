import { ITEM, PAIR } from './shapes.ts';

/** A gem's lock: `GemLockType`. */
const LOCK = { Key: 'number', Value: 'number' } as const;
const TEAM = { teamtype: 'number', teamid: 'number' } as const;

export const cultivate = {
  'cultivate.C2S_BuyGirlRaceDraw': { raceid: 'number' },
  /** `pos` is the chosen price, 1 or 2. */
  'cultivate.C2S_BuySkin': { id: 'number', pos: 'number' },
  /** Moves one part of the equipment, or with `isall` all parts. */
  'cultivate.C2S_ChangeEquipmentPos': {
    ...TEAM,
    isall: 'flag',
    'part?': 'number',
    oldteampos: 'number',
    newteampos: 'number',
    equiptype: 'number',
  },
  'cultivate.C2S_ChangeTeamName': { ...TEAM, name: 'text' },
  /** `baseid` lists all wishes, not only the changed ones. */
  'cultivate.C2S_ChooseDrawHope': { baseid: [PAIR], drawtype: 'number', gachaid: 'number', drawid: 'number' },
  'cultivate.C2S_DelGemProgramme': { id: 'number' },
  'cultivate.C2S_DrawCard': {
    /** `DrawType` */
    drawtype: 'number',
    gachaid: 'number',
    drawid: 'number',
    count: 'number',
    /** Converts common cores into items at once. */
    'is_destruct?': 'flag',
  },
  'cultivate.C2S_DrawCardInfo': {},
  /** Raises one part by `count` levels, or with `isall` all parts as far as the coins last. */
  'cultivate.C2S_EquipmentLevelUp': {
    isall: 'flag',
    teampos: 'number',
    'part?': 'number',
    'count?': 'number',
  },
  'cultivate.C2S_EquipmentRefineAwakeUp': { teampos: 'number', part: 'number' },
  /** Items give the experience. Talents are learned by `EquipmentRefineAwakeUp`. */
  'cultivate.C2S_EquipmentRefineLevelUp': { teampos: 'number', part: 'number', items: [ITEM] },
  'cultivate.C2S_EquipmentReformUp': { teampos: 'number', part: 'number' },
  'cultivate.C2S_ExclusiveLevelUp': { id: 'number', uplevel: 'number' },
  /** `baseid` is the card; 0 takes the core off. */
  'cultivate.C2S_ExclusiveOnBattle': { id: 'number', baseid: 'number' },
  'cultivate.C2S_GemLevelUp': { id: 'number', gemids: ['number'], items: [ITEM] },
  'cultivate.C2S_GemLocked': { 'gems?': LOCK, 'gemfeature?': LOCK },
  /** `pos` counts from 1; 0 is the slot of the feature gem. Gem 0 empties the slot. */
  'cultivate.C2S_GemOnKnight': { targetknightbaseid: 'number', pos: 'number', gemid: 'number' },
  /** Draws new attributes for a gem, except at the positions in `problock`. */
  'cultivate.C2S_GemSubstitution': { id: 'number', problock: ['number'] },
  /** Combines a gem with others like it into a better one. */
  'cultivate.C2S_GemSynthesis': { id: 'number', gemids: ['number'], problock: ['number'] },
  'cultivate.C2S_GetKnightItems': {},
  'cultivate.C2S_GiveSkin': { id: 'number', uid: 'number', content: 'text' },
  /** Activates a bond between a card and others that the player has. */
  'cultivate.C2S_KnightFetters': { baseid: 'number', fetter: 'number' },
  'cultivate.C2S_HonorLevelUp': { baseid: 'number' },
  /** Gives a card its certificates for the next honour level. Places count from 0. */
  'cultivate.C2S_HonorPutItems': { baseid: 'number', places: ['number'] },
  /** Opens an entry of a card's heart, or raises its level. */
  'cultivate.C2S_KnightHeartUp': { baseid: 'number', entry: 'number' },
  'cultivate.C2S_KnightLevelUp': { baseid: 'number', items: [ITEM] },
  /** Puts one card into a place, or with `all` the whole team, which can also get a new formation. */
  'cultivate.C2S_KnightOnBattle': {
    ...TEAM,
    tarpos: 'number',
    baseid: 'number',
    'all?': ['number'],
    'formation?': ['number'],
  },
  /** A price in cards is paid with their pieces. */
  'cultivate.C2S_KnightPotentialUp': { baseid: 'number', cost_items: [ITEM] },
  'cultivate.C2S_KnightRareUp': { baseid: 'number' },
  'cultivate.C2S_KnightReborn': { baseid: 'number' },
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
  /** Puts an item into a slot, counted from 0. Item 0 empties the slot. */
  'cultivate.C2S_ResArmsSetItem': {
    resarmid: 'number',
    effectorder: 'number',
    pos: 'number',
    itemid: 'number',
  },
  /** Places count from 1. Card 0 frees the place. */
  'cultivate.C2S_ResonanceOnBattle': { pos: 'number', baseid: 'number' },
  'cultivate.C2S_ResonanceUnlockPos': {},
  'cultivate.C2S_SetGemProgramme': {
    gempro: { 'id?': 'number', name: 'text', gems: ['number'], gemfeature: 'number', useknightid: 'number' },
  },
  'cultivate.C2S_SetOnBattleTeam': TEAM,
  'cultivate.C2S_UnlockTeam': TEAM,
  /** Puts an imprint into a card's slot, counted from 0. Imprint 0 empties the slot. */
  'cultivate.C2S_UserMarkChange': { knightid: 'number', pos: 'number', markid: 'number' },
  /** `flag` 1 puts the skin on, 0 takes it off. */
  'cultivate.C2S_WearSkin': { skin_id: 'number', flag: 'number', kid: 'number' },
} as const;
