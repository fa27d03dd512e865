import { PassiveTarget, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName as Attribute, ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { cast } from './cast.ts';
import { MAIN_ATTRIBUTES, range } from './growth.ts';
import { cloneOf, item, skinOf } from './ids.ts';
import { group } from './item-groups.ts';

// Features between players: random names, announcements, ranks, the team arena; and clones. Free fights in the arena
// and its seasons: `src/card-game/rules/arena-season.ts`; opponents and scores:
// `server/card-game/refuge/team-arena.ts`.

const firstNames =
  '早起的 没睡醒的 抱着枕头的 叼着油条的 准点的 迟到的 吃饱的 打哈欠的 顶着黑眼圈的 穿反拖鞋的';
const secondNames = '包子 豆浆 闹钟 公鸡 面包 煎蛋 枕头 拖鞋 牙刷 煎饼';
const nameRows = (words: string) => words.split(' ').map((Value, i) => ({ Key: i + 1, Value }));

/** Announcements to all players, by event number. The first "%s" is the player's name. */
const announcements: Readonly<Record<number, readonly [type: number, words: string]>> = {
  30: [30, '%s在“%s”叫醒了%s'],
  113: [113, '%s在%s里抽中了%s'],
  130: [130, '%s开始了，坐着看也行'],
  205: [205, '%s得到了%s，正在到处说'],
};

/** Clones: a card that carries one looks like the clone's card. `shift` is the set to which a clone belongs. */
const clones = [91006, 91008, 91009, 91010, 91013, 91016].map((card, i) => ({
  id: cloneOf(card),
  card,
  member: cast[card]!,
  shift: i < 3 ? 1 : 2,
}));

const ARENA = 550000;

export const socialRows: CardRows = {
  FirstNameConfig: nameRows(firstNames),
  SecondNameConfig: nameRows(secondNames),
  RaceLampConfig: Object.entries(announcements).map(([ID, [Type, Words]]) => ({
    ID: Number(ID),
    Type,
    Words,
  })),
  RankTypeConfig: range(3).map((ID) => ({ ID, order: ID })),

  TeamArenaDailyTaskRewardConfig: range(3).map((ID) => ({ ID, Param: 2 * ID - 1, Reward: ARENA + ID })),
  TeamArenaRankIntegrRewardConfig: range(6).map((ID) => ({
    ID,
    AchieventIegral: 1000 + 200 * ID,
    RewardGroup: ARENA + 10 + ID,
  })),

  SkinSeriesConfig: [{ SkinID: skinOf(91003), SeriesID: 1 }],

  NucleusConfig: clones.map(({ id, shift }) => ({
    NucleusID: id,
    PropTypes: MAIN_ATTRIBUTES,
    PropValues: [60, 8, 4],
    ConnectID: shift,
    HaloSkillType: shift,
    CloneActivityRounds: 1,
    AddCE: 300,
    PassiveTarget: PassiveTarget.Self,
    PassiveParams: [Attribute.HPPercent, 0.03],
  })),
  NucleusConnectConfig: [Attribute.ATKPercent, Attribute.HPPercent].map((attribute, i) => ({
    ConnectID: i + 1,
    NucleusID: clones.filter(({ shift }) => shift === i + 1).map(({ id }) => id),
    PropTypes: [attribute],
    PropValues: [0.03],
  })),
  NucleusUseConfig: [{ NucleusRare: Rarity.Blue, GirlRare: [Rarity.Blue, Rarity.Purple] }],

  ItemConfig: clones.map(({ id, card, member }) => ({
    ID: id,
    MajorType: Major.cell,
    Icon: `face/${member.figure}`,
    Rare: Rarity.Blue,
    ItemEffect: card,
    name: `${member.name}的分身`,
    desc: '本人还在睡，它先去上班。',
  })),
  ItemGroupConfig: [
    ...range(3).map((ID) => group(ARENA + ID, [[item.arenaCoin, 10 * ID]])),
    ...range(6).map((ID) =>
      group(ARENA + 10 + ID, [
        [item.arenaCoin, 30 * ID],
        [item.diamond, 20 * ID],
      ]),
    ),
  ],

  parameters: {
    ClonePassiveLevel: [3],
    TeamArenaNumber: [3],
    /** Diamonds for each further fight of a day. `TeamBuyTimesPlay` is the number of fights that a purchase gives. */
    TeamBuyTimes: [30, 50, 80],
    TeamBuyTimesPlay: [1],
    TeamBuyType: [item.diamond],
    TeamPVPRefreshInterval: [300],
    // Start of the first season, a Monday at 4:00 in the server's time zone, and the length of a season in days
    TeamSeasonStartTime: [Date.UTC(1970, 0, 5, 4) / 1000],
    TeamSeasonContinuedTime: [28],
    // Hours between which the arena is closed when a season ends: from Sunday night to Monday morning
    TeamArenaClosingWeelTime: [22],
    TeamArenaOpeningWeekTime: [4],
    TalkMaxNum: [50],
    TalkEverySeconds: [5, 5, 5, 5],
    TalkInputMax: [40],
  },
};
