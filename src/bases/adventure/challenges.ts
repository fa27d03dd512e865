import {
  APP,
  BattleType,
  type ChallengePrice,
  challengePrices,
  offerChallenge,
  Parameter,
  PrivilegeSubType,
  parameter,
  ResTablesConfig,
  textOf,
  toast,
} from '../../ui/index.ts';

interface Rules {
  /** Parameters: free challenges a day, and the prices of further ones. */
  free: number;
  prices: number;
  /** The privilege that makes further challenges cheaper. */
  privilege: PrivilegeSubType;
}

const RULES: Partial<Record<BattleType, Rules>> = {
  [BattleType.Abyss]: {
    free: Parameter.AbyssChallengesPerDay,
    prices: Parameter.AbyssChallengePrices,
    privilege: PrivilegeSubType.AbyssAdditionalBuyCount,
  },
  [BattleType.Mutation]: {
    free: Parameter.MutationChallengesPerDay,
    prices: Parameter.MutationChallengePrices,
    privilege: PrivilegeSubType.MutationAdditionalBuyCount,
  },
  [BattleType.FreeMode]: {
    free: Parameter.FreeModeChallengesPerDay,
    prices: Parameter.FreeModeChallengePrices,
    privilege: PrivilegeSubType.FreeModeAdditionalBuyCount,
  },
};

const LEFT = 10744;
const USED_UP = 10749;

/**
 * How many challenges a battle mode has left today, and what further ones cost. They start again at midnight, which
 * is decided in `server/features/battle/challenges.ts`.
 */
export class Challenges {
  private readonly free: number;
  private readonly prices: readonly ChallengePrice[];

  static of(kind: BattleType): Challenges | null {
    const rules = RULES[kind];
    return rules ? new Challenges(kind, rules) : null;
  }

  private constructor(
    private readonly kind: BattleType,
    { free, prices, privilege }: Rules,
  ) {
    const { Ins } = ResTablesConfig;
    const isCheaper = APP.DATA.Operation.CheckPrivilege(privilege);
    this.free = parameter(free);
    this.prices = challengePrices(isCheaper ? Ins.getPrivilegeData(privilege) : Ins.getTableParaById(prices));
  }

  /** Such as "剩余次数:2/3". */
  get text(): string {
    return textOf(LEFT, this.left, this.free);
  }

  /** Only used challenges can be bought back. */
  get canBuy(): boolean {
    return this.left < this.free;
  }

  buy(done: () => void): void {
    if (this.canBuy) this.offer(done);
  }

  /** Whether a challenge is left. If not, offers to buy one, or says that none is left to buy. */
  take(onBought: () => void): boolean {
    // A month card that has ended may have allowed more than the present limit.
    if (this.left > 0) return true;
    const most = this.free + Math.max(0, ...this.prices.map(({ limit }) => limit));
    if (this.record.num >= most) {
      toast(USED_UP, 1);
      return false;
    }
    this.offer(onBought);
    return false;
  }

  private get record() {
    return APP.DATA.Stage.Stage.get(this.kind) ?? { num: 0, buyNum: 0 };
  }

  private get left(): number {
    return this.free + this.record.buyNum - this.record.num;
  }

  private offer(done: () => void): void {
    offerChallenge(this.prices, this.record.buyNum, () =>
      APP.DATA.Stage.SendBuyChallengeCount(this.kind, done),
    );
  }
}
