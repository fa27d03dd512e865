/*
 * Builds the screens of a mode in which two teams fight: an entrance, a list of stages, a list of
 * bosses and a ranking. Their contents come from the config tables and from `APP.DATA.Elite`,
 * which holds the progress and takes the challenges. Both lists start their fights through
 * `challenge`, which hands the foes and a callback to the choice of teams. Stages open in order of
 * ID behind `last_sid`, while `Elite` decides which bosses are open.
 */
import { isLit } from '../data/red-points/red-points.ts';
import { withMode } from '../panels/mode-panel.ts';
import { Notes } from '../panels/notes.ts';
import type { PanelRow } from '../panels/panel.ts';
import { withTeams } from '../panels/with-team.ts';
import { wavePower } from '../rules/enemy.ts';
import { EliteBossConfig, EliteConfig } from '../tables/camp.ts';
import { TeamType } from '../tables/enums/cards.ts';
import { RankTypeMAP } from '../tables/enums/modes.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';
import {
  APP,
  faceOf,
  GetAwardsByDropId,
  ItemIDEnum,
  registerController,
  toast,
  watchScreen,
  word,
} from '../toolbox/index.ts';

const [STAGE, BOSS] = [1, 2];

const sync = (then: () => void) => APP.DATA.Elite.SetData(then);

/**
 * Opens the choice of teams for a stage or boss. The challenge itself is sent only when `fight` is
 * called with the chosen teams. An id without a row does nothing.
 */
function challenge(kind: number, id: number): void {
  const { Elite } = APP.DATA;
  const row = (kind === STAGE ? EliteConfig : EliteBossConfig).Get(id);
  if (!row) return;
  // Only boss rows have a `Name`. A boss has a single battle, which is doubled so that each of the
  // two teams meets it: battle 7 gives [7, 7]. A stage lists its battles itself.
  const battles = 'Name' in row ? [row.BattleID, row.BattleID] : row.BattleID;
  const foes = battles.map((battle, i) => ({
    name: 'Name' in row ? row.Name : stageName(row),
    cards: Elite.GetEnemyLineUp({ BattleID: battles }, i),
    power: wavePower(battle),
  }));
  const fight = (teams: number[]) => {
    Elite.CacheTeamRound(teams);
    // Taken before the request, because the player may have gone to another screen by the time of
    // the reply.
    const isStaying = watchScreen();
    const show = () => Elite.OnBattleStart(kind, 1, undefined, isStaying);
    if (kind === STAGE) Elite.Challenge(id, teams, show);
    else Elite.BossChallenge(id, teams, show);
  };
  // `withTeams` checks this price before it opens the choice, and wants at least as many cards as
  // there are foes. This also covers the golden buttons, which carry no price of their own.
  withTeams({ type: TeamType.ELITECOPY_TEAM, title: '两队出战', hint: line, foes, fight }, [
    row.CostType,
    row.CostCnt,
  ]);
}

/**
 * The index within a chapter counts from 0, the text from 1: index 0 in chapter 3 becomes "第3层
 * 1号工位".
 */
const stageName = ({ ChapterID, ID }: EliteConfig): string =>
  `第${ChapterID}层 ${APP.DATA.Elite.GetIndexOfChapter(ID)[0] + 1}号工位`;

const open = (screen: string) => () => void APP.BIZ.Active(screen);

const line = '两队都打赢，才算劝下班';

/**
 * The overtime copy: opens its stages, bosses and rankings. Prices, and the victories over each boss in a day, until
 * midnight (`MaxTimes`): `content/card-game/tables/modes/refuge.ts`. Its stages have no daily limit. The player needs
 * two teams, which must both win; for bosses, too. Unlock level: `EliteCopy` in
 * `content/card-game/tables/functions.ts`.
 */
