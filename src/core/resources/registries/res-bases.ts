import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

/** Views of the bases hub and the screens that it opens. */
export class ResBases extends ResLoadBase {
  readonly load = this.bulk(Bundle_Name.UI, 'bases/UIBases');

  readonly loadMonsterIllust = this.one('bases/monsterIllust/UIMonsterIllust');
  readonly loadMonsterDetail = this.one('bases/monsterIllust/UIMonsterDetail');
  readonly loadWallSkinUp = this.one('bases/wall/UIWallStarUp');
  readonly loadRank = this.one('bases/rank/UIRank');
  readonly loadProgressAwards = this.one('bases/rank/UIProgressAwards');
  readonly loadOtherPlayerInfo = this.one('bases/rank/UIOtherPlayerInfo');
  readonly loadUICanteen = this.one('bases/canteen/UICanteen');
  readonly loadUIAdventure = this.one('bases/adventure/UIAdventure');
  readonly loadUICompetition = this.one('bases/competition/UICompetition');
  readonly loadUIWorldBoss = this.one('bases/competition/UIWorldBoss');
  readonly loadUIWorldBossRankAward = this.one('bases/worldBoss/UIWorldBossRankAward');

  readonly loadWall = this.group('bases/wall/', 'UIWall', 'UIWallUp', 'UIWallSkin', 'UIWallSkillEquip');
  /** Separate from `loadDrawCard`, for draws on other screens. */
  readonly loadGachaAward = this.one('bases/draw/UIGachaAward');
  readonly loadDrawCard = this.group('bases/draw/', 'UIDrawCard', 'UIGachaAward');
  /** The machine from which partners come, and the stage on which a new one appears. */
  readonly loadPartnerEntrance = this.group('draw/', 'GumballMachine', 'PartnerStage');

  // Not called in this client

  isLoadUIWroldBossComplete(): boolean {
    return this.isExist('UIWorldBoss');
  }
}
