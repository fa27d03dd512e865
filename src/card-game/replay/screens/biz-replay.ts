import { SystemConfig } from '../../../config/legacy/SystemConfig.ts';
import { Platform } from '../../../core/platform/platform.ts';
import type { OpenedWith, ScreenName, ScreenOf } from '../../../core/screens.ts';
import { schedule, unschedule } from '../../../engine/clock/scheduler.ts';
import { stopTweens } from '../../../engine/clock/tween.ts';
import {
  audioManager,
  Button,
  Label,
  Node,
  onClick,
  registerController,
  Sprite,
  tween,
  withView,
} from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import { cardView } from '../../ground/views.ts';
import { word } from '../../ground/words.ts';
import { BattleResult } from '../../panels/battle-result.ts';
import type { BattleReport, MemberRecord } from '../../rules/report.ts';
import { BattleMemberType } from '../../tables/enums/fights.ts';
import type { StageConfig } from '../../tables/stages.ts';
import { facePath, put } from '../../toolbox/widgets/index.ts';
import { BattleHandler, type BattleShow } from '../director/battle-handler.ts';
import type { Actor } from '../stage/actor.ts';
import { type Drop, DropManager } from '../stage/drops.ts';
import { EFFECTS } from '../stage/effects.ts';
import { figureOf, nameOf } from '../stage/figures.ts';
import { loadPrefabs } from '../stage/prefabs.ts';
import './battle-story.ts';
import { tempoOf } from './tempo.ts';

const SPEED = 'ReplaySpeed';
/** How slowly time goes at a blow that is felt, and for how long; and when it decides the fight. */
const BLOW = { pace: 0.12, seconds: 0.06 };
const LAST_BLOW = { pace: 0.3, seconds: 0.6 };
const SPEEDS = [1, 2, 3];
const MOST_ROUNDS = 15;
const PLACES = 6;
/** So that the last blow can be seen, and those who are glad of it. */
const AFTERMATH = 1.1;
/** How dark it gets around who does something great. */
const DUSK = 120;

/**
 * Shows a fight that the server has reckoned. Whoever opens it says what comes after it:
 *
 *     const replay = APP.BIZ.Active('BIZReplay', battleId, battleType, report);
 *     if (replay) replay.onFinished = () => replay.ShowResult('BIZBattleResult_Dungeon', battleId)?.ShowRewards(awards);
 */
