/*
 * Shows the pop-up for one stage, from which the player fights it, sweeps it or first picks
 * another team. `OnOpen` sets what follows from the stage itself and wires the buttons;
 * `OnRefresh` fills in what depends on the player's record and team, and is due again when a sweep
 * or a stamina offer calls back. Both ways into a fight, the challenge button and the team screen,
 * go through `CheckAndExecute`, so stamina is compared with the price each time.
 */
import { sweepStage } from '../panels/sweeping.ts';
import { experienceOf } from '../rules/stage-prices.ts';
import { TeamType } from '../tables/enums/cards.ts';
import { EnemyConfig, type StageConfig } from '../tables/stages.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  GetAwardsByDropId,
  GetPVESweepInfo,
  GetSkillDes,
  GetSkillName,
  GetSkillTypeText,
  GoodsRow,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  Pictures,
  PriceButton,
  registerController,
  rows,
  Sprite,
  StarRow,
  withPopUp,
  word,
} from '../toolbox/index.ts';
import { stageTitle } from './stage-cell.ts';
import { offerStamina } from './stamina.ts';

const BOSS = 2;
/** Colours of the enemy's power, compared with that of the player's team. */
const STRONGER = 0xb8392a;
const WEAKER = 0x2d7d22;

/**
 * A stage: its enemy, price, drops and first winner. `challenge` starts the fight. Price, attempts and drops:
 * `content/card-game/tables/stages.ts`. Attempts start again at midnight; price of more:
 * `server/card-game/map/fights.ts`. Stars of a victory: `starsOf` in `src/card-game/rules/report.ts`. Sweeps need all
 * stars.
 */
