import { C2S_KeepAlive } from '../../codec/index.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { APP } from './app.ts';
import { startRecords } from './records.ts';
import { ask, C2S, hear, S2C } from './requests.ts';
import { makeStayCheck } from './stay-check.ts';

/** Screens of a running fight, whose result needs the data with which it began. */
const FIGHT = ['BIZReplay', 'BIZTeamArenaBattleLoading'];
/** Stands for the loaded periods while their data are incomplete. */
const UNKNOWN = 'unknown';

/** Runs `work` now, or after the running fight. */
function afterFight(work: () => void): void {
  const isFight = () => FIGHT.includes(APP.BIZ.Focus?.Name ?? '');
  const check = () => {
    if (isFight()) return;
    EventManager.RemoveListener(EventType.OnBIZActive, check);
    work();
  };
  if (isFight()) EventManager.AddListener(EventType.OnBIZActive, check);
  else work();
}

/**
 * When a day, a season or the run of an event ends, loads all data as after a sign-in, and then refreshes the open
 * screen. The server says when: `server/card-game/periods.ts`.
 */
export function watchPeriods(): void {
  /** Empty until the first data have arrived. */
  let loaded = '';
  const checkComplete = (isAnswered: boolean) => {
    // The server names the periods again when the link is back
    if (!isAnswered) loaded = UNKNOWN;
  };
  const refresh = () => APP.BIZ.Focus?.Refresh();
  const reload = () =>
    ask(
      C2S('cs.Flush'),
      {},
      () => {
        startRecords();
        // The server answers in order: the records' own requests are answered before this one
        ask(C2S_KeepAlive, {}, refresh, checkComplete);
      },
      checkComplete,
    );
  hear(S2C('cs.Periods'), ({ now }) => {
    const before = loaded;
    loaded = String(now);
    if (!before || before === loaded) return;
    const isStaying = makeStayCheck();
    afterFight(() => GameSocket.Ins.whenLive(() => void (isStaying() && reload())));
  });
}
