import { C2S_SwpStage, type Plain, type S2C_SwpStage } from '../codec/index.ts';
import { longestIdleHours } from '../data/index.ts';
import {
  APP,
  afterAd,
  ask,
  at,
  BattleType,
  Button,
  copies,
  FunctionType,
  GetChapterName,
  GetItemIcon$,
  HOUR,
  ItemUnit,
  Label,
  onClick,
  Parameter,
  PrivilegeSubType,
  ResTablesConfig,
  type Reward,
  registerController,
  resourceManager,
  rows,
  ShowItemDetail,
  Sprite,
  showAwards,
  textOf,
  toast,
  withPopUp,
} from '../ui/index.ts';
import { canPayBattle, energyOfBattle } from './battle-energy.ts';
import { CHAPTER_PICTURES, type Chapter } from './chapter-picture.ts';
import { sweepStage } from './sweep-stage.ts';

/** Number of goods whose hourly rates are shown. */
const SHOWN_RATES = 2;

const has = (privilege: PrivilegeSubType): boolean => APP.DATA.Operation.CheckPrivilege(privilege);

/**
 * Idle rewards that piled up since the last claim, for `Parameter.IdleRewardHours` at most, and sweeps of the highest
 * stage won with an undamaged wall. Sweeps a day: `Parameter.SweepsPerDay`, again from midnight on; each costs
 * `Parameter.BattleEnergy`. The server's rules are in `server/features/battle/idle.ts`.
 */
