import { EventType } from '../../../core/events/event-type.ts';
import type { OpenedWith, ScreenName, ScreenOf } from '../../../core/screens.ts';
import { clock } from '../../../engine/clock/clock.ts';
import {
  at,
  audioManager,
  Button,
  Label,
  Node,
  onClick,
  registerController,
  Sprite,
  withView,
} from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import { cardView } from '../../ground/views.ts';
import { BattleResult } from '../../panels/battle-result.ts';
import { defeatAdvice } from '../../panels/defeat-advice.ts';
import { isTeamChooser } from '../../panels/team-choosers.ts';
import { BattleAnalyse } from '../../rules/battle-analyse.ts';
import type { BattleReport } from '../../rules/report.ts';
import { BattleMemberType } from '../../tables/enums/fights.ts';
import { BattleConfig, type StageConfig } from '../../tables/stages.ts';
import { playMusic } from '../../toolbox/audio/music.ts';
import { put } from '../../toolbox/widgets/index.ts';
import { BattleHandler } from '../director/battle-handler.ts';
import { completeReport } from '../director/complete-report.ts';
import type { Actor } from '../stage/actor.ts';
import { type Drop, DropManager } from '../stage/drops.ts';
import './battle-story.ts';
import { BossReward } from './boss-reward.ts';
import { FightFrame } from './fight-frame.ts';
import { loadFight } from './load-fight.ts';
import { ReplaySpeed } from './replay-speed.ts';

const TEAM_SIZE = 6;
const MOST_ROUNDS = 15;
/**
 * Rounds before the skip button shows, unless `SetSkipRound` is called: for stages of the map in `map/challenge.ts`,
 * for most modes in `data/modes/show-fight.ts`.
 */
const ROUNDS_BEFORE_SKIP = 2;
/** Seconds that the winners cheer before the replay ends. */
const SECONDS_CHEERING = 1;
/** Seconds until the last attacker is back at its place. */
const SECONDS_RETURNING = 0.25;
/** Slow motion after a hard hit. */
const HIT = { speed: 0.12, seconds: 0.06 };
/** Slow motion when the last fighter of a camp dies. */
const LAST_HIT = { speed: 0.3, seconds: 0.6 };

/**
 * Replays a fight that the server has calculated. The code that opens it sets what follows:
 *
 *     const replay = APP.BIZ.Active('BIZReplay', battleId, battleType, report);
 *     if (replay) replay.onFinished = () => replay.ShowResult('BIZBattleResult_Dungeon', battleId)?.ShowRewards(awards);
 */
