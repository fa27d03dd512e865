import type { RankVo, UserRankVo } from '../data/index.ts';
import {
  APP,
  at,
  GetChapterName,
  Label,
  Node,
  PersonRow,
  RankType,
  RankTypeDropdown,
  resourceManager,
  rows,
  ShowOtherPlayerInfo,
  TopPlayer,
  textOf,
  withView,
} from '../ui/index.ts';

/** Text id of "damage", by which boss rankings go. */
export const DAMAGE = 10781;
const NONE = 10807;
/** Own places below this one show as "none", except in the arena. */
const LAST_PLACE = 50;
const STEPS = 3;

/** Base of a ranking: the first three players on a podium, the others in a list, and the player's own place. */
export abstract class RankBoard extends withView({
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
  /** Hides everything while a ranking is loading, so that nobody takes an empty or old one for it. */
  protected hideRanking(): void {
    this.setLoaded(false);
    this.ui.noData.active = false;
  }

  private setLoaded(isTold: boolean): void {
    const { roleDisplay, list, myCard } = this.ui;
    for (const { node } of [...roleDisplay, list.list, myCard]) node.active = isTold;
  }

  protected show(ranking: RankVo): void {
    this.setLoaded(true);
    const { ui } = this;
    const { Ranks } = ranking;
    const isArena = ranking.RankId === RankType.Arena;
    // In the arena, players are shown by their defence instead of their profile.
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
    this.ui.myCard.Show({
      name,
      head,
      frame,
      level,
      rank: isTold ? SelfRank : textOf(NONE),
    });
    this.ui.myValue.text = scoreOf(ranking, SelfRankValue);
  }
}

function looksOf({ Name, SkinId, WeaponSkinId, CoreSkinId }: UserRankVo) {
  return { name: Name, skinId: SkinId, weaponSkin: WeaponSkinId, coreSkin: CoreSkinId };
}

function scoreOf({ RankId }: RankVo, value: string): string {
  if (RankId === RankType.Arena) return '';
  return RankId === RankType.WorldBoss ? value : GetChapterName(Number(value));
}
