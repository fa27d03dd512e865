import type { Gained, Pair } from './records.ts';

// Camps, their boss, their quiz, and the abyss below them. Times are seconds since 1970.

export interface Award {
  value: number;
  size: number;
}

/** The player's own camp. */
export interface CampRecord {
  id: number;
  name: string;
  /** What the player is there, as bits: `CampsitePostion`. */
  pos: number;
  /** When it was founded. */
  ct: number;
  level: number;
  cnt: number;
  notice: string;
  declaration: string;
  ownername: string;
  popularity: number;
  /** Of its lines of tents, where somebody has given them any. */
  column_name: string[];
  /** Whoever comes has to knock. */
  isclosed: boolean;
  /** How many wait at the door, for those who may open it. */
  applies: number;
}

/** Something that has happened in a camp. */
export interface CampNews {
  Nickname: string;
  LogContent: string;
  TimeStamp: number;
}

/** Something that is done for the camp. */
export interface CampTask {
  taskid: number;
  process: number;
  target: number;
  isTaken: boolean;
  awards: Award[];
}

/** A part for each member, and nobody knows how much is in his. */
export interface RedBag {
  id: number;
  RedPaperName: string;
  SenderName: string;
  isRewardGetted: number;
  /** Parts. */
  left: number;
}

/** A camp in the list of all. */
export interface CampEntry {
  id: number;
  level: number;
  name: string;
  declaration: string;
  cnt: number;
  ownerid: number;
  ownername: string;
}

export interface CampMember {
  /** His line of tents, from 0. */
  column: number;
  uid: number;
  name: string;
  head: number;
  head_frame: number;
  level: number;
  pos: number;
  /** 0 while there, else when last seen. */
  offline: number;
}

/** Somebody in a ranking of this game. */
export interface RankedPerson {
  uid: number;
  name: string;
  vip: number;
  head_id: number;
  head_frame: number;
  score: number;
}

/** What somebody has just done to the boss. */
export interface BossHurt {
  name: string;
  hurt: number;
}

export interface QuizQuestion {
  /** From 1. */
  questionNO: number;
  questionID: number;
  /** 1 to 4; 0 while it is open. */
  userResult: number;
  /** 0 while nobody may know it. */
  result: number;
}

export interface AbyssNotice {
  monster: {
    stage: number;
    layer: number;
    /** Those that somebody has struck: their life is the sum of the values. */
    monsters: { monsterid: number; lasthp: { Value: number }[] }[];
  };
}

export interface AbyssPlayer {
  player: {
    atkcnt: number;
    receivecnt: number;
    score: number;
    sucboss: { bossid: number; difficuty: number }[];
    atkboss: number[];
    playcarton_mid: number[];
  };
  notify: string | null;
  /** The week. */
  st: number;
  stages: { stage: number; floor: number[]; monsters: number[]; monstertm: number[] }[];
}

export interface AbyssBox {
  uid: number;
  /** From 0. */
  pos: number;
  awards: Award[];
}

export interface AbyssBoxes {
  monsters: { monster_id: number; members: AbyssBox[] }[];
}

export interface AbyssRanking {
  rank: {
    mems: RankedPerson[];
    /** `score`: the stage in the upper half of 64 bits, the layer in the lower one. */
    camps: { cid: number; name: string; cnt: number; score: number }[];
  };
  selfrank: number;
  score: number;
}

/** Something that a camp sells among its members. */
export interface Lot {
  auction_id: number;
  /** 3 once somebody has it. */
  auction_state: number;
  item: number;
  count: number;
  /** In the camp's coins. */
  price: number;
  buyer: string;
}

declare module './messages.ts' {
  interface Bodies {
    'cs.S2C_GetAuctionList': { auction_list: Lot[] };
    /** `item_state` 1: the first one is a present. */
    'cs.S2C_GuideAuctions': { guide_items: { item_state: number }[] };
    'cs.S2C_AuctionBuy': { auction_list: Lot[]; award: Gained[] };
    'camp.S2C_CampChangeNotify': { camp: Partial<CampRecord> | null };
    'camp.S2C_CampGetList': { camps: CampEntry[] };
    'camp.S2C_CampOwnApply': { campIds: number[]; cd: number };
    'camp.S2C_CampApply': { autoadd: boolean };
    'camp.S2C_CampCreate': { camp: CampRecord };
    'camp.S2C_CampMembers': { users: CampMember[] };
    'camp.S2C_CampSetAutoAgreePower': object;
    'camp.S2C_CampChangeName': object;
    'camp.S2C_CampGetApply': { users: CampMember[] };
    'camp.S2C_CampTaskInfo': { tasks: CampTask[] };
    'camp.S2C_CampTaskGetAward': { tasks: CampTask[]; awards: Award[] };
    'camp.S2C_RedBagNotify': { id: number };
    'camp.S2C_GetRedBagInfo': { bags: RedBag[] };
    'camp.S2C_RecieveRedBag': { awards: Award[] };
    'camp.S2C_LookRedBag': { takers: (Award & { name: string })[] };
    'camp.S2C_CampGetLog': { logs: CampNews[] };

    'campboss.S2C_CampBossEnter': {
      atkcnt: number;
      atktm: number;
      maxHurt: number;
      uids: number[];
      /** Thresholds of damage; 1 when the box is claimed. */
      status: Pair[];
    };
    'campboss.S2C_CampBossDamgeAward': { status: Pair[]; awards: Award[]; vipawards: Award[] };
    /** `ext`: the cards of the line-up, with "|" between them. */
    'campboss.S2C_CampBossMemberRank': { bossid: number; rank: (RankedPerson & { ext: string })[] };
    'campboss.S2C_NewBroadcastCampBossHurt': { hurts: BossHurt[] };
    'campboss.S2C_CampBossEndNotify': { cnt: number; rank: number; score: number; awards: Gained[] };

    'answer.S2C_GetAnswerInfo': { questions: QuizQuestion[] };
    'answer.S2C_AnswerQuestion': { result: Omit<QuizQuestion, 'questionID'>; award: Award[] };

    'abysm.S2C_AbysmNotifyBoss': AbyssNotice | object;
    'abysm.S2C_AbysmGetData': AbyssPlayer;
    'abysm.S2C_AbysmGetTask': { hasdraw_score: number[] };
    'abysm.S2C_AbysmDrawTaskReward': { source: number; awards: Award[] };
    'abysm.S2C_AbysmGetBoxData': AbyssBoxes;
    'abysm.S2C_AbysmDrawBox': { awards: Award[] };
    'abysm.S2C_AbysmGetRank': AbyssRanking;
  }
}
