import type { Gained, Pair } from './records.ts';

// Camps, their boss, quiz and auction, and the abyss. Times are seconds since 1970.

export interface Award {
  value: number;
  size: number;
}

/** The player's camp. */
export interface CampRecord {
  id: number;
  name: string;
  /** The player's positions, as bits: `CampsitePostion`. */
  pos: number;
  /** When the camp was founded. */
  ct: number;
  /** When the player joined it; 0 if that isn't known. */
  joined: number;
  level: number;
  cnt: number;
  notice: string;
  declaration: string;
  ownername: string;
  popularity: number;
  /** Names of the lines of tents, as far as the camp has named them. */
  column_name: string[];
  /** New members need the camp's approval. */
  isclosed: boolean;
  /** Number of open applications, sent only to members who can approve them. */
  applies: number;
}

/** An entry in the camp's log. */
export interface CampLogEntry {
  Nickname: string;
  LogContent: string;
  TimeStamp: number;
}

/** A task of the camp. */
export interface CampTask {
  taskid: number;
  process: number;
  target: number;
  isTaken: boolean;
  awards: Award[];
}

/** A red packet: each member can take one share of random size. */
export interface RedBag {
  id: number;
  RedPaperName: string;
  SenderName: string;
  isRewardGetted: number;
  /** Shares left. */
  left: number;
}

/** What a member has asked his camp for today. */
export interface HelpRequest {
  /** The card whose pieces he wants; 0 before he has asked. */
  card: number;
  /** Pieces given so far, and how many of them he has taken. */
  given: number;
  taken: number;
  /** Pieces that the player may still give to others today. */
  gifts: number;
  others: { uid: number; name: string; card: number; isHelped: boolean }[];
}

/** A camp in the list of all camps. */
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
  /** The member's line of tents, from 0. */
  column: number;
  uid: number;
  name: string;
  head: number;
  head_frame: number;
  level: number;
  pos: number;
  /** Time of the last sign-out; 0 while online. */
  offline: number;
  /** Run by the computer. Such members can't become leaders. */
  isMadeUp: boolean;
}

/** A player in a ranking of this game. */
export interface RankedPerson {
  uid: number;
  name: string;
  vip: number;
  head_id: number;
  head_frame: number;
  score: number;
}

/** Damage that a member has just done to the boss. */
export interface BossHurt {
  name: string;
  hurt: number;
}

export interface QuizQuestion {
  /** From 1. */
  questionNO: number;
  questionID: number;
  /** The player's answer, 1 to 4; 0 while open. */
  userResult: number;
  /** The right answer; 0 until the player has answered. */
  result: number;
}

export interface AbyssNotice {
  monster: {
    stage: number;
    layer: number;
    /** Enemies that were attacked. Their health is the sum of the values. */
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
    /** `score` packs the stage and the layer: the upper and the lower 32 bits. */
    camps: { cid: number; name: string; cnt: number; score: number }[];
  };
  selfrank: number;
  score: number;
}

/** An item in the camp's auction. */
export interface AuctionItem {
  auction_id: number;
  /** 3 for a sold item. */
  auction_state: number;
  item: number;
  count: number;
  /** In camp coins. */
  price: number;
  buyer: string;
}

declare module './messages.ts' {
  interface Bodies {
    'cs.S2C_GetAuctionList': { auction_list: AuctionItem[] };
    /** `item_state` 1: a free item is offered. */
    'cs.S2C_GuideAuctions': { guide_items: { item_state: number }[] };
    'cs.S2C_AuctionBuy': { auction_list: AuctionItem[]; award: Gained[] };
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
    /** `sent`: how many the player has sent today. */
    'camp.S2C_GetRedBagInfo': { bags: RedBag[]; sent: number };
    'camp.S2C_RecieveRedBag': { awards: Award[] };
    'camp.S2C_LookRedBag': { takers: (Award & { name: string })[] };
    'camp.S2C_CampGetSelfHelpInfo': HelpRequest;
    'camp.S2C_CampHelp': { awards: Award[] };
    'camp.S2C_CampDrawHelp': { awards: Award[] };
    'camp.S2C_CampGetLog': { logs: CampLogEntry[] };

    'campboss.S2C_CampBossEnter': {
      atkcnt: number;
      atktm: number;
      maxHurt: number;
      uids: number[];
      /** Damage thresholds; 1 for those whose reward is taken. */
      status: Pair[];
    };
    'campboss.S2C_CampBossDamgeAward': { status: Pair[]; awards: Award[]; vipawards: Award[] };
    /** `ext` lists the cards of the line-up, separated by "|". */
    'campboss.S2C_CampBossMemberRank': { bossid: number; rank: (RankedPerson & { ext: string })[] };
    'campboss.S2C_NewBroadcastCampBossHurt': { hurts: BossHurt[] };
    'campboss.S2C_CampBossEndNotify': { cnt: number; rank: number; score: number };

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
