import { C2S_GetEleRank } from '../codec/index.ts';
import { RankVo } from '../data/index.ts';
import {
  APP,
  ask,
  FunctionType,
  onClick,
  RankType,
  ResTablesConfig,
  registerController,
  textOf,
} from '../ui/index.ts';
import { DAMAGE, RankBoard } from './rank-board.ts';

const PROGRESS = 10809;

interface Ranking {
  title: number;
  /** Text id of the value by which players are ranked. */
  value?: number;
  /** The function that must be unlocked. The main stages need none. */
  type?: FunctionType;
}

const RANKINGS: Readonly<Record<RankType, Ranking>> = {
  [RankType.Main]: { title: 10808, value: PROGRESS },
  [RankType.Abyss]: { title: 4059, value: PROGRESS, type: FunctionType.AbyssChallenge },
  [RankType.WorldBoss]: { title: 4060, value: DAMAGE, type: FunctionType.WorldBoss },
  [RankType.Mutation]: { title: 4064, value: PROGRESS, type: FunctionType.Mutation },
  [RankType.FreeMode]: { title: 4065, value: PROGRESS, type: FunctionType.FreeMode },
  [RankType.Arena]: { title: 4062, type: FunctionType.Arena },
};

/**
 * Rankings of the server's players, one for each battle mode. What counts for each: `server/features/rankings.ts`.
 * They are always up to date.
 */
class BIZRank extends RankBoard {
  /** Rankings received since the screen was opened or refreshed. */
  private readonly known = new Map<RankType, RankVo>();
  private shown = RankType.Main;

  override OnOpen(wanted?: RankType): void {
    const { ui } = this;
    const offered = openRankings();
    this.shown = wanted && offered.includes(wanted) ? wanted : offered[0]!;
    const titles = offered.map((type) => textOf(RANKINGS[type].title));
    ui.rankType.Init((index) => this.TryShowRank(offered[index]!), titles, offered.indexOf(this.shown));
    onClick(ui.btnAward, () => this.Additive('BIZProgressAwards'));
    onClick(ui.btnRankAward, () => this.Additive('BIZRankAward'));
  }

  /** Loads the ranking again: some start anew each day. */
  override OnRefresh(): void {
    this.known.clear();
    this.TryShowRank(this.shown);
  }

  TryShowRank(type: RankType): void {
    const { ui, known } = this;
    const { value } = RANKINGS[type];
    this.shown = type;
    ui.valueTitle.text = value ? textOf(value) : '';
    ui.btnAward.active = type === RankType.Main;
    ui.btnRankAward.active = type === RankType.Arena;
    const ranking = known.get(type);
    if (ranking) {
      this.show(ranking);
      return;
    }
    this.hideRanking();
    const take = (told: RankVo) => {
      known.set(type, told);
      // By now the player may have selected another ranking.
      if (this.shown === type) this.show(told);
    };
    const atEnd = (isAnswered: boolean) => {
      if (!isAnswered && this.shown === type) this.show(RankVo.Create({ rank_id: type }));
    };
    if (type === RankType.Arena) {
      APP.DATA.Arena.GetArenaRank((teams, self) => take(RankVo.CreateByArenaData(teams, self)), atEnd);
    } else {
      ask(C2S_GetEleRank, { rank_id: type }, (reply) => take(RankVo.Create(reply)), atEnd);
    }
  }
}

/** The main stages first, the others by their unlock level. */
function openRankings(): RankType[] {
  const levelOf = (rank: RankType) => ResTablesConfig.Ins.getFunctionOpenLevel(RANKINGS[rank].type ?? 0);
  return Object.keys(RANKINGS)
    .map((rank) => Number(rank) as RankType)
    .filter((rank) => {
      const { type } = RANKINGS[rank];
      return !type || APP.Helper.ConditionHelper.IsFunctionOpenNew(type, true);
    })
    .sort((a, b) => levelOf(a) - levelOf(b));
}

registerController('BIZRank', BIZRank);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRank: BIZRank;
  }
}
