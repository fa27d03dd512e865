/*
 * Runs the screen of the camp boss fight. `OnOpen` stores the scheduled run, draws what the tables
 * already tell, and asks the server for the rest through `load`; its answer unlocks the attack
 * button and the boxes. From then on `showTimes` decides each second whether the player can
 * attack, must pause or has to leave, while `OnRefresh` redraws damage and boxes. The end comes
 * either from the server's result or from the clock, and both ways lead through `goBack`.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { showDialog } from '../../../net/feedback.ts';
import { withTeam } from '../../panels/with-team.ts';
import { damageProgress } from '../../rules/camp.ts';
import { CampsiteWantedConfig } from '../../tables/camp.ts';
import { ActivityType, MiniUserInfoType as Flag } from '../../tables/enums/modes.ts';
import { VIPConfig } from '../../tables/shops.ts';
import { NewBuffConfig } from '../../tables/stages.ts';
import {
  APP,
  at,
  Button,
  C2S,
  CardFigure,
  cardView,
  cell,
  copies,
  eachSecond,
  GetBattleBuffIcon,
  GetEnemyNameById,
  ImageChange,
  ifStaying,
  Label,
  Node,
  onClick,
  ProgressBar,
  registerController,
  report,
  ShowCommonBuffDesc,
  ShowHowToPlay,
  Sprite,
  shortCount,
  toast,
  tween,
  withView,
  word,
} from '../../toolbox/index.ts';
import type { ScheduledEvent } from '../../wire/records.ts';
import { chooseTeam } from './boss-fight.ts';

/**
 * Upper limit on the members whose data is requested for the figures.
 */
const MAX_FIGURES = 17;
/** Only the nearest figures run up to the boss. */
const RUNNERS = 9;

/** Seconds to wait for the server's final result after the boss has left. */
const RESULT_WAIT = 30;

/**
 * The fight against the camp's boss: all members can attack it, and the player's best damage unlocks boxes. Hours and
 * the pause between two attacks: `content/card-game/tables/camp.ts`; damage for each box:
 * `server/card-game/camps/boss.ts`. Attacks are free and not limited.
 */