export class BIZReplay extends withView({
  name: 'UIReplay',
  // Also loads the views that the end needs, so that it doesn't wait for their pictures
  load: cardView('replay/UIReplay', 'panels/UICardResult', 'panels/UICardStory'),
  layer: 2,
  isFull: true,
  ui: {
    frame: at('', FightFrame),
    BG: Node,
    ground: Node,
    Area: Node,
    front: Node,
    numbers: Node,
    btnSpeed: Button,
    speed: Label,
    btnSkip: Button,
    reward: BossReward,
  },
}) {
  battleType = 0;
  /** Called at the end of the replay, or when it is skipped. Without it, the replay closes. */
  onFinished: (() => void) | null = null;
  battleStart: (() => void) | null = null;
  /** Names of both sides. By default, the player and the strongest enemy. */
  names: readonly string[] = [];
  /** Swaps left and right, for fights in which the player was attacked. */
  Mirror = false;
  /** The stage, one of whose enemies may talk during the fight. */
  StageConfig: StageConfig | null = null;

  private battleId = 0;
  private report: BattleReport | null = null;
  private battle: BattleHandler | null = null;
  private speed: ReplaySpeed | null = null;
  private drops: DropManager | null = null;
  private rewards: readonly Drop[] = [];
  private maxRounds = MOST_ROUNDS;
  private fights = 1;
  private caption = '回合';
  private skipRound = ROUNDS_BEFORE_SKIP;
  private music = 'bgm_fight';
  private onSkip: (() => void) | null = null;
  private isOver = false;
  private result: BattleResult | null = null;
  /** Damage of the whole fight, shown in place of each skill's total. `hurt` is its final value. */
  private tally: { dealt: number; hurt: number } | null = null;

  override OnActive(battleId = 0, battleType = 0, told: BattleReport | null = null): Promise<void> {
    this.SetFight(battleId, battleType, told);
    return super.OnActive(battleId, battleType, told);
  }

  protected override async Prepare(progress: (percent: number) => void): Promise<void> {
    if (this.report) await loadFight(this.report, this.background, progress);
  }

  /** The fight counts even if its pictures can't be loaded: shows how it has ended. */
  override async GiveUp(): Promise<void> {
    const { report } = this;
    await this.GoBack();
    if (report) this.Conclude();
  }

  SetFight(battleId: number, battleType: number, told: BattleReport | null): void {
    const report = told && (APP.TestBattleReport ?? told);
    Object.assign(this, { battleId, battleType, report });
  }

  private get background(): string {
    return `fight/field-${BattleConfig.Get(this.battleId)?.Scene || 'breakfast'}`;
  }

  override OnOpen(_battleId?: number, _battleType?: number, _told?: BattleReport | null): void {
    const { ui, report } = this;
    // Without a report the player has come back to a finished fight: go back further
    if (!report) {
      APP.BIZ.FallBack();
      return;
    }
    clock.isLively = true;
    onClick(ui.btnSpeed, () => {
      this.speed?.chooseNext();
      this.SetBattleSpeed();
    });
    onClick(ui.btnSkip, () => {
      this.onSkip?.();
      this.finish();
    });
    put(ui.BG.getComponent(Sprite)!, this.background);
    ui.frame.showSides(report, this.names);
    playMusic(this.music);
    this.Listen(EventType.OnBattleDamage, ([camp, _pos, amount]) => this.countDamage(camp, amount));
    this.StartBattle();
  }

  override OnPassive(): void {
    this.OnClear();
    super.OnPassive();
    clock.isLively = false;
    playMusic();
  }

  // --- Options, set by the code that opens it

  SetMaxRoundCount(rounds: number): void {
    this.maxRounds = rounds;
  }

  /** The skip button shows after this round; 0 shows it at once. */
  SetSkipRound(round: number): void {
    this.skipRound = round;
  }

  SetBGM(name: string): void {
    this.music = name;
  }

  /** Goods that fallen enemies drop. */
  SetDrop(rewards: readonly Drop[]): void {
    this.rewards = rewards;
    this.drops?.Init(rewards);
  }

  /** For fights of several rounds: the number of fights, and which of them this one is. */
  SetTeamArenaTotalRound(total: number): void {
    this.fights = total;
  }

  SetTeamArenaRound(round: number): void {
    this.caption = `${round}/${this.fights}场`;
  }

  AddBtnSkipListener(callback: () => void): void {
    this.onSkip = callback;
  }

  /** Shows the chests of the camp's boss. They open by the damage, which is counted up to `hurt`. */
  ActiveBaseBossReward(hurt: number): void {
    this.tally = { dealt: 0, hurt };
    this.ui.reward.Begin(APP.DATA.CampBoss.GetDamagesRankGroup());
  }

  private countDamage(camp: number, amount: number): void {
    const { tally, ui } = this;
    if (!tally || camp !== BattleMemberType.DEFENSE) return;
    tally.dealt = Math.min(tally.hurt, tally.dealt + amount);
    ui.frame.showTotal('damage', tally.dealt);
    ui.reward.ShowDamage(tally.dealt);
  }

  /** The player's team by places: the skin or else the card at each, 0 for an empty place. */
  get fighters(): number[] {
    const ours = this.report?.attack_members ?? [];
    return Array.from({ length: TEAM_SIZE }, (_, i) => {
      const member = ours.find(({ pos }) => pos === i + 1);
      return member?.skin_id || member?.base_id || 0;
    });
  }

  /**
   * Shows the result of a fight that isn't replayed, over the present screen: `openReplay` in
   * `data/modes/open-replay.ts`.
   */
  Conclude(): void {
    APP.BIZ.Focus?.Refresh();
    this.onFinished?.();
  }

  /**
   * Opens a result screen over the fight. Its buttons replay the fight, or go back to the screen where it was
   * started. Without a running replay, it only closes.
   */
  ShowResult<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null {
    const { report, battleId } = this;
    const result = (this.IsActive ? this : APP.BIZ).Additive(name, ...args);
    if (!(result instanceof BattleResult)) return result;
    this.result = result;
    result.ShowTeam(this.fighters);
    if (report && !report.is_win) result.ShowLesson(defeatAdvice(report));
    if (!this.IsActive) {
      if (report) result.ShowRounds([new BattleAnalyse(completeReport(report))]);
      result.onBack = () => this.GoBack();
      return result;
    }
    result.ShowSpeaker(APP.BattleHandler.randomGirlID);
    let isLeaving = false;
    result.onBack = () => {
      if (isLeaving) return;
      isLeaving = true;
      const back = () => this.IsActive && this.GoBack();
      if (report?.is_win) APP.BattleStory.TryTriggerResultEnd(battleId, back);
      else back();
    };
    result.onPlayback = () => {
      this.CloseBranch(name);
      this.OnClear();
      // After the end has been seen, the replay can be skipped at once
      this.skipRound = 0;
      this.StartBattle();
    };
    return result;
  }

  /**
   * Closes the result and goes back to `screen`, by default to the one where the fight was started. Without a running
   * replay, the player stays where he is.
   */
  async GoBack(screen?: ScreenName<string>): Promise<void> {
    if (!this.IsActive) {
      this.result?.Leave();
      return;
    }
    const from = APP.BIZ.RecordArray.findLast((one) => one !== this && !isTeamChooser(one.Name));
    await APP.BIZ.FallBack(screen ?? from?.Name);
  }

  // --- From start to end

  /** Also restarts the replay, after `OnClear`. */
  StartBattle(): void {
    const { ui, report, battleId } = this;
    if (!report) return;
    this.isOver = false;
    const { frame } = ui;
    const battle = new BattleHandler(battleId, report, ui, {
      showRound: (round) => this.beginRound(round),
      showSkill: (...skill) => frame.showSkill(...skill),
      showTotal: (...total) => {
        if (!this.tally) frame.showTotal(...total);
      },
      showCombo: (isShown) => frame.showCombo(isShown),
      impact: (strength) => this.impact(strength),
      fallen: (actor) => this.noteDeath(actor),
      between: (then, roundOver) => {
        if (roundOver) APP.BattleStory.TryTriggerRoundOver(roundOver);
        APP.BattleStory.PlayDue(then);
      },
    });
    this.battle = APP.BattleHandler = battle;
    ui.btnSkip.node.active = !this.skipRound;
    let dropped = 0;
    this.drops = new DropManager(ui.numbers, frame.endPos, () => frame.ShowDropCount(++dropped));
    this.drops.Init(this.rewards);
    this.speed = new ReplaySpeed(battle.report);
    ui.speed.text = `x${this.speed.chosen}`;
    this.OnUpdate = (seconds) => battle.update(seconds);
    // Begins after the stories. Until then, the code that opened the replay can set its options
    const { BattleStory } = APP;
    const begin = () => {
      if (!battle.isValid || !this.IsActive) return;
      this.SetBattleSpeed();
      if (this.Mirror) battle.Arena.Formation.Mirror();
      this.battleStart?.();
      this.talk(battle);
      battle.play(() => this.end(battle));
    };
    BattleStory.TryTriggerStart(battleId, () => BattleStory.TryGirlCardSHOWN(battleId, begin));
  }

  OnClear(): void {
    this.battle?.Leave();
    this.battle = null;
    this.speed?.reset();
    this.OnUpdate = null;
    if (!this.ui) return;
    const { frame, ground, Area, front, numbers } = this.ui;
    for (const layer of [ground, Area, front, numbers]) layer.destroyAllChildren();
    frame.clear();
  }

  /** Lets the survivors cheer, then ends the replay. */
  private end(battle: BattleHandler): void {
    battle.wait(SECONDS_RETURNING, () => {
      for (const { isAlived, ActorBehavior } of battle.Director.GetAllActors())
        if (isAlived) ActorBehavior.Cheer();
      battle.wait(SECONDS_CHEERING, () => this.finish());
    });
  }

  private finish(): void {
    if (this.isOver || !this.IsActive) return;
    this.isOver = true;
    this.battle?.Leave();
    this.speed?.reset();
    const goOn = () => {
      if (!this.IsActive) return;
      if (this.onFinished) this.onFinished();
      else this.Leave();
    };
    if (this.report?.is_win) APP.BattleStory.TryTriggerEnd(this.battleId, goOn);
    else goOn();
  }

  // --- During the fight

  SetBattleSpeed(): void {
    this.speed?.apply();
    this.ui.speed.text = `x${this.speed?.chosen}`;
  }

  private beginRound(round: number): void {
    this.ui.frame.showRound(round, this.maxRounds, this.caption);
    this.ui.btnSkip.node.active = round > this.skipRound;
  }

  /** Shakes the field and slows time down for a moment. */
  private impact(strength: number, blow = HIT): void {
    this.ui.frame.shake(strength);
    this.speed?.slowDown(blow);
  }

  private noteDeath(actor: Actor): void {
    const { Arena, EmiterHandle } = APP.BattleHandler;
    APP.BattleStory.TryTriggerUnitDie(actor.ActorID);
    for (const emiter of EmiterHandle.Achieve('puff', actor.GO)) emiter.SetTime(0.5, 0);
    audioManager.playEffect('enemyDown');
    const left = Arena.BattleMembers[actor.Camp].filter(({ isAlived }) => isAlived).length;
    if (left) this.impact(0.7);
    else this.impact(1.6, LAST_HIT);
    if (actor.Camp === BattleMemberType.DEFENSE) this.drops?.UnitDie(actor, left);
  }

  private talk({ Arena }: BattleHandler): void {
    const { StageConfig: stage } = this;
    if (!stage?.chat) return;
    const enemies = Arena.BattleMembers[BattleMemberType.DEFENSE];
    enemies.find(({ ActorID }) => ActorID === stage.EnemySpine)?.TurnonMonsterTalk(stage);
  }

  // Not called in this client

  /** Sounds keep their speed, as faster ones would be higher. */
  SetAudioSpeed(): void {}
}

registerController('BIZReplay', BIZReplay);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZReplay: BIZReplay;
  }
}

declare module '../../ground/app.ts' {
  interface CardServices {
    /** The last fight that was replayed. Its result and its statistics read it. */
    BattleHandler: BattleHandler;
    /** For debugging: a report that is replayed in place of every other. */
    TestBattleReport?: BattleReport;
  }
}
