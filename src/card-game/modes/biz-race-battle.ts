/*
 * Turns the state of the cup into four screens that share the base class `Cup`. Each screen names
 * a `CupStage` in `now`: the steps it covers, a `load` that asks the server, and a `describe` that
 * builds the rows and the large button. `describe` reads `APP.DATA.RaceBattle` afresh, so it shows
 * what `load` or a button's request has left there. The ranking of the preliminaries is the
 * exception: it is kept in `members` in this module.
 */
import type { PanelRow, PlaceRecord, RecordScreen } from '../panels/record.ts';
import { isDecided, type RaceMatch, Race_Step as Step, winnerOf } from '../rules/race-battle.ts';
import { RACES } from '../tables/enums/cards.ts';
import { APP, GetRaceText, registerController, shortCount, word } from '../toolbox/index.ts';
import { faceOf as cardFace } from '../toolbox/widgets/index.ts';
import { Cup, type CupStage, untilNext } from './cup.ts';
import { watchMatch } from './race-fight.ts';
import { faceOf, nameOf, ROUNDS, sleeperOf } from './race-players.ts';

/** Number of quarter-finals, whose ids come first, and the id of the final. */
const [QUARTER_FINALS, FINAL] = [4, 7];
/** `rarity` of rows on the board: `cup.ts` has their look. */
const [UNKNOWN, OUT, IN, OWN] = [0, 1, 2, 4];

/** A decided match, which can be replayed. */
function decidedRow(race: number, match: RaceMatch): PanelRow {
  // `win_num` belongs to `uid` and `match_win_num` to `match_uid`, so names and numbers have to
  // stay in the same order.
  const { id, uid, match_uid, win_num, match_win_num } = match;
  return {
    thing: 'match',
    name: `${nameOf(uid)} ${win_num}:${match_win_num} ${nameOf(match_uid)}`,
    text: `${ROUNDS[id]}，${nameOf(winnerOf(match))}还醒着`,
    action: { text: `回放${win_num}:${match_win_num}`, tone: 'teal', go: () => watchMatch(race, match) },
  };
}

const enter = (screen: RecordScreen, { id }: RaceMatch) => screen.Additive('BIZRaceBattle_Match', id);

/** A running match: the player can enter it, see both teams and cheer for one. */
function runningRow(screen: RecordScreen, match: RaceMatch): PanelRow {
  const { uid, match_uid, fv, match_fv } = match;
  // 0 while the player cheers for nobody; the button then invites him to cheer instead of just
  // entering.
  const { support_id } = APP.DATA.RaceBattle;
  return {
    thing: 'match',
    name: `${nameOf(uid)} 对 ${nameOf(match_uid)}`,
    text: `战力${shortCount(fv)}对${shortCount(match_fv)}，正在打`,
    action: { text: support_id ? '进场' : '加油', go: () => enter(screen, match) },
  };
}

/**
 * The two sides of a match. Before it begins, these are the winners of the two matches before it, if they are known.
 */
function seatRows(id: number, matches: readonly RaceMatch[]): PanelRow[] {
  const { Role, RaceBattle } = APP.DATA;
  const match = matches.find((one) => one.id === id);
  // Matches 1 to 4 feed 5 and 6, and these feed 7. For 5 this gives 1 and 2, for 6 it gives 3 and
  // 4, for 7 it gives 5 and 6. For the quarter-finals the results are 0 or less, so no earlier
  // match is found.
  const before = [2 * id - 9, 2 * id - 8].map((one) => matches.find((each) => each.id === one));
  return [0, 1].map((side): PanelRow => {
    const earlier = before[side];
    // The match itself comes first; before it exists, the winner of the earlier match on this side
    // takes the seat. 0 stands for a player who isn't known yet.
    const uid = match
      ? [match.uid, match.match_uid][side]!
      : earlier && isDecided(earlier)
        ? winnerOf(earlier)
        : 0;
    if (!uid) return { thing: 'seat', name: '还没定', text: '谁还醒着，谁就坐这儿', rarity: UNKNOWN };
    // Without its own match a seat can't be out, even though its player came from a decided one.
    const isOut = match !== undefined && isDecided(match) && winnerOf(match) !== uid;
    const power = match && `战力${shortCount([match.fv, match.match_fv][side]!)}`;
    // Parts that don't apply are undefined or false here, and are filtered out before joining.
    const text = [power, uid === RaceBattle.support_id && '你在给他加油', isOut && '已经睡了'];
    return {
      thing: 'seat',
      picture: isOut ? sleeperOf(uid) : faceOf(uid),
      name: nameOf(uid),
      text: text.filter(Boolean).join('，'),
      rarity: isOut ? OUT : uid === Role.id ? OWN : IN,
    };
  });
}

