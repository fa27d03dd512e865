import { C2S_KeepAlive } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { ask } from '../../net/messages.ts';
import { GangManager } from '../guild/gang-manager.ts';
import type { BIZData } from './biz-data.ts';

/** Stands for group buying, which is no battle and has its own hours. */
const BUYING = 0;

/** What is open at this hour, and which month cards are valid. */
function period(): string {
  const { Operation, Stage } = APP.DATA;
  return [
    Object.values(Operation.week_month).map(({ state }) => state),
    Stage.GetIsInChallengeTimeRange(BattleType.WorldBoss),
    Stage.GetIsInChallengeTimeRange(BattleType.GuildBoss),
    Stage.GetIsInChallengeTimeRange(BUYING, GangManager.getInstance().buyingHours),
  ].join();
}

/**
 * Refreshes the open screens when a day begins, when a boss or group buying opens or closes, and when a month card
 * begins or ends: whatever depends on these belongs into a screen's `OnRefresh`. Called once. The card game has its own
 * rule: `src/card-game/toolbox/periods.ts`.
 */
export function refreshWithTime(data: BIZData): void {
  let shown: { day: string; period: string } | null = null;
  TimeUtil.setInterval(1, () => {
    const before = shown;
    shown = data.IsInGame && !data.LoadMore ? { day: APP.TIME.GetTodayStr(), period: period() } : null;
    if (!before || !shown) return;
    const isNewDay = before.day !== shown.day;
    if (!isNewDay && before.period === shown.period) return;
    // The ranking of the world boss counts the day's damage.
    if (isNewDay) data.Rank.Clear();
    // The server sends the new day's records before this reply. After a lost link, all screens refresh anyway.
    ask(C2S_KeepAlive, {}, () => {
      APP.BIZ.Focus?.Refresh();
      // For parts of a view, such as the currencies: a month card also raises the limit of energy.
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  });
}