export class BIZChapterAfk extends withPopUp({
  name: 'UIChapterAfk',
  load: () => resourceManager.resPrefabHome.loadChapterAfk(),
  ui: {
    btnAdd: Button,
    chapterName: Label,
    chapterShow: Sprite,
    maxAfkTime: Label,
    raidCounter: Label,
    cost: Label,
    rewards: at('content/itemList/list', rows({ item: at('', ItemUnit) })),
    raidTimer: Label,
    layout: copies({ icon: Sprite, num: Label }),
    btnGet: Button,
    btnRaid: Button,
    btnRaidByAd: Button,
  },
}) {
  /** Null until the results of all won stages are known. */
  private stage: Chapter | null = null;
  /** Null until the server has sent them. */
  private rewardDatas: Reward[] | null = null;
  private maxRaidTime = 0;
  /** Sweeps a day (`Parameter.SweepsPerDay`): the first ones cost energy, the others also an advertisement. */
  private diamondRaidMax = 0;
  private adRaidMax = 0;
  private raiding = false;

  override OnOpen(): void {
    const { ui } = this;
    const [plain = 0, byAd = 0] = ResTablesConfig.Ins.getTableParaById(Parameter.SweepsPerDay)
      .split('_')
      .map(Number);
    this.diamondRaidMax = plain;
    this.adRaidMax = byAd;
    this.raiding = false;
    this.rewardDatas = null;
    this.stage = null;
    ui.cost.text = String(energyOfBattle());
    ui.chapterName.text = '';
    ui.layout.show([], () => {});
    onClick(ui.btnAdd, () => this.offerCard());
    onClick(ui.btnGet, () => this.claim());
    onClick(ui.btnRaid, () => this.raid());
    onClick(ui.btnRaidByAd, () => this.raidByAd());
    ui.schedule(() => this.TimerUpdate(), 1);
  }

  override OnRefresh(): void {
    this.maxRaidTime = longestIdleHours();
    this.ui.btnAdd.node.active = !has(PrivilegeSubType.InfiniteRaid);
    this.ui.maxAfkTime.text = textOf(10694, this.maxRaidTime); // 最长挂机{0}小时
    this.RefreshShow();
    APP.DATA.Stage.GetProgressRewardAvailableStages(() => this.ui.isOpen && this.showStage());
    APP.DATA.Stage.UpdateAfkTimer(({ awards1 = [] }) => {
      this.rewardDatas = awards1
        .map(({ value: id = 0, size: num = 0 }) => ({ id, num }))
        .filter(({ num }) => num > 0);
      this.RefreshShow();
    });
  }

  private showStage(): void {
    const { chapterName, chapterShow, layout } = this.ui;
    const stage = sweepStage();
    this.stage = stage;
    chapterName.text = GetChapterName(stage.id);
    resourceManager.putSprite$(CHAPTER_PICTURES + stage.icon, chapterShow);
    const rates = ResTablesConfig.Ins.getRewardById(stage.autoBattleAward).slice(0, SHOWN_RATES);
    layout.show(rates, ({ icon, num }, { tid, tm }) => {
      GetItemIcon$(tid, null, icon);
      onClick(icon, () => ShowItemDetail(tid));
      num.text = textOf(10700, tm); // {0}/小时
    });
  }

  private RefreshShow(): void {
    this.ui.rewards.show(this.rewardDatas ?? [], ({ item }, { id, num }) => item.ShowGoods(id, num));
    this.TimerUpdate();
  }

  /** Runs each second: the time grows, and the sweeps reset at midnight. */
  private TimerUpdate(): void {
    const { raidTimer, raidCounter, btnRaid, btnRaidByAd } = this.ui;
    const seconds = Math.min(APP.DATA.Stage.Timer, this.maxRaidTime * HOUR);
    const parts = [seconds / HOUR, (seconds / 60) % 60, seconds % 60];
    raidTimer.text = parts.map((part) => String(Math.floor(part)).padStart(2, '0')).join(':');
    const isFree = has(PrivilegeSubType.InfiniteRaid);
    const total = this.diamondRaidMax + this.adRaidMax;
    raidCounter.text = isFree ? textOf(10699) : `${this.raidsLeft}/${total}`; // 无限次
    btnRaidByAd.node.active = !isFree && APP.DATA.Stage.RaidTime >= this.diamondRaidMax;
    btnRaid.node.active = !btnRaidByAd.node.active;
  }

  /** A month card that ended today may have allowed more than the limit. */
  private get raidsLeft(): number {
    return Math.max(0, this.diamondRaidMax + this.adRaidMax - APP.DATA.Stage.RaidTime);
  }

  private offerCard(): void {
    APP.Helper.ConditionHelper.Goto(FunctionType.AdvancedMonthCard);
  }

  private claim(): void {
    if (this.rewardDatas?.length === 0) {
      toast(10695, 1); // 没有可领取的奖励
      return;
    }
    APP.DATA.Stage.SendGetAfkAward(() => {
      this.rewardDatas = [];
      this.RefreshShow();
    });
  }

  // --- Sweeps

  private raid(): void {
    if (!this.mayRaid()) return;
    if (canPayBattle()) this.sendRaid();
    else APP.BIZ.Additive('BIZEnergyQuickBuy');
  }

  private raidByAd(): void {
    if (!this.mayRaid()) return;
    if (!canPayBattle()) {
      toast(10698, 1); // 体力不足
      return;
    }
    // Doesn't lock the button during the advertisement, since some channels don't report a failed one.
    afterAd(() => this.sendRaid());
  }

  private mayRaid(): boolean {
    if (this.raiding || !this.stage) return false;
    if (!APP.DATA.Stage.GetIsStagePerfectClear(this.stage.id)) {
      toast(10696, 1); // 还没有完美通关关卡
      return false;
    }
    const isLeft = has(PrivilegeSubType.InfiniteRaid) || this.raidsLeft > 0;
    if (!isLeft) this.offerCard();
    return isLeft;
  }

  private sendRaid(): void {
    if (this.raiding) return;
    this.raiding = true;
    const show = (reply: Plain<S2C_SwpStage>) => {
      APP.DATA.Stage.UpdateRaidCount(reply);
      showAwards(reply.awards);
      this.RefreshShow();
    };
    ask(C2S_SwpStage, { tp: BattleType.Main }, show, () => (this.raiding = false));
  }
}

registerController('BIZChapterAfk', BIZChapterAfk);

declare module '../core/screens.ts' {
  interface Screens {
    BIZChapterAfk: BIZChapterAfk;
  }
}
