import {
  APP,
  BattleType,
  type ChallengePrice,
  challengePrices,
  offerChallenge,
  PrivilegeSubType,
  parameter,
  ResTablesConfig,
  textOf,
  toast,
} from '../../ui/index.ts';

interface Rules {
  /** The parameters that say how many a day brings, and what further ones cost. */
  free: number;
  prices: number;
  /** Whoever has it pays by other prices. */
  privilege: PrivilegeSubType;
}

const RULES: Partial<Record<BattleType, Rules>> = {
  [BattleType.Abyss]: { free: 120019, prices: 120021, privilege: PrivilegeSubType.AbyssAdditionalBuyCount },
  [BattleType.Mutation]: {
    free: 120025,
    prices: 120026,
    privilege: PrivilegeSubType.MutationAdditionalBuyCount,
  },
  [BattleType.FreeMode]: {
    free: 120035,
    prices: 120036,
    privilege: PrivilegeSubType.FreeModeAdditionalBuyCount,
  },
};

const LEFT = 10744;
const USED_UP = 10749;

/** How often a kind of battle may still be fought today, and what further challenges cost. */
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

  /** "剩余次数:2/3" */
  get text(): string {
    return textOf(LEFT, this.left, this.free);
  }

  /** Only what was used can be bought back. */
  get canBuy(): boolean {
    return this.left < this.free;
  }

  buy(done: () => void): void {
    if (this.canBuy) this.offer(done);
  }

  /** Whether one is there to be fought now. Otherwise the player is asked to buy one, or told that there is none. */
  take(onBought: () => void): boolean {
    const most = this.free + Math.max(0, ...this.prices.map(({ limit }) => limit));
    if (this.record.num >= most) {
      toast(USED_UP, 1);
      return false;
    }
    if (this.left > 0) return true;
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