/**
 * Parts that the stages share. `ways` is separate from `rows`, so that each stage can put these
 * links between its own rows and the trophy.
 */
const commonParts = (
  screen: RecordScreen,
  state: PlaceRecord['state'],
  line: string,
): Omit<PlaceRecord, 'rows'> & { ways: PanelRow[] } => {
  const way = (thing: string, name: string, text: string, go: () => unknown): PanelRow => ({
    ...{ thing, name, text },
    action: { text: '', go: () => void go() },
  });
  return {
    title: '早起杯',
    line,
    state,
    ways: [
      way('schedule', '赛程', '几点打哪一场，都写在上面', () => screen.Additive('BIZRaceBattle_Schedule')),
      way('report', '战报', '谁赢了谁，都记着', () => screen.Additive('BIZRaceBattle_BattleReport')),
    ],
  };
};

const sync = (then: () => void) => {
  const { RaceBattle } = APP.DATA;
  // The second request needs `race`, which is read only after the first reply. Sending both at
  // once could ask for the history of an outdated race.
  RaceBattle.RaceBattleGetRace(() => RaceBattle.RaceBattleMatchHistory(RaceBattle.race, then));
};

const noCup: PanelRow = { thing: 'trophy', name: '奖杯', text: '谁醒到最后，就归谁' };

/** Opens the champions of the last tournament. */
const lastChampions: PanelRow = {
  thing: 'trophy',
  name: '上一届冠军',
  text: '四个族，四个没睡够的人',
  action: { text: '', go: () => APP.BIZ.Active('BIZRaceBattle_Champion') },
};

const signUp: CupStage = {
  steps: [Step.Pre, Step.SignUp],
  load: sync,
  describe(screen) {
    const { RaceBattle, Team } = APP.DATA;
    const { race, teamid, is_sign_up } = RaceBattle;
    // Leaves out teams without a single card. A player without saved teams gets an empty list.
    const teams = Object.values(Team.GetTeamsInfoByType(1)?.teams ?? {}).filter(({ baseids }) =>
      baseids.some(Boolean),
    );
    const refresh = () => screen.Refresh();
    const state = {
      text: is_sign_up ? '报上名了' : '正在报名',
      hint: `代表${GetRaceText(race)}，${untilNext()}截止`,
    };
    // Takes `ways` out of the record, because it is no field of `PlaceRecord` and goes into `rows`
    // below.
    const { ways, ...record } = commonParts(screen, state, '第一名可以睡到第二天');
    return {
      ...record,
      rows: [
        ...teams.map(({ teamid: id, baseids }): PanelRow => {
          // The chosen team's button has no `go`. Once the player is signed up, no team has one,
          // so the choice is fixed on this screen.
          const isChosen = id === teamid;
          return {
            thing: 'entry',
            picture: cardFace(baseids.find(Boolean) ?? 0),
            rarity: isChosen ? OWN : IN,
            name: Team.GetTeamInfo(1, id)?.name || word('home_team', id),
            text: `战力${shortCount(Team.GetTeamCE(1, id))}`,
            action: {
              text: isChosen ? '就这队' : '换这队',
              go: isChosen || is_sign_up ? undefined : () => RaceBattle.ChangeBattleTeam(id, refresh),
            },
          };
        }),
        ...ways,
        RaceBattle.IsRaceBattleShowChampion() ? lastChampions : noCup,
      ],
      next: is_sign_up ? undefined : { text: '报名', go: () => RaceBattle.RaceBattleSignup(refresh) },
      isDone: is_sign_up,
    };
  },
};

