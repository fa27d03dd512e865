import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRecord, PanelRow } from '../panels/panel.ts';
import { isDecided, type RaceMatch, Race_Step as Step, winnerOf } from '../rules/race-battle.ts';
import { RACES } from '../tables/enums/cards.ts';
import {
  APP,
  EventType,
  GetRaceText,
  registerController,
  roughTime,
  shortly,
  word,
} from '../toolbox/index.ts';
import { watchMatch } from './race-fight.ts';
import { faceOf, nameOf, ROUNDS } from './race-players.ts';

const untilNext = () => `${roughTime(APP.DATA.RaceBattle.GetRaceBattleStep())}后`;

/** One that is over: it can be watched. */
function playedRow(race: number, match: RaceMatch): PanelRow {
  const { id, uid, match_uid, win_num, match_win_num } = match;
  return {
    picture: faceOf(winnerOf(match)),
    rarity: id === 7 ? 4 : id > 4 ? 3 : 2,
    name: `${nameOf(uid)} ${win_num}:${match_win_num} ${nameOf(match_uid)}`,
    text: `${ROUNDS[id]}，${nameOf(winnerOf(match))}还醒着`,
    action: { text: '看回放', tone: 'teal', go: () => watchMatch(race, match) },
  };
}

/** One that runs: the player enters it to see both teams, and cheers for one of them. */
function openRow(panel: Panel, { id, uid, match_uid, fv, match_fv }: RaceMatch): PanelRow {
  const { support_id } = APP.DATA.RaceBattle;
  const cheered = [uid, match_uid].includes(support_id);
  return {
    picture: faceOf(fv >= match_fv ? uid : match_uid),
    rarity: id === 7 ? 4 : 3,
    name: `${nameOf(uid)} 对 ${nameOf(match_uid)}`,
    text: cheered ? `你在给${nameOf(support_id)}加油` : `战力${shortly(fv)}对${shortly(match_fv)}，正在打`,
    action: { text: '进场', go: () => panel.Additive('BIZRaceBattle_Match', id) },
  };
}

const about = (state: PanelRecord['state'], line: string): Omit<PanelRecord, 'rows'> => ({
  title: '早起杯',
  line,
  scene: 'arena',
  state,
});

const sync = (then: () => void) => {
  const { RaceBattle } = APP.DATA;
  RaceBattle.RaceBattleGetRace(() => RaceBattle.RaceBattleMatchHistory(RaceBattle.race, then));
};

/** A panel of the tournament turns into that of the next step by a tap. */
function withStep(
  steps: readonly Step[],
  load: typeof sync,
  tell: (panel: Panel) => PanelRecord,
): ReturnType<typeof withMode> {
  return class extends withMode(load, (panel) => {
    const { RaceBattle } = APP.DATA;
    const record = tell(panel);
    if (steps.includes(RaceBattle.race_step)) return record;
    // Only who has signed up sees the first fights
    if (RaceBattle.race_step === Step.PreBattle && !RaceBattle.is_sign_up)
      return { ...record, state: { text: '预赛在打', hint: `${untilNext()}八强登场` }, next: undefined };
    return {
      ...record,
      state: { text: '这场过了', hint: '下一场已经开始，没人等你' },
      next: { text: '去下一场', go: () => RaceBattle.TryOpenRaceBattleUI() },
    };
  }) {
    override async OnActive(...args: unknown[]): Promise<void> {
      this.Listen(EventType.OnRaceBattleStatusChange, () => this.Refresh());
      await super.OnActive(...args);
    }
  };
}

/** Of the last tournament, for as long as they are shown. */
const champions: PanelRow = {
  picture: 'item/trophy',
  rarity: 4,
  name: '上一届冠军',
  text: '四个族，四个没睡够的人',
  action: { text: '去看', tone: 'teal', go: () => APP.BIZ.Active('BIZRaceBattle_Champion') },
};

class BIZRaceBattle_SignUp extends withStep([Step.Pre, Step.SignUp], sync, (panel) => {
  const { RaceBattle, Team } = APP.DATA;
  const { race, teamid, is_sign_up } = RaceBattle;
  const teams = Object.values(Team.GetTeamsInfoByType(1)?.teams ?? {}).filter(({ baseids }) =>
    baseids.some(Boolean),
  );
  const refresh = () => panel.Refresh();
  return {
    ...about(
      {
        text: is_sign_up ? '报上名了' : '正在报名',
        hint: `代表${GetRaceText(race)}，${untilNext()}截止`,
        next: {
          text: '冠军的奖',
          goods: [
            { value: 1, size: 30_000 },
            { value: 2, size: 150 },
            { value: 22, size: 1 },
          ],
        },
      },
      '第一名可以睡到第二天',
    ),
    rows: [
      ...teams.map(({ teamid: id }): PanelRow => {
        const isChosen = id === teamid;
        return {
          picture: 'item/crossed-swords',
          rarity: isChosen ? 4 : 2,
          name: Team.GetTeamInfo(1, id)?.name || word('home_team', id),
          text: `战力${Team.GetTeamCE(1, id)}，谁的人多就代表谁`,
          action: {
            text: isChosen ? '就这队' : '换这队',
            go: isChosen || is_sign_up ? undefined : () => RaceBattle.ChangeBattleTeam(id, refresh),
          },
        };
      }),
      {
        picture: 'item/scroll',
        rarity: 3,
        name: '赛程',
        text: '几点打哪一场，都写在上面',
        action: { text: '看看', tone: 'teal', go: () => panel.Additive('BIZRaceBattle_Schedule') },
      },
      ...(RaceBattle.IsRaceBattleShowChampion() ? [champions] : []),
    ],
    next: is_sign_up ? undefined : { text: '报名', go: () => RaceBattle.RaceBattleSignup(refresh) },
  };
}) {}

