// What the server keeps of a player's cards and tells in its pushes. `id` is the thing's own, `baseid` its row.

/** A slot or an entry with what it holds; 0 for an empty one. */
export interface Pair {
  key: number;
  value: number;
}

/** A player has one card of each character at most, so its row is also its id. */
export interface CardRecord {
  id: number;
  level: number;
  exp: number;
  /** Awakening level. */
  awake: number;
  /** How many of its talents are opened. */
  upgrade: number;
  /** Activated fetters. */
  fetters: number[];
  /** Levels of its heart entries. */
  heartlevel: Pair[];
  /** What it wears; by slots, 0 for an empty one. */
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
  /** The stories it has told on dates. */
  girlinvite: number[];
  awakecost: number;
  fragdropped: number;
}

/** A piece of equipment: worn by a place of a team, whoever stands there. */
export interface EquipmentRecord {
  id: number;
  baseid: number;
  level: number;
  refinelevel: number;
  /** Refining steps that have given their passive. */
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
  /** The card that carries it, or 0. */
  knightid: number;
}

export interface ArmsRecord {
  baseid: number;
  level: number;
  /** Who wears it, by places; 0 for a free one. */
  knightids: number[];
  /** Its slots by their effects, with the items laid into each. */
  setitems: { id: number; ids: number[] }[];
}

export interface FeatureGemRecord {
  id: number;
  baseid: number;
  /** As the player has locked it: `GemLockType`. */
  locked: number;
  /** A programme needs it. */
  programmelocked: boolean;
  knightid: number;
}

export interface GemRecord extends FeatureGemRecord {
  level: number;
  exp: number;
  /** Its drawn entries: the place, from 1, and the row of the entry. */
  prob: Pair[];
}

/** Gems saved under a name, to be put on at once. */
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
  /** Cards by their places, from 0; 0 for an empty one. */
  baseids: number[];
  /** See `rules/formation.ts`. */
  formation: number[];
}

/** All teams of one type, or those that have changed. */
export interface TeamTypeRecord {
  teamtype: number;
  teamidonbattle?: number;
  teams?: TeamRecord[];
  /** Under a packed place (`rules/equipment-key.ts`) the piece that is worn there. */
  equipment_team?: { Key: number; Value: number }[];
}

export interface SkinsRecord {
  /** What each card wears. */
  skin_ids: { knight_baseid: number; skin_id: number }[];
  emoji_ids: number[];
  /** All skins that the player owns, and those that have never been worn. */
  buyskins: number[];
  wearoff: number[];
}

/** Places in which cards take the level of stronger ones. */
export interface ResonanceRecord {
  resonatesource: {
    /** `cdtime` is 0 for a place that can be used. */
    pos: { pos: number; baseid: number; cdtime: number }[];
    buycount: number;
  }[];
}

/** An event of the world or of the camps. Times are seconds since 1970. */
export interface ScheduledEvent {
  /** `ActivityType` */
  id: number;
  st: number;
  et: number;
  isclose: boolean;
  /** Of the zombies' run: its number, who has won the last one, and the number of that. */
  ext?: string;
  /** Of the camp boss: its row. */
  param?: number;
}

/** An activity that the server has set up. */
export interface GMActivityRecord {
  /** `GMActivityType` */
  kind: number;
  act_id: number;
  // biome-ignore lint/suspicious/noExplicitAny: each kind has a form of its own
  act_info: any;
  is_close: boolean;
}

/** Another player's team with all that it wears. */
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
  /** Levels of the handbook, by cards. */
  knight_manual?: Pair[];
  equipment_team?: NonNullable<TeamTypeRecord['equipment_team']>;
  /** Cards by their places, from 0. */
  first_team: number[];
  first_formation: number[];
}

/** The player of this game: it has a level of its own. Times are seconds since 1970. */
export interface PlayerRecord {
  level: number;
  exp: number;
  /** The card on the home screen. */
  defaulthome: number;
  /** 2 while it is open. */
  coopinvitationstatus: number;
  racetowercount: number;
  knightstageadditemcount: number;
  knightchaptercount: number;
  infectioncount: number;
  refuge_last_get_stamina: number;
  thirdcardovertime: number;
  /** Bit d - 1: the goods of day d are taken. */
  sevenlogin: number;
  ticket: number;
  markgetedtask: number[];
  markcount: number;
  /** Connections of clones that the player has made. */
  cloneconnects: number[];
}

/** What others see of a player. */
export interface MiniUser {
  uid: number;
  name: string;
  head: number;
  head_frame: number;
  level: number;
  Vip: number;
  defaulthome: number;
}

/** The whole list when the game is opened, changes afterwards. */
export interface Told<Record> {
  all?: Record[];
  insert?: Record[];
  update?: Record[];
  delete?: number[];
}

/** Goods as replies tell them: an item and how much of it. */
export interface Gained {
  value: number;
  size: number;
}

declare module './messages.ts' {
  interface Bodies {
    'cs.S2C_GetUserExtand': Partial<PlayerRecord>;
    'cs.S2C_GetActivity': Told<ScheduledEvent>;
    'cs.S2C_GmActivityNotify': { acts: GMActivityRecord[] };
    'gmact.S2C_SkinPackageActGetBuyInfo': { hasbuy?: Pair[] };
    'cs.S2C_GetHistory': Told<Pair> & { limits?: Pair[] };
    'cultivate.S2C_GetKnight': Told<CardRecord>;
    'cultivate.S2C_GetEquipment': Told<EquipmentRecord>;
    'cultivate.S2C_GetExclusive': Told<ExclusiveRecord>;
    'cultivate.S2C_GetMark': Told<ImprintRecord>;
    'cultivate.S2C_GetResArms': Told<ArmsRecord> & { getitemknights?: number[] };
    'cultivate.S2C_GetGems': {
      gems?: Told<GemRecord>;
      features?: Told<FeatureGemRecord>;
      programmes?: Told<GemProgrammeRecord>;
    };
    'cultivate.S2C_GetSkin': Partial<SkinsRecord>;
    'cultivate.S2C_Resonance': ResonanceRecord;
    'cultivate.S2C_FightKnight': TeamTypeRecord;
    'cs.S2C_OpObject': Told<{ id: number; num: number }>;

    /** Each note's key, "|", its value, "|". */
    'cs.S2C_ClientGetData': { data: string };
    'cs.S2C_CommonUserList': { users: MiniUser[] };

    'cs.S2C_UseItem': { award: Gained[] };
    'cs.S2C_UseSelectBox': { award: Gained[] };

    'useract.S2C_RefugeGetStamina': { award: Gained[] };
    'useract.S2C_GirlsStory': { award: Gained[] };
  }
}
