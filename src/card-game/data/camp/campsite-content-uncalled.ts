/*
 * Holds a list of made-up camps, the ids of camps the player asked to join, and at most one camp
 * of his own, all in memory. SetData starts everything afresh; CreateSelfCampsite then builds the
 * own camp from the player's role and team and fills it with sample members. The later setters
 * change that same object and do nothing while there is no camp. Finished missions are kept apart,
 * in one list for each role.
 */
import { APP } from '../../ground/app.ts';

// Not called in this client: a sample camp that exists on this device only, without a server.

interface Summary {
  ID: number;
  CampsiteName: string;
  Level: number;
  OwnerID: number;
  OwnerNickname: string;
  CampsiteNotice: string;
  CampsiteMemberNumber: number;
}

interface Member {
  ID: number;
  Nickname: string;
  AFKTime: number;
  BattleNumber: number;
  Job: number;
  Level: number;
  ActivityJoinRatio?: number;
  ActivityDay?: number;
}

interface RedPaper {
  isRewardGetted: number;
  RedPaperName: string;
  Rewards: readonly number[];
  SenderName: string;
}

export interface LocalCampsite {
  CampsiteName: string;
  ID: number;
  Level: number;
  OwnerID: number;
  OwnerNickname: string;
  CampsitePopularity: number;
  CampsiteNotice: string;
  CampsiteDeclaration: string;
  CampsiteRank: number;
  CampsiteActivity: number;
  CampsiteMembers: Member[];
  CampsiteLimit: number;
  CampiteTechs: { SubType: number; Level: number; nowConsumeCount: number }[];
  CampsiteLogUnits: { Nickname: string; LogContent: string; TimeStamp: number }[];
  CampsiteRedPapers: RedPaper[];
  MyRedPapers: RedPaper[];
}

const SAMPLES = 20;
const TECHS = 9;
const LIMIT = 50;

/**
 * Passes numbers from 1, not from 0: `some(3, (n) => n)` gives 1, 2, 3. The samples use them as
 * ids.
 */
const some = <T>(count: number, make: (number: number) => T): T[] =>
  Array.from({ length: count }, (_, i) => make(i + 1));
/**
 * A whole number from 1 to `most`, both included. Math.random stays below 1, so for 5 the floor
 * gives 0 to 4, and adding 1 makes it 1 to 5.
 */
const upTo = (most: number): number => 1 + Math.floor(Math.random() * most);

export class CampsiteContent {
  tableCampsiteBlackboard: Summary[] = [];
  tableCampsiteRequestedIDs: number[] = [];
  selfCampsite: LocalCampsite | null = null;

  /** Deletes the player's camp, and fills the list with samples. */
  SetData(_reply?: unknown): void {
    this.tableCampsiteRequestedIDs = [];
    this.selfCampsite = null;
    this.tableCampsiteBlackboard = some(SAMPLES, (ID) => ({
      ID,
      CampsiteName: `样板营${ID}`,
      Level: upTo(5),
      OwnerID: ID,
      OwnerNickname: `样板营主${ID}`,
      CampsiteNotice: '里面没有人，帐篷是画的。',
      CampsiteMemberNumber: upTo(LIMIT),
    }));
  }

  /**
   * The getters hand out the stored arrays and objects themselves, so a caller that changes them
   * changes the camp.
   */
  GetCampsiteBlackboard = () => this.tableCampsiteBlackboard;
  GetCampsiteRequestIDs = () => this.tableCampsiteRequestedIDs;
  GetSelfCampsite = () => this.selfCampsite;
  GetAllMembers = () => this.selfCampsite?.CampsiteMembers;
  GetTechInfo = () => this.selfCampsite?.CampiteTechs;

  /**
   * Only notes the id, once however often it is asked for; `selfCampsite` stays as it is.
   */
  JoinInCampsite(id: number): void {
    if (!this.tableCampsiteRequestedIDs.includes(id)) this.tableCampsiteRequestedIDs.push(id);
  }