/** The preliminaries' ranking. The first eight reach the evening's matches. */
let members: readonly { uid: number; name: string; fv: number }[] = [];

const preliminaries: CupStage = {
  steps: [Step.PreBattle],
  load(then) {
    // `members` has to be set before `then`, since `describe` reads it. Until the reply comes, it
    // holds the previous list, or nothing.
    APP.DATA.RaceBattle.RaceBattlePreMatchMember((reply) => {
      members = reply.members;
      then();
    });
  },
  describe(screen) {
    const { RaceBattle, Role } = APP.DATA;
    // `findIndex` gives -1 for a player who isn't in the list, so `place` becomes 0 and the text
    // says that he missed it. Index 2 becomes place 3.
    const place = members.findIndex(({ uid }) => uid === Role.id) + 1;
    const state = { text: place ? `第${place}名` : '差一口气', hint: `前八名晚上再打，${untilNext()}开始` };
    const { ways, ...record } = commonParts(
      screen,
      state,
      `${GetRaceText(RaceBattle.race)}预赛，边打边吃午饭`,
    );
    const rows = members.map(
      ({ uid, name, fv }, i): PanelRow => ({
        thing: 'entry',
        picture: faceOf(uid),
        rarity: uid === Role.id ? OWN : IN,
        name: `${i + 1}. ${name}`,
        text: `战力${shortCount(fv)}`,
      }),
    );
    return { ...record, rows: [...rows, ...ways, noCup] };
  },
};

/**
 * The final has no entry; `finalEight` falls back to its name.
 */
const ROUND = { [Step.Eight2Four]: '八进四', [Step.Four2Two]: '四进二' } as Partial<Record<Step, string>>;

/** What the evening's matches mean for the player; empty before his first one has ended. */
function newsOf(matches: readonly RaceMatch[]): string {
  const { id } = APP.DATA.Role;
  // Needs `matches` in ascending order of id: the last one with the player is then his latest
  // round.
  const last = matches.findLast(({ uid, match_uid }) => [uid, match_uid].includes(id));
  if (!last) return '';
  // An undecided match with an id above 4 means that he has already won a quarter-final. In an
  // undecided quarter-final there is nothing to tell yet.
  if (!isDecided(last)) return last.id > QUARTER_FINALS ? '你还在！今晚先别睡' : '';
  if (winnerOf(last) !== id) return '你可以回去睡了';
  return last.id === FINAL ? '你醒到了最后！' : '你还在！今晚先别睡';
}

const finalEight: CupStage = {
  steps: [Step.Eight2Four, Step.Four2Two, Step.Final],
  load: sync,
  describe(screen) {
    const { RaceBattle } = APP.DATA;
    const { race, race_step, race_step_data, pre_id, support_id } = RaceBattle;
    // Copied before sorting, because `sort` changes its array and this one belongs to the shared
    // data. The order matters to `newsOf` and to the choice of `first`. Before the draw there may
    // be no list for the race.
    const matches = [...(race_step_data[race] ?? [])].sort((a, b) => a.id - b.id);
    const open = matches.filter((match) => !isDecided(match));
    // The large button opens the match that the player cheers at, else his own one
    const cheered = open.find(({ uid, match_uid }) => [uid, match_uid].includes(support_id));
    // With neither of these, it is the undecided match with the lowest id. When nothing is left to
    // play, `first` is undefined and the button opens the report.
    const first = cheered ?? open.find(({ id }) => id === pre_id) ?? open[0];
    const state = { text: ROUND[race_step] ?? '决赛', hint: `${untilNext()}揭晓` };
    const { ways, ...record } = commonParts(
      screen,
      state,
      newsOf(matches) || `${GetRaceText(race)}的晚上，没人肯先睡`,
    );
    // The seats come first: seven matches with two sides give 14 rows, also for matches that don't
    // exist yet. This keeps the board complete from the first round.
    return {
      ...record,
      rows: [
        ...[1, 2, 3, 4, 5, 6, 7].flatMap((id) => seatRows(id, matches)),
        ...matches.map((match) => (isDecided(match) ? decidedRow(race, match) : runningRow(screen, match))),
        ...ways,
        noCup,
      ],
      next: first
        ? {
            text: support_id ? '进场看看' : '去加油',
            note: support_id ? `你在给${nameOf(support_id)}加油` : '猜中有小钱',
            go: () => enter(screen, first),
          }
        : { text: '看战报', go: () => screen.Additive('BIZRaceBattle_BattleReport') },
    };
  },
};

