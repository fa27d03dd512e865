import { APP } from '../../core/app.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { shared } from '../toolbox/shared.ts';

/** Seconds after a new level in which the server has told of the rewards that came with it. */
const REWARDS_FOLLOW = 0.1;

/** A level is celebrated after what it was won with, several at once. `level` is the one before. */
export function TryRecordLevelUp(level: number): void {
  shared.recordLevelUp ??= level;
}

/** The pop-up, if there is something to celebrate. */
export function TryShowLevelUp(): ReturnType<typeof APP.BIZ.Additive> {
  const level = shared.recordLevelUp;
  shared.recordLevelUp = null;
  return level === null ? null : APP.BIZ.Additive('BIZLevelUp', level);
}

/** Not over a battle or over rewards: whatever comes after them shows the new level. */
export function ShowLevelUpWhenFree(): void {
  TimeUtil.setTimeout(REWARDS_FOLLOW, () => {
    const { Focus } = APP.BIZ;
    const isBusy = Focus?.Name === 'BIZBattle' || Focus?.awake().some(({ Name }) => Name === 'BIZGetItemNew');
    if (!isBusy) TryShowLevelUp();
  });
}