export class BIZReplay
  extends withView({
    name: 'UIReplay',
    load: cardView('replay/UIReplay'),
    layer: 2,
    isFull: true,
    ui: {
      field: Node,
      BG: Node,
      shade: Node,
      ground: Node,
      Area: Node,
      front: Node,
      numbers: Node,
      face: [Sprite],
      name: [Label],
      caption: Label,
      roundText: Label,
      banner: Node,
      partner: Node,
      partnerFace: Sprite,
      skillFace: Sprite,
      skillName: Label,
      total: Node,
      totalCaption: Label,
      totalText: Label,
      combo: Node,
      btnSpeed: Button,
      speed: Label,
      btnSkip: Button,
    },
  })
  implements BattleShow
{
  battleType = 0;
  /** Set by the one who opens it: the replay is over, or was skipped. */
  onFinished: (() => void) | null = null;
  battleStart: (() => void) | null = null;
  /** Of a stage: one of its enemies has something to say. */
  StageConfig: StageConfig | null = null;

  private battle: BattleHandler | null = null;
  private battleId = 0;
  private report: BattleReport | null = null;
  private drops: DropManager | null = null;
  private rewards: readonly Drop[] = [];
  private maxRounds = MOST_ROUNDS;
  private skipRound = 0;
  private tempo = 1;
  private onSkip: (() => void) | null = null;
  private isOver = false;

  override async OnOpen(battleId = 0, battleType = 0, report: BattleReport | null = null): Promise<void> {
    // Nobody comes back to a fight that is over: the way back leads past it
    if (!report) {
      APP.BIZ.FallBack();
      return;
    }
    Object.assign(this, { battleId, battleType, report });
    const { ui } = this;
    onClick(ui.btnSpeed, () => this.nextSpeed());
    onClick(ui.btnSkip, () => this.skip());
    this.showSides(report);
    this.SetBGM('bgm_fight');
    const members = [
      ...[...report.attack_members, ...report.defense_members],
      ...[...(report.attack_pets ?? []), ...(report.defense_pets ?? [])],
    ];
    const figures = members.map((member) => `figure/${figureOf(member)}`);
    await loadPrefabs(['replay/ACTORS', 'replay/JumpWord', ...EFFECTS, ...figures]);
    if (!ui.isOpen) return;
    this.StartBattle();
  }

  override OnPassive(): void {
    this.OnClear();
    APP.TimeScaleManager.SetTimeScale(1);
    super.OnPassive();
    this.SetBGM('bgm_zhucheng');
  }

  // --- For the one who opens it

  SetMaxRoundCount(rounds: number): void {
    this.maxRounds = rounds;
  }

  /** From the end of that round on the rest can be skipped; at once without this. */
  SetSkipRound(round: number): void {
    this.skipRound = round;
  }

  SetBGM(name: string): void {
    Platform.bgmAudio.play(name, audioManager.bgmVolume, true);
  }

  SetDrop(rewards: readonly Drop[]): void {
    this.rewards = rewards;
    this.drops?.Init(rewards);
  }

  /** Several fights that belong together: which of how many this one is. */
  SetTeamArenaRound(round: number, total: number): void {
    this.ui.caption.text = `${round}/${total}场`;
  }

  AddBtnSkipListener(callback: () => void): void {
    this.onSkip = callback;
  }

  /** The damage for which a boss has something to give. */
  ActiveBaseBossReward(hurt: number): void {
    this.showTotal('damage', hurt);
  }

  // --- From the start to the end

  /** Also once more from its start, after `OnClear`. */
  StartBattle(): void {
    const { ui, report } = this;
    if (!report) return;
    this.isOver = false;
    this.battle = APP.BattleHandler = new BattleHandler(this.battleId, report, ui, this);
    this.drops = new DropManager(ui.numbers, { x: 300, y: -600 }, () => {});
    this.drops.Init(this.rewards);
    this.tempo = tempoOf(this.battle.report);
    this.SetBattleSpeed();
    this.OnUpdate = (seconds) => this.battle?.update(seconds);
    const { battle } = this;
    APP.BattleStory.TryTriggerStart(this.battleId, () => {
      if (!battle.isValid) return;
      this.battleStart?.();
      this.talk();
      battle.play(() => this.end());
    });
  }

  /** Whoever still stands is glad of it. */
  private end(): void {
    const { battle } = this;
    for (const { isAlived, ActorBehavior } of battle?.Arena.fighters ?? [])
      if (isAlived) ActorBehavior.Play('walk', true);
    battle?.wait(AFTERMATH, () => this.finish());
  }

  OnClear(): void {
    this.battle?.Leave();
    this.battle = null;
    this.OnUpdate = null;
    unschedule(this.endImpact, null);
    if (!this.ui) return;
    const { ground, Area, front, numbers, banner, total, combo } = this.ui;
    for (const layer of [ground, Area, front, numbers]) layer.destroyAllChildren();
    for (const node of [banner, total, combo]) node.active = false;
  }

  /** A result over the fight, with both ways on from it: the fight once more, or back to where it was begun. */
  ShowResult<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null {
    const result = this.Additive(name, ...args);
    if (!(result instanceof BattleResult)) return result;
    const places = Array.from({ length: PLACES }, (_, i) => i + 1);
    const ours = this.report?.attack_members ?? [];
    result.ShowTeam(places.map((place) => ours.find(({ pos }) => pos === place)?.base_id ?? 0));
    result.onBack = () => APP.BIZ.FallBack();
    result.onPlayback = () => {
      this.CloseBranch(name);
      this.OnClear();
      this.StartBattle();
    };
    return result;
  }

  private skip(): void {
    this.onSkip?.();
    this.finish();
  }

  private finish(): void {
    if (this.isOver || !this.IsActive) return;
    this.isOver = true;
    this.battle?.Leave();
    APP.TimeScaleManager.SetTimeScale(1);
    const goOn = () => {
      if (this.onFinished) this.onFinished();
      else this.Leave();
    };
    if (this.report?.is_win) APP.BattleStory.TryTriggerEnd(this.battleId, goOn);
    else goOn();
  }

  // --- Speed

  private get chosenSpeed(): number {
    return APP.PlayerPrefsManager.GetInt(SPEED, SPEEDS[0]!);
  }

  SetBattleSpeed(speed = this.chosenSpeed): void {
    APP.PlayerPrefsManager.SetInt(SPEED, speed);
    this.ui.speed.text = `x${speed}`;
    APP.TimeScaleManager.SetTimeScale(speed * this.tempo);
  }

  private nextSpeed(): void {
    const next = SPEEDS[(SPEEDS.indexOf(this.chosenSpeed) + 1) % SPEEDS.length]!;
    this.SetBattleSpeed(next);
  }

  // --- Around the field

  private showSides({ attack_members, defense_members }: BattleReport): void {
    const { face, name } = this.ui;
    [attack_members, defense_members].forEach((members, i) => {
      const leader = strongest(members);
      put(face[i]!, leader ? facePath(figureOf(leader)) : '');
      name[i]!.text = i ? nameOf(leader?.base_id ?? 0) : APP.DATA.Role.name;
    });
  }

  /** One of the enemies of a stage has something to say. */
  private talk(): void {
    const { battle, StageConfig: stage } = this;
    const [next, stay] = ['BattleChatNextTime', 'BattleChatStopTime'].map(
      (key) => SystemConfig.Get(key)?.[0] ?? 0,
    );
    const speaker = battle?.Arena.fightersOf(BattleMemberType.DEFENSE).find(
      ({ ActorID }) => ActorID === stage?.EnemySpine,
    );
    if (!stage?.chat || !speaker) return;
    battle!.wait(next!, () => {
      speaker.HeadInfo.Talk(word(`battle_chat_${stage.ID}_${stage.Difficulty}`));
      battle!.wait(stay!, () => speaker.HeadInfo.Talk(''));
    });
  }

  showRound(round: number): void {
    APP.BattleStory.TryTriggerRoundOver(round - 1);
    const { roundText } = this.ui;
    roundText.text = `${round}/${Math.max(round, this.maxRounds)}`;
    roundText.node.setScale(1.6);
    tween(roundText.node).to(0.25, { scaleX: 1, scaleY: 1 }, 'backOut').start();
    this.ui.btnSkip.node.active = round > this.skipRound;
  }

  showSkill(caster: Actor | null, supporter: Actor | null, name: string): void {
    const { shade, banner, partner, partnerFace, skillFace, skillName } = this.ui;
    if (!caster) return;
    put(skillFace, facePath(caster.figure));
    partner.active = supporter !== null;
    if (supporter) put(partnerFace, facePath(supporter.figure));
    skillName.text = name;
    shade.active = true;
    tween(shade)
      .to(0.12, { opacity: DUSK })
      .delay(0.5)
      .to(0.3, { opacity: 0 })
      .call(() => {
        shade.active = false;
      })
      .start();
    banner.active = true;
    banner.x = -540;
    tween(banner)
      .to(0.16, { x: -228 }, 'backOut')
      .delay(0.75)
      .to(0.14, { x: -540 }, 'quadIn')
      .call(() => {
        banner.active = false;
      })
      .start();
  }

  showTotal(kind: 'damage' | 'cure', amount: number): void {
    const { total, totalCaption, totalText } = this.ui;
    stopTweens(total);
    if (!amount) {
      // It can still be read
      tween(total).delay(0.3).to(0.2, { opacity: 0 }).start();
      return;
    }
    total.active = true;
    total.opacity = 255;
    totalCaption.text = kind === 'cure' ? '总回复' : '总伤害';
    totalText.text = String(amount);
  }

  showCombo(isShown: boolean): void {
    this.ui.combo.active = isShown;
  }

  /** The field shakes, and time stands still for a moment. */
  impact(strength: number, { pace, seconds } = BLOW): void {
    const { field } = this.ui;
    tween(field)
      .to(0.03, { x: 9 * strength, y: -7 * strength })
      .to(0.04, { x: -7 * strength, y: 5 * strength })
      .to(0.05, { x: 0, y: 0 })
      .start();
    APP.TimeScaleManager.SetTimeScale(pace * this.chosenSpeed);
    // The timer runs on the slowed clock, too
    schedule(this.endImpact, null, { delay: pace * seconds, repeat: 0 });
  }

  private readonly endImpact = () => this.SetBattleSpeed();

  between(then: () => void): void {
    APP.BattleStory.PlayDue(then);
  }

  fallen(actor: Actor): void {
    const { battle } = this;
    if (!battle) return;
    APP.BattleStory.TryTriggerUnitDie(actor.ActorID);
    const { x, y } = actor.GO;
    for (const emiter of battle.Emiters.Achieve('puff', { x, y })) emiter.SetTime(0.5, 0);
    audioManager.playEffect('enemyDown');
    const left = battle.Arena.fightersOf(actor.Camp).filter(({ isAlived }) => isAlived).length;
    this.impact(left ? 0.7 : 1.6, left ? undefined : LAST_BLOW);
    if (actor.Camp === BattleMemberType.DEFENSE) this.drops?.UnitDie(actor, left);
  }
}

const strongest = (members: readonly MemberRecord[]): MemberRecord | undefined =>
  [...members].sort((a, b) => b.max_hp - a.max_hp)[0];

registerController('BIZReplay', BIZReplay);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZReplay: BIZReplay;
  }
}

declare module '../../ground/app.ts' {
  interface CardServices {
    /** The last fight that was shown: its result and its statistics ask it. */
    BattleHandler: BattleHandler;
  }
}
