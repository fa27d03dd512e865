// The login gifts of the first week (`content/tables/activity/first-week.ts`) end for a player who has taken all of them:
// their icon then leaves the home screen.

import { activityId } from '../../content/tables/activity/tasks.ts';
import { tables } from '../tables.ts';
import { deriveFrom } from '../world/derived.ts';
import { endActivity } from './activities.ts';
import { activityTeam, activityTeams } from './tasks.ts';

const gifts = Object.values(tables.TableActivitySevendDayAct).filter(
  ({ combineIds }) => combineIds === activityId.signInGifts,
);

deriveFrom([activityTeams], (player) => {
  const isTaken = ({ id, combineIds, taskIds }: (typeof gifts)[number]) =>
    activityTeam(player, combineIds, taskIds).taken.includes(id);
  if (gifts.every(isTaken)) endActivity(player, activityId.signInGifts);
});