const champions: CupStage = {
  steps: [Step.NoBattle, Step.End, Step.SignUp],
  // The champions are requested after the race data has arrived, and the screen is described after
  // both.
  load: (then) => APP.DATA.RaceBattle.RaceBattleGetRace(() => APP.DATA.RaceBattle.RaceBattleMVP(then)),
  describe(screen) {
    const { RaceBattle } = APP.DATA;
    // The step `SignUp` belongs to this stage and to `signUp`: while the new cup takes entries,
    // the last champions can still be visited. The button and the hint then depend on whether the
    // player has signed up.
    const isOpen = RaceBattle.race_step === Step.SignUp;
    const isMissing = isOpen && !RaceBattle.is_sign_up;
    const state = {
      text: isMissing ? '新一届在报名' : '冠军到齐',
      hint: `${untilNext()}${isMissing ? '截止' : isOpen ? '开始预赛' : '开始下一届'}`,
    };
    const { ways, ...record } = commonParts(screen, state, '领奖台上也可以打盹');
    const rows = RACES.map((race): PanelRow => {
      // A race without a champion gives 0. Its row stays, with a placeholder, so the number and
      // order of rows follow `RACES`.
      const uid = APP.DATA.RaceBattle.mvps.find((one) => one.race === race)?.uid ?? 0;
      return {
        thing: 'entry',
        picture: uid ? faceOf(uid) : '',
        rarity: uid ? OWN : UNKNOWN,
        name: uid ? nameOf(uid) : '还没选出来',
        text: `${GetRaceText(race)}冠军`,
      };
    });
    return {
      ...record,
      rows: [...rows, ...ways, noCup],
      next: isMissing
        ? { text: '去报名', go: () => RaceBattle.TryOpenRaceBattleUI() }
        : { text: '看战报', go: () => screen.Additive('BIZRaceBattle_BattleReport') },
    };
  },
};

/**
 * The tournament, each day, with a screen for each stage. Hours: `RaceSportsOpenTime` in
 * `content/card-game/tables/modes/races.ts`; sign-up, which is free, and rewards:
 * `server/card-game/modes/race-battle.ts`. Opponents and matches: `tournament.ts` there. Unlock level: `RaceBattle` in
 * `content/card-game/tables/functions.ts`.
 */
class BIZRaceBattle_SignUp extends Cup {
  protected readonly now = signUp;
}
class BIZRaceBattle_PreBattle extends Cup {
  protected readonly now = preliminaries;
}
class BIZRaceBattle_EightBattle extends Cup {
  protected readonly now = finalEight;
}
class BIZRaceBattle_Champion extends Cup {
  protected readonly now = champions;
}

const screens = {
  BIZRaceBattle_SignUp,
  BIZRaceBattle_PreBattle,
  BIZRaceBattle_EightBattle,
  BIZRaceBattle_Champion,
};
// The keys are the class names, and the screens are opened by these names. Renaming a class
// therefore changes its registered name too, and the calls and the declaration below must follow.
for (const [name, screen] of Object.entries(screens)) registerController(name, screen);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRaceBattle_SignUp: BIZRaceBattle_SignUp;
    BIZRaceBattle_PreBattle: BIZRaceBattle_PreBattle;
    BIZRaceBattle_EightBattle: BIZRaceBattle_EightBattle;
    BIZRaceBattle_Champion: BIZRaceBattle_Champion;
  }
}
