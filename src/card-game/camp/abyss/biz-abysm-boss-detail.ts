/*
 * Shows one boss of the abyss and takes the player from it into a fight. Opening the screen looks
 * the boss up by its id and fills in all its parts. Both buttons then lead through a confirmation
 * and the choice of a team to a request, whose report is played as a replay with a result at its
 * end. A test shows the damage dealt, while a real fight shows rewards and the gained score.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { confirm } from '../../../net/feedback.ts';
import { openReplay } from '../../data/modes/open-replay.ts';
import { withTeam } from '../../panels/with-team.ts';
import type { BattleReport } from '../../rules/report.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  copies,
  GetAwardsByDropId,
  type Goods,
  GoodsRow,
  Label,
  onClick,
  ProgressBar,
  registerController,
  shortCount,
  toast,
  watchScreen,
  withPopUp,
  word,
} from '../../toolbox/index.ts';
import type { BodyOf } from '../../wire/messages.ts';
import { type AbyssBoss, currentBosses } from './bosses.ts';

/** From these ratios of the team's power to the boss's, the fight counts as easy or normal. */
const [EASY, HARD] = [1.2, 0.8];
/** The round from which the replay can be skipped. */
const SKIP_ROUND = 2;

/** Leads from the choice of a team back to the abyss, which then loads its bosses again. */
const backToAbyss = (isStaying: () => boolean) => () => {
  // Does nothing if the player has meanwhile gone elsewhere, so that a late call doesn't pull them
  // back.
  if (isStaying()) void APP.BIZ.FallBack('BIZAbysm');
};

/**
 * Total health of a team. The difference between two such sums is the damage of a test fight.
 */
const lifeOf = (members: BattleReport['defense_members']) => members.reduce((sum, { hp }) => sum + hp, 0);

/**
 * A boss of the abyss: health, power, debuffs and rewards, with buttons for a test fight and a real one. Fights a day,
 * and what counts as one: `server/card-game/camps/abyss.ts`.
 */
