/*
 * Builds the list of limited-time modes, with an open or closed button on each row. The modes are
 * plain data: `until` reads a closing time from the mode's own state in `APP.DATA`, and a time
 * later than now means open. That comparison is made once per build, and its result decides the
 * count in the header, the time left, the news mark and the button.
 */
import type { Screens } from '../../core/screens.ts';
import { DAY } from '../../core/time/calendar.ts';
import { withMode } from '../panels/mode-panel.ts';
import { GMActivityType } from '../tables/enums/shops.ts';
import { APP, registerController, roughTime } from '../toolbox/index.ts';
import { outingNews } from './outing-news.ts';

interface Outing {
  screen: keyof Screens;
  picture: string;
  name: string;
  text: string;
  /** Closing time in seconds since 1970; 0 while the mode is closed. */
  until(): number;
  /** Replaces opening the screen. */
  go?(): void;
}

const outings: readonly Outing[] = [
  {
    screen: 'BIZCoopStageMapManger',
    picture: 'item/basket',
    name: '结伴郊游',
    text: '说好七点集合，八点见',
    until: () => APP.DATA.CoopInvitation.GetEndTime(),
  },
  {
    screen: 'BIZGirlTrial',
    picture: 'item/bed',
    name: '起床试炼',
    text: '每周看一位怎么起床',
    until() {
      const { GirlTrial } = APP.DATA;
      GirlTrial.SyncOpenGMConfig();
      // `GetLastCloseTime` is a duration, so the present time is added: 600 seconds left at 1000
      // gives 1600.
      return GirlTrial.AnyGirlTrialOpen() ? APP.TIME.Now() + GirlTrial.GetLastCloseTime() : 0;
    },
  },
  {
    screen: 'BIZLimitCopy',
    picture: 'item/cookie',
    name: '夜宵摊',
    text: '开一个星期，卖完就睡',
    until: () => APP.DATA.GMActivityManager.endOf(GMActivityType.LimitCopy),
  },
  {
    screen: 'BIZMagicCubeWorld',
    picture: 'item/puzzle-piece',
    name: '魔方',
    text: '每天多转出一块，两面都有人睡',
    until() {
      const { MagicCube } = APP.DATA;
      const { EndTime = 0 } = MagicCube.ActIsOpen() ? (MagicCube.GetGMActConfig() ?? {}) : {};
      // `EndTime` is a day of the server, not a time. With `EndTime` 10 on day 8, the mode closes
      // two days after today's start. A closed mode has the default 0 and returns 0 below.
      const days = Number(EndTime) - APP.TIME.GetServerOpenDay_ByTwelve();
      return EndTime ? APP.TIME.GetTodayZeroTime() + DAY * days : 0;
    },
  },
  {
    screen: 'BIZRaceBattle_SignUp',
    picture: 'item/trophy',
    name: '早起杯',
    text: '中午前报名，晚上决赛',
    until() {
      const { RaceBattle } = APP.DATA;
      const isOn = RaceBattle.IsFunctionOpen(true) && RaceBattle.race_step > 0;
      return isOn ? APP.TIME.Now() + RaceBattle.GetRaceBattleStep() : 0;
    },
    go: () => APP.DATA.RaceBattle.TryOpenRaceBattleUI(),
  },
];

/** The other modes' times are known from the beginning. */
function loadOutings(then: () => void): void {
  const { CoopInvitation } = APP.DATA;
  // `then` waits for the reply; when the mode is closed, there is no request and `then` isn't
  // called.
  if (CoopInvitation.IsOpen()) CoopInvitation.GetUserData(then);
}

/**
 * Lists all limited-time modes, and opens them. How long each is open: its file in `server/card-game/modes`. Unlock
 * level: `Outings` in `content/card-game/tables/functions.ts`.
 */
class BIZOutings extends withMode(loadOutings, () => {
  // `until` is called without its object here, so an entry can't use `this` in it.
  const open = outings.filter(({ until }) => until() > APP.TIME.Now());
  return {
    title: '出门走走',
    line: '门都开了，就差你出来',
    scene: 'outdoors',
    state: { text: `${open.length}处热闹`, hint: '过时不候，候也没用', picture: 'item/alarm-clock' },
    rows: outings.map((outing, i) => {
      const isOpen = open.includes(outing);
      // The default `go` serves open rows. A closed row takes `outing.go` instead, which is
      // undefined for a mode without its own.
      const { screen, picture, name, text, go = () => APP.BIZ.Active(screen) } = outing;
      return {
        picture,
        name: isOpen ? `${name} · 还剩${roughTime(outing.until() - APP.TIME.Now())}` : name,
        text,
        rarity: 2 + (i % 3),
        hasNews: isOpen && outingNews[screen]?.(),
        action: isOpen
          ? { text: '去', go }
          : // A mode's own `go` also explains why it is closed
            { text: '没开', tone: 'grey', go: outing.go },
      };
    }),
  };
}) {}

registerController('BIZOutings', BIZOutings);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZOutings: BIZOutings;
  }
}
