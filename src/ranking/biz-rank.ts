import { C2S_GetEleRank } from '../codec/index.ts';
import { RankType } from '../core/enums/social.ts';
import { RankVo, type UserRankVo } from '../data/social/rank-vo.ts';
import {
  APP,
  ask,
  at,
  FunctionType,
  GetChapterName,
  Label,
  Node,
  onClick,
  PersonRow,
  RankTypeDropdown,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  ShowOtherPlayerInfo,
  TopPlayer,
  withView,
} from '../ui/index.ts';

const NONE = 10807;
const PROGRESS = 10809;
const DAMAGE = 10781;
/** Places beyond it aren't told; the arena tells all. */
const LAST_PLACE = 50;
const STEPS = 3;

interface Ranking {
  title: number;
  /** What it goes by. */
  value?: number;
  /** What must be open; the main line always is. */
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

const textOf = (id?: number): string => (id ? APP.moreLanguageMgr.getMoreStr(id) : '');

/** Where the server's players stand in each kind of battle. */
class BIZRank extends withView({
  name: 'UIRank',
  load: () => resourceManager.resBases.loadRank(),
  layer: 2,
  isFull: true,
  back: ['down/btnBack'],
  ui: {
    roleDisplay: [TopPlayer],
    rankType: RankTypeDropdown,
    valueTitle: at('down/bg/tag/rankValue', Label),
    list: at('down/bg/list', rows({ person: at('', PersonRow), rankValue: Label })),
    myCard: PersonRow,
    myValue: at('down/myCard/buttons/rankValue', Label),
    noData: Node,
    btnAward: Node,
    btnRankAward: Node,
  },
}) {
  /** What this opening has been told. */
  private readonly known = new Map<RankType, RankVo>();
  private shown = RankType.Main;

  override OnOpen(wanted?: RankType): void {
    const { ui } = this;
    const offered = openRankings();
    const first = wanted && offered.includes(wanted) ? wanted : offered[0]!;
    const titles = offered.map((type) => textOf(RANKINGS[type].title));
    ui.rankType.Init((index) => this.TryShowRank(offered[index]!), titles, offered.indexOf(first));
    onClick(ui.btnAward, () => this.Additive('BIZProgressAwards'));
    onClick(ui.btnRankAward, () => this.Additive('BIZRankAward'));
    this.known.clear();
    this.TryShowRank(first);
  }

  TryShowRank(type: RankType): void {
    const { ui, known } = this;
    this.shown = type;
    ui.valueTitle.text = textOf(RANKINGS[type].value);
    ui.btnAward.active = type === RankType.Main;
    ui.btnRankAward.active = type === RankType.Arena;
    const ranking = known.get(type);
    if (ranking) {
      this.show(ranking);
      return;
    }
    const take = (told: RankVo) => {
      known.set(type, told);
      // The player may look at another one by now.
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

  private show(ranking: RankVo): void {
    const { ui } = this;
    const { Ranks } = ranking;
    const isArena = ranking.RankId === RankType.Arena;
    // In the arena a player is known by the defence alone.
    const press = ({ UserId }: UserRankVo) => (isArena ? undefined : () => ShowOtherPlayerInfo(UserId));
    ui.roleDisplay.forEach((step, i) => {
      step.Show(
        Ranks[i] && {
          ...looksOf(Ranks[i]),
          value: scoreOf(ranking, Ranks[i].RankValue),
          press: press(Ranks[i]),
        },
      );
    });
    ui.noData.active = Ranks.length === 0;
    ui.list.show(Ranks.slice(STEPS), ({ person, rankValue }, user) => {
      const { Name: name, Head: head, Frame: frame, Level: level, Rank: rank } = user;
      person.Show({ name, head, frame, level, rank, press: press(user) });
      rankValue.text = scoreOf(ranking, user.RankValue);
    });
    this.showSelf(ranking);
  }

  private showSelf(ranking: RankVo): void {
    const { name, head, frame, level } = APP.DATA.Role;
    const { SelfRank, SelfRankValue = '0', RankId } = ranking;
    const isTold = SelfRank > 0 && (SelfRank <= LAST_PLACE || RankId === RankType.Arena);
    this.ui.myCard.Show({ name, head, frame, level, rank: isTold ? SelfRank : textOf(NONE) });
    this.ui.myValue.text = scoreOf(ranking, SelfRankValue);
  }
}

/** The main line first, the others by the level that opens them. */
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

function looksOf({ Name, SkinId, WeaponSkinId, CoreSkinId }: UserRankVo) {
  return { name: Name, skinId: SkinId, weaponSkin: WeaponSkinId, coreSkin: CoreSkinId };
}

function scoreOf({ RankId }: RankVo, value: string): string {
  if (RankId === RankType.Arena) return '';
  return RankId === RankType.WorldBoss ? value : GetChapterName(Number(value));
}

registerController('BIZRank', BIZRank);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRank: BIZRank;
  }
}