class BIZDungeon_Elite extends withMode(sync, () => {
  const { Elite } = APP.DATA;
  const stages = EliteConfig.rows();
  const bosses = EliteBossConfig.rows();
  // Counting by `last_sid` relies on IDs that rise in the order of play. With 4 of 30 stages won,
  // the text reads "加班第5天" and the bar stands at 4/30.
  const won = stages.filter(({ ID }) => ID <= Elite.last_sid).length;
  const beaten = bosses.filter(({ ID }) => Elite.IsBossStagePassed(ID)).length;
  const see = (type: number) => () => Elite.SeeEliteRank(type);
  return {
    title: '加班副本',
    line: '打赢就算劝下班，还有箱子拿',
    scene: 'overtime',
    purse: [ItemIDEnum.Stamina, ItemIDEnum.Coin],
    state: {
      text: won < stages.length ? `加班第${won + 1}天` : '准时下班',
      note: '两队出战',
      progress: { now: won, all: stages.length },
    },
    rows: [
      {
        picture: 'item/alarm-clock',
        rarity: 2,
        name: '加班名单',
        text: line,
        progress: { now: won, all: stages.length },
        action: { text: '去看看', go: open('BIZDungeon_EliteStage') },
      },
      {
        picture: 'item/megaphone',
        rarity: 3,
        name: '加班主管',
        text: '清完一层，主管就下楼',
        progress: { now: beaten, all: bosses.length },
        hasNews: isLit(Type.EliteBossUnlock),
        action: { text: '去理论', go: open('BIZDungeon_EliteBoss') },
      },
      {
        picture: 'item/trophy',
        rarity: 1,
        name: '加班榜',
        text: '谁走得最晚，谁排得最前',
        action: { text: '看榜', tone: 'teal', go: see(RankTypeMAP.RANK_ELITE_COPY) },
      },
      {
        picture: 'item/1st-place-medal',
        rarity: 2,
        name: '主管榜',
        text: '劝退过谁，都记在墙上',
        action: { text: '看榜', tone: 'teal', go: see(RankTypeMAP.RANK_ELITE_COPY_BOSS) },
      },
    ],
    next: { text: '上楼劝人', go: open('BIZDungeon_EliteStage') },
  };
}) {}

/**
 * Makes the row of a stage in one of three states: won, next or locked. Won stages can be fought
 * again; a locked one keeps its price but gets no `go`.
 */
function stageRow(stage: EliteConfig): PanelRow {
  const { ID, EnemySpine, CostType, CostCnt, Drop, BoxDrop } = stage;
  const { Elite } = APP.DATA;
  // The first stage not yet won, which needs rows sorted by ID. With `last_sid` 5 and IDs 1 to 10
  // it is 6, so 1 to 6 can be fought and 7 to 10 are locked. Once all are won it is infinite,
  // which leaves every stage open.
  const next = EliteConfig.rows().find((row) => row.ID > Elite.last_sid)?.ID ?? Number.POSITIVE_INFINITY;
  const isWon = ID <= Elite.last_sid;
  // Until a stage with a box is won, its goods are those of the box in place of the usual drop.
  return {
    picture: faceOf(EnemySpine),
    rarity: isWon ? 1 : ID === next ? 3 : 0,
    name: stageName(stage),
    text: isWon ? '灯关了，人也走了' : BoxDrop ? '清完它，整层的箱子归你' : line,
    goods: GetAwardsByDropId(!isWon && BoxDrop ? BoxDrop : Drop).slice(0, 3),
    action: {
      text: isWon ? '再劝劝' : ID === next ? '劝下班' : '锁着门',
      price: { value: CostType, size: CostCnt },
      go: ID <= next ? () => challenge(STAGE, ID) : undefined,
    },
  };
}

/**
 * Lists all stages and offers the first one not yet won. When none is left, `next` is undefined,
 * which removes both the preview of goods and the golden button, but won stages can still be
 * repeated from their rows.
 */
class BIZDungeon_EliteStage extends withMode(sync, () => {
  const stages = EliteConfig.rows();
  const { last_sid } = APP.DATA.Elite;
  const next = stages.find(({ ID }) => ID > last_sid);
  const won = stages.filter(({ ID }) => ID <= last_sid).length;
  return {
    title: '加班名单',
    line,
    scene: 'colleagues',
    purse: [ItemIDEnum.Stamina, ItemIDEnum.Coin],
    state: {
      text: next ? `第${next.ChapterID}层` : '全劝走了',
      note: '两队出战',
      progress: { now: won, all: stages.length },
      ...(next && { next: { text: '劝走一位有', goods: GetAwardsByDropId(next.Drop).slice(0, 3) } }),
    },
    rows: stages.map(stageRow),
    next: next && { text: '劝下一位', go: () => challenge(STAGE, next.ID) },
  };
}) {
  /** Announces that a chapter's box was opened. `Elite` calls it after the fight. */
  BoxDisplay({ ChapterID }: EliteConfig): void {
    toast(word('elite_box_opened', ChapterID));
  }
}

