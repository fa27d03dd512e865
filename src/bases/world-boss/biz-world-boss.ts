import { RankVo, secondsUntilClosing } from '../../data/index.ts';
import {
  APP,
  at,
  BattleType,
  EnterBattle,
  eachSecond,
  FunctionType,
  Label,
  Node,
  onClick,
  plainText,
  RankType,
  RichText,
  registerController,
  resourceManager,
  rows,
  ShowUIFunctionDesc,
  textOf,
  toast,
  withView,
} from '../../ui/index.ts';
import { placeText } from '../adventure/modes.ts';
import { requestRanking } from './ranking.ts';

const FAME_SHOP = 11;
const FAME_SHOP_NAME = 12003;
const CLOSED = 10756;
const ENDS_IN = 10780;
const DAMAGE = 10821;
const OWN_PLACE = 10822;
const TOO_EARLY = 10823;
const FOUGHT = 10824;

/**
 * The world boss: each player can fight it once a day during its hours (`Parameter.WorldBossHours`), and the highest
 * damage is rewarded by mail after midnight. Surviving a boss leads to the next one. Rewards by place:
 * `content/tables/social/world-boss.ts`. How long a fight lasts: `BOSS_FIGHT_SECONDS` in `src/config/limits.ts`.
 */
class BIZWorldBoss extends withView({
  name: 'UIWorldBoss',
  load: () => resourceManager.resBases.loadUIWorldBoss(),
  layer: 2,
  back: ['bottom/btnBack'],
  ui: {
    rank: Label,
    damage: Label,
    timeLimit: Label,
    challengeTime: Label,
    list: rows({ text: at('', RichText) }),
    noData: Node,
    btnTip: Node,
    btnRank: Node,
    btnShop: Node,
    btnAward: Node,
    btnChallenge: Node,
  },
}) {
  override OnOpen(): void {
    const { ui } = this;
    onClick(ui.btnTip, () => ShowUIFunctionDesc(FunctionType.WorldBoss));
    onClick(ui.btnRank, () => {
      if (APP.Helper.ConditionHelper.IsFunctionOpenNew(FunctionType.Rank)) {
        APP.BIZ.Additive('BIZRank', RankType.WorldBoss);
      }
    });
    onClick(ui.btnShop, () => APP.BIZ.Additive('BIZGameplayStore', FAME_SHOP, textOf(FAME_SHOP_NAME)));
    onClick(ui.btnAward, () => APP.BIZ.Additive('BIZWorldBossRankAward'));
    onClick(ui.btnChallenge, () => this.challenge());
    eachSecond(ui.timeLimit, () => this.showTimeLeft());
  }

  override OnRefresh(): void {
    this.ui.challengeTime.text = APP.DATA.Stage.GetIsWorldBossChanllengedToday() ? '0' : '1';
    this.showRanking();
    // The hub requests the ranking beforehand, but some links open this screen directly, and each day has its own.
    if (!APP.DATA.Rank.Dic[RankType.WorldBoss]) requestRanking(() => this.IsActive && this.showRanking());
  }

  private showRanking(): void {
    const { ui } = this;
    const ranking = RankVo.Create(APP.DATA.Rank.Dic[RankType.WorldBoss] ?? {});
    ui.rank.text = textOf(OWN_PLACE, placeText(ranking.SelfRank));
    ui.damage.text = textOf(DAMAGE, ranking.SelfRankValue ?? 0);
    ui.noData.active = ranking.Ranks.length === 0;
    ui.list.show(ranking.Ranks, ({ text }, { Name, RankValue }) => {
      text.text = `${plainText(Name)} 对 <color=#F04545>石头怪首领</color> 造成了${RankValue}点伤害`;
    });
  }

  private showTimeLeft(): void {
    const left = secondsUntilClosing(APP.DATA.Stage.WorldBossTimeRanges, APP.TIME.Date());
    this.ui.timeLimit.text = left ? textOf(ENDS_IN, APP.TIME.S2HMS(left)) : textOf(CLOSED);
  }

  private challenge(): void {
    const { Stage } = APP.DATA;
    if (Stage.GetIsInChallengeTimeRange(BattleType.WorldBoss) === null) {
      toast(TOO_EARLY, 1);
    } else if (Stage.GetIsWorldBossChanllengedToday()) {
      toast(FOUGHT, 1);
    } else {
      Stage.SetChallenged(BattleType.WorldBoss);
      // The fight changes the ranking: the hub requests it again.
      delete APP.DATA.Rank.Dic[RankType.WorldBoss];
      EnterBattle(Stage.Stage.get(BattleType.WorldBoss)!.maxPassedStage);
    }
  }
}

registerController('BIZWorldBoss', BIZWorldBoss);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWorldBoss: BIZWorldBoss;
  }
}
