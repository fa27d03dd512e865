// Records of a player's cards and belongings as the server sends them. `id` identifies one thing, `baseid` its row.

/** A slot or an entry with its content; 0 for an empty one. */
export interface Pair {
  key: number;
  value: number;
}

/** A player has at most one card of each character, so the row's id is also the card's. */
export interface CardRecord {
  id: number;
  level: number;
  exp: number;
  awake: number;
  /** Number of open talents. */
  upgrade: number;
  /** Activated bonds. */
  fetters: number[];
  /** Levels of its heart entries. */
  heartlevel: Pair[];
  /** How often its rarity was raised. */
  limitlevel: number;
  honorlevel: number;
  /** Certificates for the next honour level; 0 for a missing one. */
  honoritems: number[];
  /** What the card wears; lists are ordered by slot, with 0 for an empty one. */
  exclusiveid: number;
  markids: number[];
  gems: number[];
  gemfeature: number;
  resarms: number[];
  lovelevel: number;
  loveexp: number;
  storyid: number;
  islook: number;
  historylevel: number;
  overexp: number;
  /** Ids of the stories that the card has told on dates. */
  girlinvite: number[];
  awakecost: number;
  fragdropped: number;
}

/** A piece of equipment. It belongs to a place of a team, whichever card stands there. */
export interface EquipmentRecord {
  id: number;
  baseid: number;
  level: number;
  refinelevel: number;
  /** Refining levels that have given their passive skill. */
  refineawake: number;
  refineexp: number;
}

/** A core. */
export interface ExclusiveRecord {
  id: number;
  base_id: number;
  level: number;
}

export interface ImprintRecord {
  id: number;
  baseid: number;
  /** The card that wears it, or 0. */
  knightid: number;
}

export interface ArmsRecord {
  baseid: number;
  level: number;
  /** The cards that wear it, by place; 0 for a free one. */
  knightids: number[];
  /** Its slots by effect, with the items in each. */
  setitems: { id: number; ids: number[] }[];
}

export interface FeatureGemRecord {
  id: number;
  baseid: number;
  /** The player's lock: `GemLockType`. */
  locked: number;
  /** A gem programme uses it. */
  programmelocked: boolean;
  knightid: number;
}

export interface GemRecord extends FeatureGemRecord {
  level: number;
  exp: number;
  /** Its random attributes: position from 1, and row. */
  prob: Pair[];
}

/** A saved set of gems, which a card can put on at once. */
export interface GemProgrammeRecord {
  id: number;
  name: string;
  gems: number[];
  gemfeature: number;
  useknightid: number;
}

export interface TeamRecord {
  /** From 1. */
  teamid: number;
  name: string;
  /** Cards by place; 0 for an empty one. */
  baseids: number[];
  /** See `rules/formation.ts`. */
  formation: number[];
}

/** All teams of one type, or the changed ones. */
export interface TeamTypeRecord {
  teamtype: number;
  teamidonbattle?: number;
  teams?: TeamRecord[];
  /** Worn equipment by a key for team, place and part (`rules/equipment-key.ts`). */
  equipment_team?: { Key: number; Value: number }[];
}

export interface SkinsRecord {
  /** The skin that each card wears. */
  skin_ids: { knight_baseid: number; skin_id: number }[];
  emoji_ids: number[];
  /** All skins that the player has, and those that were never worn. */
  buyskins: number[];
  wearoff: number[];
}

/** Places whose cards get the level of stronger cards. */
export interface ResonanceRecord {
  resonatesource: {
    /** `cdtime` is 0 for a place that can be used. */
    pos: { pos: number; baseid: number; cdtime: number }[];
    buycount: number;
  }[];
}

/** A scheduled event of the world or the camps. Times are seconds since 1970. */
export interface ScheduledEvent {
  /** `ActivityType` */
  id: number;
  st: number;
  et: number;
  isclose: boolean;
  /** For the morning run: its number, the last winner's name, and his number, separated by "|". */
  ext?: string;
  /** For the camp's boss: the id of its row. */
  param?: number;
}