class BIZAbysmBossDetail extends withPopUp({
  name: 'UIAbysmBossDetail',
  load: cardView('camp/UIAbysmBossDetail'),
  layer: 3,
  ui: {
    title: Label,
    StageDes: Label,
    figure: CardFigure,
    life: ProgressBar,
    lifeText: at('content/life/text', Label),
    txt_times: Label,
    txt_Power: Label,
    txt_AttackTip: Label,
    debuffs: copies({ text: at('', Label) }),
    goods: GoodsRow,
    first: Label,
    firstGoods: GoodsRow,
    btn_Attack_Test: Button,
    btn_Attack: Button,
  },
}) {
  /**
   * Null when the id isn't among the current bosses; then neither kind of attack sends anything.
   */
  private boss: AbyssBoss | null = null;

  override OnOpen(id: number): void {
    const { ui } = this;
    const { Abysm, Team } = APP.DATA;
    const all = currentBosses();
    const boss = all.find(({ Config }) => Config.ID === id);
    this.boss = boss ?? null;
    // Stops before the buttons get their handlers, so an unknown boss can't be fought from here.
    if (!boss) return;
    const { Config, full, left, isBig, isAlreadySuppress } = boss;
    ui.title.text = Config.name;
    ui.StageDes.text = word(`abysm_debuff_type_${Config.Stagebuffs[1]}`);
    ui.figure.Show(Config.Monster);
    ui.life.progress = left / full;
    ui.lifeText.text = `${shortCount(left)}/${shortCount(full)}`;
    ui.txt_times.text = word('abysm_times', Math.max(0, Abysm.fightsToday().left));
    const power = APP.Helper.CEHelper.GetBattleCE(Config.BattleID);
    ui.txt_Power.text = word('abysm_power', shortCount(power));
    // The lower limit of 1 avoids a division by zero. Against a power of 1000, a team of 1200 is
    // `easy`, 1000 is `normal`, and exactly 800 is already `hard`.
    const ratio = Team.GetCE() / Math.max(1, power);
    const how = ratio >= EASY ? 'easy' : ratio > HARD ? 'normal' : 'hard';
    ui.txt_AttackTip.text = word(isAlreadySuppress ? 'abysm_gave_up' : `anysm_attack_${how}`);
    // The main boss carries the debuffs of all others that aren't defeated yet
    const troubles = isBig ? all.filter((one) => !one.isBig) : [boss];
    ui.debuffs.show(troubles, ({ text }, one) => {
      const trouble = word(`abysm_debuff_type_${one.Config.BuffID}`);
      text.text = isBig
        ? word(one.isAlreadySuppress ? 'abysm_trouble_gone' : 'abysm_trouble', one.Config.name, trouble)
        : trouble;
      // For the main boss, debuffs that are already gone stay in the list but are dimmed.
      text.node.opacity = isBig && one.isAlreadySuppress ? 130 : 255;
    });
    // Undefined while the player's data isn't there; the rewards for a first win are then shown as
    // still to be had.
    const isBeaten = Abysm.AbysmPlayerData?.player.sucboss.some(({ bossid }) => bossid === id);
    ui.goods.Show(GetAwardsByDropId(Config.RewardID));
    ui.first.node.active = !isBeaten;
    ui.firstGoods.Show(isBeaten ? [] : GetAwardsByDropId(Config.FirstWinReward));
    ui.btn_Attack.interactable = !isAlreadySuppress;
    ui.btn_Attack_Test.interactable = !isAlreadySuppress;
    // A test goes straight to the confirmation. The checks in `tryAttack()` apply to real fights
    // only.
    onClick(ui.btn_Attack_Test, () =>
      confirm(word('abysm_3'), () => this.chooseTeam((team) => this.TestAttack(team), true)),
    );
    onClick(ui.btn_Attack, () => this.tryAttack(Config.ID));
  }

  /**
   * Checked at the click, not on opening, so the number of fights is current. A boss that was
   * already attacked is reported first, even when no fights are left.
   */
  private tryAttack(id: number): void {
    const { Abysm } = APP.DATA;
    const { left } = Abysm.fightsToday();
    if (Abysm.AbysmPlayerData?.player.atkboss.includes(id)) toast(word('abysm_5'));
    else if (left <= 0) toast(word('AbysmTeam_7'));
    else confirm(word('abysm_4', left), () => this.chooseTeam((team) => this.Attack(team)));
  }

  /**
   * `go` is handed to the team screen and receives the chosen team. `isTest` tells that screen
   * which kind of fight it is for.
   */
  private chooseTeam(go: (team: number) => void, isTest = false): void {
    withTeam(() => APP.BIZ.Active('BIZAbysmTeam', this, go, isTest));
  }

  private TestAttack(team: number): void {
    const { boss } = this;
    if (!boss) return;
    const isStaying = watchScreen();
    const show = ({ report }: { report: BattleReport }) => {
      // Defenders with 5000 health before and 3200 after give a damage of 1800.
      const damage = lifeOf(report.defense_members) - lifeOf(report.defense_members_final);
      this.replay({ report, isStaying }, damage, [], word('abysm_was_test', damage));
    };
    APP.DATA.Abysm.AbysmTestAttack(team, boss.Config.ID, show, backToAbyss(isStaying));
  }

  private Attack(team: number): void {
    const { Abysm } = APP.DATA;
    const { boss } = this;
    if (!boss) return;
    // Has to be read before the attack, as the gain is found by subtraction: from 300 to 420 makes
    // 120.
    const before = Abysm.AbysmPlayerData?.player.score ?? 0;
    const isStaying = watchScreen();
    const show = ({ report, awards, firstAwards }: BodyOf<'abysm.S2C_AbysmChanllengeData'>) => {
      // The replay starts with a text that names no score. `setText()` replaces it once the new
      // score is known.
      const replay = this.replay({ report, isStaying }, 0, [...awards, ...firstAwards], word('abysm_struck'));
      // The gained score arrives while the replay runs; if the replay ends first, the result doesn't show it
      Abysm.GetAbysmPlayerData(() => {
        const gained = (Abysm.AbysmPlayerData?.player.score ?? 0) - before;
        replay.setText(word('abysm_gained', gained));
      });
    };
    Abysm.AbysmAttack(team, boss.Config.ID, show, backToAbyss(isStaying));
  }

  private replay(
    fight: { report: BattleReport; isStaying: () => boolean },
    damage: number,
    awards: readonly Goods[],
    words: string,
  ) {
    // Shared by `end()` and `setText()`. `end()` reads it only when the replay is over, so a text
    // set before then is the one shown.
    let line = words;
    openReplay({
      ...{ ...fight, battleId: this.boss?.Config.BattleID ?? 0, type: BattleType.Abysm },
      begin(replay) {
        replay.SetMaxRoundCount(settingOf('AbyssBattleRound'));
        replay.SetSkipRound(SKIP_ROUND);
      },
      end(replay) {
        const { is_win } = fight.report;
        // A test without a win still passes its damage here, so any damage above 0 counts as true.
        // Real fights pass 0 and depend on `is_win` alone.
        const result = replay.ShowResult('BIZBattleResult_DailyCopy', undefined, is_win || damage);
        if (!result) return;
        result.SetDesc(line);
        result.ShowRewards(awards);
        result.onBack = () => void replay.GoBack('BIZAbysm');
      },
    });
    return {
      setText: (text: string) => {
        line = text;
      },
    };
  }
}

registerController('BIZAbysmBossDetail', BIZAbysmBossDetail);

/**
 * Adds the screen to the shared `Screens` interface, for type checks only; the call above does the
 * registering at run time.
 */
declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysmBossDetail: BIZAbysmBossDetail;
  }
}
