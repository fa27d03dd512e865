/*
 * Shows the state of the guild boss, strengthens the guild's attack and starts the fight. A
 * refresh reads the numbers from the guild manager and the stage data, then restarts the two
 * countdowns, one for the boss's hours and one for the strengthening. Both actions check their
 * conditions before anything is sent or entered, and answer with a toast if one fails.
 */
import { C2S_GuildBossBuyBuff } from '../../codec/index.ts';
import { GangManager, secondsUntilClosing } from '../../data/index.ts';
import {
  APP,
  askOnce,
  audioManager,
  BattleType,
  EnterBattle,
  EventType,
  GoodsList,
  goodsOf,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  StateButton,
  textOf,
  toast,
  withView,
} from '../../ui/index.ts';
import { countDown } from '../countdown.ts';

const STRENGTHEN = '强化';
const INACTIVE = 10052;
const USED_UP = 10749;
const TOP_LEVEL = 10776;
const STRENGTHENED = 10777;
const IS_STRONG = 10778;
const SETTLING = 10779;
const ENDS_IN = 10780;

/**
 * The guild boss: members fight it each day for damage rewards. Each member can strengthen the attack of all members
 * for the day, for free. Hours and strengthening: `content/tables/social/guild.ts`; fights a day:
 * `Parameter.GuildBossChallengesPerDay`. All of it starts again at midnight.
 */
class BIZGangBoss extends withView({
  name: 'UIGangBoss',
  load: () => resourceManager.resGuild.loadUIGangBoss(),
  layer: 2,
  isFull: true,
  back: ['bottom/btnBack'],
  ui: {
    timeLimit: Label,
    btnRank: Node,
    btnReward: Node,
    bonus: Label,
    layers: Label,
    buffTime: Label,
    btnStrengthen: StateButton,
    ownHurt: Label,
    guildHurt: Label,
    awards: GoodsList,
    btnChallenge: Node,
    left: Label,
  },
}) {
  private readonly guild = GangManager.getInstance();
  /**
   * The entry with id 1 supplies the limits, the bonus and the awards used here, so it must exist.
   */
  private readonly boss = ResTablesConfig.Ins.getTableByName('TableGangBoss')[1]!;

  override OnOpen(): void {
    const { ui, boss } = this;
    onClick(ui.btnStrengthen.node, () => this.strengthen());
    onClick(ui.btnReward, () => this.Additive('BIZGangBossReward'));
    onClick(ui.btnRank, () => this.Additive('BIZGangBossRank'));
    onClick(ui.btnChallenge, () => this.challenge());
    ui.awards.Show(boss.award.map(goodsOf));
    this.Listen(EventType.OnGuildBossChange, () => this.Refresh());
  }

  private startWindow(): void {
    const { timeLimit } = this.ui;
    // Safe to repeat on every refresh, because `countDown` replaces the one still running on the
    // label. With no seconds left it goes straight to the closing text.
    countDown(
      timeLimit,
      secondsUntilClosing(APP.DATA.Stage.GuildBossTimeRanges, APP.TIME.Date()),
      (clock) => textOf(ENDS_IN, clock),
      () => {
        timeLimit.text = textOf(SETTLING);
      },
    );
  }

  override OnRefresh(): void {
    const { ui, boss, guild } = this;
    const { stren, totalHurt, nxtRstTm } = guild.getGuildBossInfo();
    const user = guild.getUserGuildInfo();
    const { num = 0 } = APP.DATA.Stage.Stage.get(BattleType.GuildBoss) ?? {};
    // `num` is the number of fights already used today; without a record it counts as 0. The
    // result never drops below 0.
    ui.left.text = String(Math.max(0, boss.dailyChallengeTime - num));
    this.startWindow();
    // `addAttr` is in tenths of a percent for each layer: with 10, three layers give 10 * 3 / 10,
    // shown as `+3%`.
    ui.bonus.text = `+${(boss.addAttr * stren) / 10}%`;
    ui.layers.text = `${stren}/${boss.maxStrenghLayer}`;
    ui.ownHurt.text = String(user.total_hurt);
    ui.guildHurt.text = String(totalHurt);
    // `user.stren` is what this member has added today, while `stren` above counts the layers of
    // the whole guild. The button depends on the member's own number.
    const isStrong = user.stren >= boss.dailyStrenghTime;
    ui.btnStrengthen.Show(isStrong ? textOf(IS_STRONG) : STRENGTHEN, !isStrong);
    // Without layers the countdown gets 0 seconds, so the label reads inactive at once.
    countDown(
      ui.buffTime,
      stren > 0 ? nxtRstTm - APP.TIME.Now() : 0,
      (clock) => clock,
      () => {
        ui.buffTime.text = textOf(INACTIVE);
      },
    );
  }

  private strengthen(): void {
    const { boss, guild } = this;
    // Another member may have added the last layer, so the guild's limit is checked before a
    // request goes out.
    if (guild.getGuildBossInfo().stren >= boss.maxStrenghLayer) {
      toast(TOP_LEVEL, 1);
      return;
    }
    // The counter is prepared before the request but runs only on the reply, ahead of the refresh
    // that reads the new number.
    const count = guild.getUserGuildInfo().countOnReply('stren');
    askOnce(C2S_GuildBossBuyBuff, {}, () => {
      count();
      toast(STRENGTHENED, 1);
      audioManager.playEffect('sound_develop');
      this.Refresh();
    });
  }

  private challenge(): void {
    const { Stage } = APP.DATA;
    const record = Stage.Stage.get(BattleType.GuildBoss);
    // The hours come first, so a closed boss answers with its opening times even if no fights are
    // left. Without a record there is no stage to enter, which is treated like having none left.
    if (Stage.GetIsInChallengeTimeRange(BattleType.GuildBoss) === null) {
      toast(Stage.GetChallengeOpenTimeStr(BattleType.GuildBoss), 1);
    } else if (!record || !Stage.GetCanChallenge(BattleType.GuildBoss)) {
      toast(USED_UP, 1);
    } else {
      Stage.SetChallenged(BattleType.GuildBoss);
      EnterBattle(record.maxPassedStage);
    }
  }
}

registerController('BIZGangBoss', BIZGangBoss);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGangBoss: BIZGangBoss;
  }
}
