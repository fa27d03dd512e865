/*
 * Three lists of notes about the cup: today's hours, the rules, and the results so far. Each fills
 * its `Notes` panel through `showNotes`. The schedule is drawn again when the cup's step changes,
 * and the report when the history arrives.
 */
import { SystemConfig } from '../../config/legacy/system-config.ts';
import { Notes } from '../panels/notes.ts';
import { isDecided, Race_Step as Step, winnerOf } from '../rules/race-battle.ts';
import { APP, EventType, GetRaceText, ifShown, registerController } from '../toolbox/index.ts';
import { faceOf, nameOf, ROUNDS } from './race-players.ts';

/**
 * The position matters twice: entry `i` belongs to the step `Step.SignUp + i` and to the hour with
 * index `i`. A new entry needs its place in both.
 */
const SCHEDULE = ['报名', '预赛', '八进四', '四进二', '决赛', '颁奖，睡觉'];

/**
 * The tournament's schedule for today: `RaceSportsOpenTime` in `content/card-game/tables/modes/races.ts`. Rewards:
 * `server/card-game/modes/race-battle.ts`.
 */
class BIZRaceBattle_Schedule extends Notes {
  override OnOpen(): void {
    this.Listen(EventType.OnRaceBattleStatusChange, () => this.Refresh());
  }

  override OnRefresh(): void {
    // Compared with each entry's step below. One step after sign-up, entry 0 is done, entry 1 is
    // running and the others wait. Before sign-up, none is done or running.
    const { race_step } = APP.DATA.RaceBattle;
    const hours = SystemConfig.Get('RaceSportsOpenTime') ?? [];
    this.showNotes(
      '今天的赛程',
      SCHEDULE.map((name, i) => ({
        picture: 'item/alarm-clock',
        name: `${hours[i]}:00 ${name}`,
        text: race_step === Step.SignUp + i ? '正在进行' : '到点就开始，不等人',
        isDone: race_step > Step.SignUp + i,
      })),
    );
  }
}

/** Explains the tournament on the first visit. */
class BIZRaceBattle_FirstShowUI extends Notes {
  override OnOpen(): void {
    APP.DATA.RaceBattle.NoteIntroduction();
    this.showNotes('早起杯', [
      { picture: 'item/crossed-swords', name: '三局两胜', text: '八个人，打到只剩一个醒着' },
      { picture: 'item/megaphone', name: '给人加油', text: '每一轮选一个，猜中有小钱' },
      { picture: 'item/trophy', name: '冠军', text: '明天来这里领奖，迟到也给' },
    ]);
  }
}

class BIZRaceBattle_BattleReport extends Notes {
  override OnOpen(): void {
    const { RaceBattle } = APP.DATA;
    // Called twice: at once with the matches already known, and again after the reply, so the list
    // isn't blank in the meantime. It reads the data anew each time instead of keeping a copy.
    const show = () => {
      // Running matches are left out, since each note names a winner. A race without an entry
      // counts as having no matches.
      const played = (RaceBattle.race_step_data[RaceBattle.race] ?? []).filter(isDecided);
      const notes = played.map((match) => ({
        picture: faceOf(winnerOf(match)),
        name: `${ROUNDS[match.id]}：${nameOf(winnerOf(match))}胜`,
        text: `${nameOf(match.uid)} ${match.win_num}:${match.match_win_num} ${nameOf(match.match_uid)}`,
      }));
      // Stands in for an empty list.
      const none = { picture: 'icon/zzz', name: '还没有战报', text: '第一场打完就有' };
      this.showNotes(`${GetRaceText(RaceBattle.race)}战报`, notes.length ? notes : [none]);
    };
    show();
    RaceBattle.RaceBattleMatchHistory(RaceBattle.race, ifShown(show));
  }
}

registerController('BIZRaceBattle_Schedule', BIZRaceBattle_Schedule);
registerController('BIZRaceBattle_FirstShowUI', BIZRaceBattle_FirstShowUI);
registerController('BIZRaceBattle_BattleReport', BIZRaceBattle_BattleReport);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRaceBattle_Schedule: BIZRaceBattle_Schedule;
    BIZRaceBattle_FirstShowUI: BIZRaceBattle_FirstShowUI;
    BIZRaceBattle_BattleReport: BIZRaceBattle_BattleReport;
  }
}