/** An activity that the server has configured. */
export interface GMActivityRecord {
  /** `GMActivityType` */
  kind: number;
  act_id: number;
  // biome-ignore lint/suspicious/noExplicitAny: the form differs by kind
  act_info: any;
  is_close: boolean;
}

/** Another player's team with its equipment. */
export interface OtherTeamRecord {
  level: number;
  power: number;
  knight: CardRecord[];
  equipments?: EquipmentRecord[];
  exclusives?: ExclusiveRecord[];
  resarms?: ArmsRecord[];
  gems?: GemRecord[];
  gemFeatures?: FeatureGemRecord[];
  marks?: ImprintRecord[];
  skin_ids?: SkinsRecord['skin_ids'];
  /** Levels in the handbook, by card. */
  knight_manual?: Pair[];
  equipment_team?: NonNullable<TeamTypeRecord['equipment_team']>;
  /** Cards by place. */
  first_team: number[];
  first_formation: number[];
}

/** The player's record in the card game, with a level of its own. Times are seconds since 1970. */
export interface PlayerRecord {
  level: number;
  exp: number;
  /** The card on the home screen. */
  defaulthome: number;
  /** 2 while the outing with a partner is open. */
  coopinvitationstatus: number;
  racetowercount: number;
  knightstageadditemcount: number;
  knightchaptercount: number;
  infectioncount: number;
  refuge_last_get_stamina: number;
  thirdcardovertime: number;
  /** Bit 0 is set when the first day's reward is taken, and so on. */
  sevenlogin: number;
  ticket: number;
  markgetedtask: number[];
  markcount: number;
  /** Connections between clones that the player has made. */
  cloneconnects: number[];
}

/** Short record of another player. */
export interface MiniUser {
  uid: number;
  name: string;
  head: number;
  head_frame: number;
  level: number;
  Vip: number;
  defaulthome: number;
}

/** A list of records: all of them when the game opens, then only changes. */
export interface ListUpdate<Record> {
  all?: Record[];
  insert?: Record[];
  update?: Record[];
  delete?: number[];
}

/** An item and its amount in a reply. */
export interface Gained {
  value: number;
  size: number;
}

declare module './messages.ts' {
  interface Bodies {
    'cs.S2C_GetUserExtand': Partial<PlayerRecord>;
    'cs.S2C_GetActivity': ListUpdate<ScheduledEvent>;
    /** Numbers of the present day, season and event runs. */
    'cs.S2C_Periods': { now: number[] };
    'cs.S2C_GmActivityNotify': { acts: GMActivityRecord[] };
    'gmact.S2C_SkinPackageActGetBuyInfo': { hasbuy?: Pair[] };
    'cs.S2C_GetHistory': ListUpdate<Pair> & { limits?: Pair[] };
    'cultivate.S2C_KnightReborn': { awards: Gained[] };
    'cultivate.S2C_GetKnight': ListUpdate<CardRecord>;
    'cultivate.S2C_GetEquipment': ListUpdate<EquipmentRecord>;
    'cultivate.S2C_GetExclusive': ListUpdate<ExclusiveRecord>;
    'cultivate.S2C_GetMark': ListUpdate<ImprintRecord>;
    'cultivate.S2C_GetResArms': ListUpdate<ArmsRecord> & { getitemknights?: number[] };
    'cultivate.S2C_GetGems': {
      gems?: ListUpdate<GemRecord>;
      features?: ListUpdate<FeatureGemRecord>;
      programmes?: ListUpdate<GemProgrammeRecord>;
    };
    'cultivate.S2C_GetSkin': Partial<SkinsRecord>;
    'cultivate.S2C_Resonance': ResonanceRecord;
    'cultivate.S2C_FightKnight': TeamTypeRecord;
    'cs.S2C_OpObject': ListUpdate<{ id: number; num: number }>;

    /** Keys and values, each followed by "|". */
    'cs.S2C_ClientGetData': { data: string };
    'cs.S2C_CommonUserList': { users: MiniUser[] };

    'cs.S2C_UseItem': { award: Gained[] };
    'cs.S2C_UseSelectBox': { award: Gained[] };

    'useract.S2C_RefugeGetStamina': { award: Gained[] };
    'useract.S2C_GirlsStory': { award: Gained[] };
  }
}