class BIZDungeon_EliteBoss extends withMode(sync, () => {
  const { Elite } = APP.DATA;
  const bosses = EliteBossConfig.rows();
  const open = bosses.filter(({ ID }) => Elite.IsBossStageOpen(ID));
  // A new boss, else one that can be beaten again today
  const next =
    open.find(({ ID }) => !Elite.IsBossStagePassed(ID)) ?? open.find((boss) => Elite.BossTimesLeft(boss) > 0);
  // Without a `next` there are two cases: the open bosses are used up for today, or none is open
  // yet. Only the first counts as `isDone`. In the second, `idleText` finds no row with a `go` and
  // says that there is nothing to do.
  return {
    title: '加班主管',
    line: '再改一版，就一版',
    scene: 'boss',
    purse: [ItemIDEnum.Stamina, ItemIDEnum.Coin],
    state: {
      text: next?.Name ?? (open.length ? '都下班了' : '都不在'),
      hint: next
        ? '两队都赢了，它才肯关灯'
        : open.length
          ? '明天还有一版要改，它们会来的'
          : '先把名单上的人劝走，它自己会下楼',
      picture: 'item/megaphone',
    },
    rows: bosses.map((boss) => {
      const { ID, Name, EnemySpine, Suffix, CostType, CostCnt, DropGroup, OpenParam1, MaxTimes } = boss;
      const isOpen = Elite.IsBossStageOpen(ID);
      // At 0 the button has only a text, without price or `go`. A boss that isn't open yet but has
      // times left shows its price, also without `go`.
      const left = Elite.BossTimesLeft(boss);
      // `OpenParam1` is the ID of a stage, whose place tells the player what to win first: index 4
      // in chapter 2 reads "第2层5号工位".
      const [index, chapter] = Elite.GetIndexOfChapter(OpenParam1);
      return {
        picture: faceOf(EnemySpine),
        rarity: isOpen ? Number(Suffix) - 1 : 0,
        name: Name,
        text: isOpen ? '它说这个很急，下班前要' : `劝走第${chapter}层${index + 1}号工位才出现`,
        progress: isOpen ? { now: left, all: MaxTimes, text: `今天剩${left}/${MaxTimes}` } : undefined,
        goods: GetAwardsByDropId(DropGroup).slice(0, 3),
        action:
          left > 0
            ? {
                text: Elite.IsBossStagePassed(ID) ? '再理论' : '去理论',
                price: { value: CostType, size: CostCnt },
                go: isOpen ? () => challenge(BOSS, ID) : undefined,
              }
            : { text: '明天再来' },
      };
    }),
    next: next && { text: '去理论', go: () => challenge(BOSS, next.ID) },
    isDone: open.length > 0 && !next,
  };
}) {}

/** The rankings of the overtime copy: its stages, or its bosses. */
class BIZTower_Rank extends Notes {
  override OnOpen(type: number): void {
    const title = type === RankTypeMAP.RANK_ELITE_COPY ? '加班榜' : '主管榜';
    this.showNotes(title, []);
    APP.DATA.Elite.GetRanks(type, (ranks, own) => {
      // The reply may come after the player has left the screen, and must not be drawn then.
      if (!this.IsActive) return;
      const mine = {
        picture: 'item/bed',
        name: own ? `你排第${own}` : word('out_rank'),
        text: own ? '枕头还热着' : '还没上榜，多睡会儿也行',
      };
      const all = ranks.map(({ name, finalStage, time }, i) => ({
        picture: i < 3 ? 'item/trophy' : 'item/sports-medal',
        name: `${i + 1}. ${finalStage}`,
        text: `${name}  ${time}`,
      }));
      this.showNotes(title, [mine, ...all]);
    });
  }
}

// The names must match the strings given to `open` above, since screens are opened by name.
registerController('BIZDungeon_Elite', BIZDungeon_Elite);
registerController('BIZDungeon_EliteStage', BIZDungeon_EliteStage);
registerController('BIZDungeon_EliteBoss', BIZDungeon_EliteBoss);
registerController('BIZTower_Rank', BIZTower_Rank);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZDungeon_Elite: BIZDungeon_Elite;
    BIZDungeon_EliteStage: BIZDungeon_EliteStage;
    BIZDungeon_EliteBoss: BIZDungeon_EliteBoss;
    BIZTower_Rank: BIZTower_Rank;
  }
}