/** Who is likely to be among the eight. */
let members: readonly { uid: number; name: string; fv: number }[] = [];

class BIZRaceBattle_PreBattle extends withStep(
  [Step.PreBattle],
  (then) =>
    APP.DATA.RaceBattle.RaceBattlePreMatchMember((reply) => {
      members = reply.members;
      then();
    }),
  () => {
    const { RaceBattle, Role } = APP.DATA;
    const place = members.findIndex(({ uid }) => uid === Role.id) + 1;
    return {
      ...about(
        { text: place ? `第${place}名` : '差一口气', hint: `前八名晚上再打，${untilNext()}开始` },
        `${GetRaceText(RaceBattle.race)}预赛，边打边吃午饭`,
      ),
      rows: members.map(({ uid, name, fv }, i) => ({
        picture: faceOf(uid),
        rarity: Math.max(1, 4 - Math.floor(i / 2)),
        name: `${i + 1}. ${name}`,
        text: `战力${fv}${uid === Role.id ? '，就是你' : ''}`,
      })),
    };
  },
) {}

class BIZRaceBattle_EightBattle extends withStep(
  [Step.Eight2Four, Step.Four2Two, Step.Final],
  sync,
  (panel) => {
    const { RaceBattle } = APP.DATA;
    const { race, race_step, race_step_data, pre_id, need_show_rise_up, need_show_rise_down } = RaceBattle;
    const matches = race_step_data[race] ?? [];
    // The player's own match first
    const open = matches
      .filter((match) => !isDecided(match))
      .sort((a, b) => Number(b.id === pre_id) - Number(a.id === pre_id) || a.id - b.id);
    const own = need_show_rise_up ? '你还在！' : need_show_rise_down ? '你可以回去睡了' : '';
    return {
      ...about(
        {
          text: { [Step.Eight2Four]: '八进四', [Step.Four2Two]: '四进二' }[race_step as 4 | 5] ?? '决赛',
          hint: `${own || '猜中一场，给点小钱'}，${untilNext()}揭晓`,
          picture: 'item/megaphone',
        },
        `${GetRaceText(race)}的晚上，没人肯先睡`,
      ),
      rows: [
        ...open.map((match) => openRow(panel, match)),
        ...matches
          .filter(isDecided)
          .reverse()
          .map((match) => playedRow(race, match)),
      ],
      next: { text: '看战报', go: () => panel.Additive('BIZRaceBattle_BattleReport') },
    };
  },
) {}

class BIZRaceBattle_Champion extends withStep(
  [Step.NoBattle, Step.End, Step.SignUp],
  (then) => APP.DATA.RaceBattle.RaceBattleGetRace(() => APP.DATA.RaceBattle.RaceBattleMVP(then)),
  (panel) => ({
    ...about(
      { text: '冠军到齐', hint: `${untilNext()}开始下一届`, picture: 'item/trophy' },
      '领奖台上也可以打盹',
    ),
    rows: RACES.map((race) => {
      const uid = APP.DATA.RaceBattle.mvps.find((one) => one.race === race)?.uid ?? 0;
      return {
        picture: faceOf(uid),
        rarity: 4,
        name: uid ? nameOf(uid) : '还没选出来',
        text: `${GetRaceText(race)}起得最早的一个`,
      };
    }),
    next: { text: '看战报', go: () => panel.Additive('BIZRaceBattle_BattleReport') },
  }),
) {}

const screens = {
  BIZRaceBattle_SignUp,
  BIZRaceBattle_PreBattle,
  BIZRaceBattle_EightBattle,
  BIZRaceBattle_Champion,
};
for (const [name, screen] of Object.entries(screens)) registerController(name, screen);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRaceBattle_SignUp: BIZRaceBattle_SignUp;
    BIZRaceBattle_PreBattle: BIZRaceBattle_PreBattle;
    BIZRaceBattle_EightBattle: BIZRaceBattle_EightBattle;
    BIZRaceBattle_Champion: BIZRaceBattle_Champion;
  }
}