class BIZBaseBoss extends withView({
  name: 'UICampsiteBoss',
  load: cardView('camp/UICampsiteBoss', 'camp/UIBossBarrage'),
  layer: 2,
  isFull: true,
  ui: {
    boss: CardFigure,
    boss_name: at('content/field/plate/text', Label),
    enemyBuffGroup: copies({ icon: at('', Sprite) }),
    playerBuffGroup: copies({ icon: at('', Sprite) }),
    pos: [cell({ girl: CardFigure, role_name: Label })],
    player: at('content/field/player_unit', cell({ girl: CardFigure, role_name: Label })),
    time_number: Label,
    btn_help: Button,
    btn_reward: Button,
    nowflag: Label,
    slider: ProgressBar,
    reward: [cell({ chest: ImageChange, rays: Node, goal: at('goal/text', Label), dot: Node })],
    btn_attack: Button,
    btn_attack_CD: Button,
    cooldown: at('content/shelf/btn_attack_CD/label', Label),
    btn_turn: Button,
    turnText: at('content/shelf/btn_turn/label', Label),
    btnBack: Button,
  },
}) {
  /**
   * Whether the server has answered the latest `load`. Until then no attack can start and no box
   * can be claimed.
   */
  private isSynced = false;
  /** The boss run that this screen shows. Stored, because the schedule returns the next run as soon as this one ends. */
  private event: ScheduledEvent | undefined;

  override OnOpen(): void {
    const { ui } = this;
    const { CampBoss, Activity } = APP.DATA;
    // Set before the checks below, so that the back button works even when the method returns
    // early.
    onClick(ui.btnBack, () => this.Leave());
    // `LostCamp` leads a player who was expelled during a fight to the list of camps
    if (!APP.DATA.Campsite.GetSelfCampsite()) return;
    // Must come before `isRunning`, `actID` and `row`, which all read the stored event.
    this.event = Activity.GetActivityInfo(ActivityType.CampBoss);
    if (!this.isRunning) {
      this.Leave();
      return;
    }
    onClick(ui.btn_help, () => ShowHowToPlay(word('Base_Boss_Desc')));
    onClick(ui.btn_reward, () =>
      CampBoss.GetDamageRank(
        this.actID,
        ifStaying((ranking) => this.Additive('BIZCampBossDamageRank', ranking)),
      ),
    );
    onClick(ui.btn_attack_CD, () => toast(word('boss_attck_cd')));
    onClick(ui.btn_attack, () => withTeam(() => chooseTeam(this.row)));
    onClick(ui.btn_turn, () => {
      if (CampBoss.GetbarrageOpen()) CampBoss.CloseBarrage();
      else CampBoss.OpenBarrage();
      this.Refresh();
    });
    onClick(ui.boss.node, () => ui.boss.Play('atk1'));
    // Has its counterpart in `OnPassive`, which removes the barrage again.
    CampBoss.InitBarrage();
    CampBoss.MarkSeen();
    CampBoss.ListenEndAlways((result) => {
      // With this screen in front, the player goes back first and then sees the result. Otherwise
      // the result is cached, and `BIZBaseBossClose` asks for it when it opens.
      if (APP.BIZ.Focus === this)
        void this.goBack().then(() => Activity.ShowEndMsg(ActivityType.CampBoss, result));
      else Activity.CacheEndMsg(ActivityType.CampBoss, result);
    });
    this.showBoss();
    this.load();
    eachSecond(ui.time_number, () => this.showTimes());
    APP.Helper.RedPointHelper.Refresh();
  }

  private load(): void {
    // Cleared first: `OnRefresh` loads again when synced data has gone, and would otherwise start
    // a second request while this one is on its way.
    this.isSynced = false;
    APP.DATA.CampBoss.SyncEnterInfo(() => {
      if (!this.IsActive) return;
      // Set before the refresh, which reads it to mark the boxes that are ready.
      this.isSynced = true;
      this.Refresh();
      this.showMembers();
      this.fillSlider();
    });
  }

  override OnPassive(): void {
    APP.DATA.CampBoss.UninstallBarrage();
    super.OnPassive();
  }

  /**
   * Closing the screen this way also reports the exit to the server, since it goes through
   * `goBack`.
   */
  override Leave(): void {
    void this.goBack();
  }

  /** Leads to the camp, wherever the player came from: after a fight, the previous screen is another one. */
  private async goBack(): Promise<void> {
    report(C2S('campboss.CampBossQuit'), {});
    await APP.BIZ.FallBack(
      APP.BIZ.RecordArray.some(({ Name }) => Name === 'BIZCampsiteMap') ? 'BIZCampsiteMap' : null,
    );
  }

  /**
   * The start belongs to the run, the end doesn't. Without an event `st` is 0, so nothing is
   * running.
   */
  private get isRunning(): boolean {
    const { st = 0 } = this.event ?? {};
    return st > 0 && st <= APP.TIME.Now() && APP.TIME.Now() < st + this.row.lastTime;
  }

  private get actID(): number {
    return this.event?.param ?? 1;
  }

  /**
   * Relies on the table having a row for the event's `param`, and for 1 when there is no event.
   */
  private get row(): CampsiteWantedConfig {
    return CampsiteWantedConfig.Get(this.actID)!;
  }

  private showBoss(): void {
    const { ui, row } = this;
    const bossID = APP.DATA.Activity.GetNowCampBossID() ?? 0;
    ui.boss.Show(bossID);
    ui.boss_name.text = GetEnemyNameById(bossID);
    // The buffs for the players' side appear only from a certain age of the server on; the boss's
    // buffs are always listed.
    const isAge = APP.TIME.GetServerOpenDay() >= settingOf('BuffOpenDay');
    const groups = [
      [ui.enemyBuffGroup, row.buffEffect2],
      [ui.playerBuffGroup, isAge ? row.buffEffect1 : []],
    ] as const;
    for (const [group, buffs] of groups) {
      group.show(buffs, ({ node, icon }, buff) => {
        void GetBattleBuffIcon(NewBuffConfig.Get(buff)?.BuffIcon ?? '', icon);
        onClick(node, () => ShowCommonBuffDesc(buff));
      });
    }
    const { girl, role_name } = ui.player;
    const { defaulthome, nickName } = APP.DATA.Player;
    girl.ShowHost(APP.DATA.CardSkins.GetCardSkin(defaulthome));
    role_name.text = nickName;
  }

  // --- Countdowns

  private showTimes(): void {
    const { ui, row } = this;
    const { CampBoss, Campsite } = APP.DATA;
    const now = APP.TIME.Now();
    const left = (this.event?.st ?? 0) + row.lastTime - now;
    ui.time_number.text = APP.TIME.S2HMS(Math.max(0, left));
    // Rounded up, so that the button doesn't return a fraction of a second early. With an attack
    // at 1000, a pause of 300 and the time 1075.2, the rest is 225 seconds, shown as 3 and 45.
    const rest = Math.ceil(CampBoss.GetAtkTime() + row.attackCD - now);
    // Before the first answer both buttons can be hidden: no pause is known yet, but an attack
    // isn't allowed either.
    ui.btn_attack.node.active = rest <= 0 && this.isSynced;
    ui.btn_attack_CD.node.active = rest > 0;
    // If the pause lasts as long as the boss stays or longer, no further attack is possible, and
    // the text says so instead of counting down.
    ui.cooldown.text =
      rest < left
        ? word('boss_rests', Math.floor(rest / 60), String(rest % 60).padStart(2, '0'))
        : word('boss_enough');
    if (left > 0) return;
    // Overrides the choice above, which looks at the pause and not at the end of the run.
    ui.btn_attack.node.active = false;
    // A player who has attacked soon receives the final result, which closes this screen
    if (CampBoss.GetAtkcnt() && left > -RESULT_WAIT) return;
    // Reached at once by a player without attacks, otherwise when `left` is -30 or less. The timer
    // must stop here, or the message would return each second.
    ui.time_number.unscheduleAllCallbacks();
    if (!Campsite.GetSelfCampsite()) {
      showDialog(word('boss_over_no_camp_tips'), () => void APP.BIZ.FallBack(APP.BIZ.HOME));
      return;
    }
    toast(word('boss_over'));
    this.Leave();
  }

  // --- Other members at the boss

  private showMembers(): void {
    // A member who is listed twice gets one figure.
    const uids = [...new Set(APP.DATA.CampBoss.GetShowUid())].slice(0, MAX_FIGURES);
    if (!uids.length) return;
    const flags = Flag.getFlagUserName | Flag.getFlagUserMilitary | Flag.getFlagUserHome;
    APP.Helper.NetworkHelper.GetRankListUserInfos(flags, uids, (users) => {
      if (!this.IsActive) return;
      for (const [i, { node, girl, role_name }] of this.ui.pos.entries()) {
        const user = users[i];
        // Places without a member stay hidden.
        node.active = !!user;
        if (!user) continue;
        girl.ShowHost(user.defaulthome);
        role_name.text = user.name;
        onClick(node, () => this.Additive('BIZPlayerInfo', user.uid));
      }
      this.sendNext(Math.min(users.length, RUNNERS));
    });
  }

  /** Every few seconds, one of the members' figures runs up to the boss, attacks it, and walks back. */
  private sendNext(runners: number): void {
    const { ui } = this;
    ui.scheduleOnce(
      () => {
        // Draws from the first `runners` places only.
        const { node, girl, role_name } = ui.pos[Math.floor(Math.random() * runners)]!;
        // Read before the run starts, because the last movement brings the figure back to this
        // place.
        const { x, y } = node;
        // The figure stops on the side it came from, so it doesn't cross the boss.
        const aside = x < 0 ? -205 : 205;
        girl.Play('walk');
        role_name.node.active = false;
        tween(node)
          .to(0.7, { x: aside, y: 104 }, 'sineInOut')
          .call(() => {
            girl.Play('atk1');
            ui.boss.Play('walk');
          })
          .delay(0.9)
          .to(1.4, { x, y }, 'sineInOut')
          .call(() => {
            role_name.node.active = true;
            // Called only when the figure is back. A run takes 0.7 + 0.9 + 1.4 = 3 seconds and the
            // next one waits 2 to 5 more, so runs start 5 to 8 seconds apart.
            this.sendNext(runners);
          })
          .start();
      },
      2 + 3 * Math.random(),
    );
  }

  // --- The player's best damage, and its boxes

  override OnRefresh(): void {
    const { ui } = this;
    const { CampBoss } = APP.DATA;
    ui.turnText.text = word(CampBoss.GetbarrageOpen() ? 'close_barrage' : 'open_barrage');
    const most = CampBoss.GetMaxDamage();
    const goals = CampBoss.GetDamagesRankGroup();
    // The boss's arrival begins a period, which drops all loaded data
    if (this.isSynced && !goals.length && this.isRunning) this.load();
    // With goals of 100, 500 and 2000, a best damage of 700 aims at 2000. A best of 3000 has
    // passed them all and keeps the last goal; without goals the text shows 0.
    const next = goals.find((goal) => most < goal) ?? goals.at(-1) ?? 0;
    ui.nowflag.text = `${word('today_max_damage')}：${shortCount(most)}/${shortCount(next)}`;
    for (const [i, { node, chest, rays, goal, dot }] of ui.reward.entries()) {
      const threshold = goals[i] ?? 0;
      const isClaimed = CampBoss.IsGetDamageReward(threshold);
      const isReady = this.isSynced && threshold < most && !isClaimed;
      chest.ShowImage(Number(isClaimed));
      rays.active = isReady;
      dot.active = isReady;
      goal.text = shortCount(threshold);
      // Set on each refresh, since `isReady` is fixed at the time of drawing. A box that can't be
      // claimed opens a preview of its content.
      onClick(node, () => {
        if (isReady) CampBoss.GetDamageReward(threshold, () => this.Refresh());
        else this.preview(i);
      });
    }
  }

  private preview(box: number): void {
    const pop = this.Additive('BIZGetItem', this.row.DamgeReward[box] ?? 0);
    pop?.SetTitle(word('awards_preview'));
    // The extra content for the player's VIP level is added only if the table has some for this
    // box.
    const more = VIPConfig.Get(APP.DATA.Role.vip)?.BossReward[box];
    if (more) pop?.SetBaseBossVipDrop(more);
  }

  /** Moves the damage bar from the previous best damage to the new one. */
  private fillSlider(): void {
    const { slider } = this.ui;
    const { CampBoss } = APP.DATA;
    const goals = CampBoss.GetDamagesRankGroup();
    const most = damageProgress(CampBoss.GetMaxDamage(), goals);
    // After a new record the bar starts at the old best and jumps to the new one half a second
    // later. Otherwise it stands at the best damage from the start.
    slider.progress = CampBoss.GetNewHurtFlag() ? damageProgress(CampBoss.GetLastMaxDamage(), goals) : most;
    slider.scheduleOnce(() => {
      slider.progress = most;
    }, 0.5);
  }
}

registerController('BIZBaseBoss', BIZBaseBoss);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZBaseBoss: BIZBaseBoss;
  }
}
