import { APP } from '../../core/app.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { shared } from '../toolbox/shared.ts';
import { TryShowBoughtCard } from './bought-cards.ts';

/** Seconds after a new level within which the server sends the rewards that belong to it. */
const REWARDS_FOLLOW = 0.1;

/** Remembers the level before a level-up, which is shown after the rewards. Several levels show as one. */
export function TryRecordLevelUp(level: number): void {
  shared.recordLevelUp ??= level;
}

/** Opens the level-up view if there is a new level to show. */
export function TryShowLevelUp(): ReturnType<typeof APP.BIZ.Additive> {
  const level = shared.recordLevelUp;
  shared.recordLevelUp = null;
  return level === null ? null : APP.BIZ.Additive('BIZLevelUp', level);
}

/** Views of rewards, which show a new level and a bought card when they close. */
const REWARDS = ['BIZGetItemNew', 'BIZGachaGetNewItem'];

/** Shows the new level, or a card that was bought, unless a battle or a reward view is open. */
export function ShowLevelUpWhenFree(): void {
  TimeUtil.setTimeout(REWARDS_FOLLOW, () => {
    const { Focus } = APP.BIZ;
    const isBusy =
      Focus?.Name === 'BIZBattle' || Focus?.activeBranches().some(({ Name }) => REWARDS.includes(Name));
    if (!isBusy && !TryShowLevelUp()) TryShowBoughtCard();
  });
}