export class BIZStageInfo extends withPopUp({
  name: 'UIStageInfo',
  load: cardView('map/UIStageInfo'),
  ui: {
    title: Label,
    enemy: CardFigure,
    talk: Node,
    words: Label,
    stars: StarRow,
    boss_tip: Node,
    power: at('content/facts/power/count', Label),
    facts: Node,
    energy: at('content/facts/energy/count', Label),
    gold: at('content/facts/gold/count', Label),
    times: at('content/facts/times/count', Label),
    exp: at('content/facts/exp/count', Label),
    first_kill: Label,
    drops: Node,
    dropTitle: Label,
    goods: GoodsRow,
    btn_detail: Button,
    boss_detail: rows({ icon: Sprite, skillName: Label, type: at('type/text', Label), desc: Label }),
    btn_team_adjust: Button,
    btnSweep: PriceButton,
    btnChallenge: Button,
  },
}) {
  override OnOpen(stage: StageConfig, challenge: () => void): void {
    const { ui } = this;
    const { ChapterID, ID, Difficulty } = stage;
    ui.title.text = stageTitle(stage);
    ui.enemy.Show(stage.EnemySpine);
    onClick(ui.enemy.node, () => ui.enemy.Play('atk1'));
    ui.talk.active = stage.chat !== '';
    ui.words.text = stage.chat;
    ui.boss_tip.active = stage.IfBoss === BOSS;
    // The button toggles: it passes the opposite of what is visible now. The call below makes each
    // opening start with the facts.
    onClick(ui.btn_detail, () => this.showSkills(stage, !ui.boss_detail.list.node.active));
    this.showSkills(stage, false);
    onClick(ui.btnChallenge, () => this.CheckAndExecute(stage, challenge));
    onClick(ui.btn_team_adjust, () => this.chooseTeam(stage, challenge));
    const { Dungeons } = APP.DATA;
    Dungeons.SetChapterAllStageFirstKillMAN(ChapterID, ID, Difficulty, () => {
      // The first winners arrive through a callback, and the pop-up may have been closed by then.
      if (!this.IsActive) return;
      ui.first_kill.text = Dungeons.StageIsHaveFirstKillMAN(ID, Difficulty)
        ? word('first_kill', Dungeons.GetFirstKillMAN(ID, Difficulty))
        : word('no_first_kill');
    });
  }

  /** Shows the boss's skills in place of the stage's facts and drops. */
  private showSkills({ EnemySpine }: StageConfig, isShown: boolean): void {
    const { facts, first_kill, drops, boss_detail } = this.ui;
    for (const node of [facts, first_kill.node, drops]) node.active = !isShown;
    boss_detail.list.node.active = isShown;
    if (!isShown) return;
    boss_detail.show(EnemyConfig.Get(EnemySpine)?.Skills ?? [], (row, skill) => {
      Pictures.GetSkillIcon(skill, row.icon);
      row.skillName.text = GetSkillName(skill);
      row.type.text = GetSkillTypeText(skill);
      row.desc.text = GetSkillDes(skill);
    });
  }

  override OnRefresh(stage: StageConfig): void {
    const { ui } = this;
    // A refresh may come without a stage, and then the last one stays. The first must bring one,
    // since the lines below read the field without a null check.
    if (stage) this.stage = stage;
    const { ID, Difficulty, CostCnt, Gold, MaxTimes, BattleID, DropGroup, FirstBonus } = this.stage!;
    const record = APP.DATA.Dungeons.GetStageInfo(ID, Difficulty);
    const isWon = !!record?.star;
    ui.stars.lit = record?.star ?? 0;
    const power = APP.Helper.CEHelper.GetBattleCE(BattleID);
    ui.power.text = String(power);
    // Equal power counts as weaker: against a team of 5000, a stage of 5000 is green and one of
    // 5001 is red.
    ui.power.color = power > APP.DATA.Team.GetCE() ? STRONGER : WEAKER;
    ui.energy.text = String(CostCnt);
    ui.gold.text = String(Gold);
    ui.exp.text = String(experienceOf(this.stage!)[1]);
    // Without a record the full `MaxTimes` is shown. A record with no attempts left still shows 0,
    // since `??` replaces only null and undefined.
    ui.times.text = `剩${record?.cnt ?? MaxTimes}次`;
    ui.dropTitle.text = word(isWon ? 'stage_drop' : 'first_pass_award');
    // A record without stars counts as not won, so the first bonus stays on show until there is a
    // star.
    ui.goods.Show(GetAwardsByDropId(isWon ? DropGroup : FirstBonus), true);
    const { text } = GetPVESweepInfo(this.stage!, record);
    ui.btnSweep.node.active = record?.star === 3;
    ui.btnSweep.Show({ text, go: () => sweepStage(this.stage!, () => this.Refresh()) });
  }

  private stage: StageConfig | null = null;

  /** Starts the fight if there is enough stamina, else offers some. */
  private CheckAndExecute({ CostCnt }: StageConfig, challenge: () => void): void {
    // Stamina equal to the price is enough. After an offer only the view is refreshed; the player
    // has to start the fight again himself.
    if (APP.DATA.ItemBag.GetCount(ItemIDEnum.Stamina) >= CostCnt) challenge();
    else offerStamina(() => this.Refresh());
  }

  private chooseTeam(stage: StageConfig, challenge: () => void): void {
    const { Team } = APP.DATA;
    const type = TeamType.MAIN_TEAM;
    const go = (teamId: number) => {
      const begin = () => this.CheckAndExecute(stage, challenge);
      // With another team, the fight starts from the callback of the change, so that its request
      // isn't sent ahead of it. Stamina is checked after that, so the switch has been made even if
      // the player then can't pay.
      if (teamId === Team.GetTeamOnBattle(type)) begin();
      else Team.SetTeamOnBattle(type, teamId, begin);
    };
    APP.BIZ.Active('BIZNewCommonBattle', stage.BattleID, 0, type, Team.GetTeamOnBattle(type), go);
  }
}

registerController('BIZStageInfo', BIZStageInfo);

/**
 * Adds the name to `Screens`, so that code typed with `keyof Screens` accepts it.
 */
declare module '../../core/screens.ts' {
  interface Screens {
    BIZStageInfo: BIZStageInfo;
  }
}