  CreateSelfCampsite(name: string): void {
    // A second call keeps the first camp, with its name and members. SetData has to clear it
    // before another can be founded.
    if (this.selfCampsite) return;
    const { id, name: nickname, level } = APP.DATA.Role;
    // The same object goes into both lists of red packets below, so marking it as taken in one
    // marks it in the other.
    const paper = { isRewardGetted: 0, RedPaperName: '开营红包', Rewards: [], SenderName: nickname };
    const owner = {
      ID: id,
      Nickname: nickname,
      AFKTime: 0,
      BattleNumber: APP.DATA.Team.GetCE(),
      Level: level,
    };
    this.selfCampsite = {
      CampsiteName: name,
      ID: id,
      Level: 1,
      OwnerID: id,
      OwnerNickname: nickname,
      CampsitePopularity: 0,
      CampsiteNotice: '请发布营地公告。',
      CampsiteDeclaration: '请发布营地宣言',
      CampsiteRank: 1,
      CampsiteActivity: 0,
      CampsiteMembers: [{ ...owner, Job: 1, ActivityJoinRatio: 0, ActivityDay: 6 }],
      CampsiteLimit: LIMIT,
      CampiteTechs: some(TECHS, (SubType) => ({ SubType, Level: upTo(2), nowConsumeCount: upTo(4) })),
      CampsiteLogUnits: [
        { Nickname: nickname, LogContent: `创建了营地——${name}`, TimeStamp: APP.TIME.Now() },
      ],
      CampsiteRedPapers: [paper],
      MyRedPapers: [paper],
    };
    // Has to follow the assignment above, because Approval drops members while `selfCampsite` is
    // null. The camp ends up with 21 members: the owner first, then samples 1 to 20.
    for (const number of some(SAMPLES, (each) => each)) this.CreateMember(number);
  }

  SelfCampsiteUpLevel(_level: unknown, popularity: number): void {
    if (this.selfCampsite) this.selfCampsite.CampsitePopularity = popularity;
  }

  /**
   * Changes the camp in place and returns that same object, so references handed out earlier show
   * the new text, too. Without a camp the result is null.
   */
  CampsiteDeclaration(_id: unknown, CampsiteDeclaration: string): LocalCampsite | null {
    return this.selfCampsite && Object.assign(this.selfCampsite, { CampsiteDeclaration });
  }

  CampsiteNotice(_id: unknown, CampsiteNotice: string): LocalCampsite | null {
    return this.selfCampsite && Object.assign(this.selfCampsite, { CampsiteNotice });
  }

  /**
   * Checks neither for an id that is already there nor against CampsiteLimit.
   */
  Approval(member: Member): void {
    this.selfCampsite?.CampsiteMembers.push(member);
  }

  CreateMember(ID: number): void {
    // Sample members get the power of the player's own team, as it is at this moment.
    const BattleNumber = APP.DATA.Team.GetCE();
    this.Approval({ ID, Nickname: `样板营员${ID}`, AFKTime: 0, BattleNumber, Job: 0, Level: 1 });
  }
}

/** Finished missions of the sample camp, by role. */
export class CampsiteMission {
  MissionInfo: object[] = [];
  FinishedMission: { roleID: number; FinishMissionIDs: number[] }[] = [];

  SetData(_reply?: unknown): void {
    this.MissionInfo = [];
    this.FinishedMission = [];
  }

  GetMissionInfo = () => this.MissionInfo;

  /**
   * Returns the stored list, not a copy; FinshMission relies on that to append to it. A role
   * without finished missions gives undefined, not an empty list.
   */
  GetFinishedMission(roleId: number): number[] | undefined {
    return this.FinishedMission.find(({ roleID }) => roleID === roleId)?.FinishMissionIDs;
  }

  FinshMission(roleID: number, mission: number): void {
    const known = this.GetFinishedMission(roleID);
    // A mission reported twice is listed twice.
    if (known) known.push(mission);
    else this.FinishedMission.push({ roleID, FinishMissionIDs: [mission] });
  }
}
