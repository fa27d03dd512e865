import { FunctionType } from '../tables/enums/functions.ts';
import { ActivityType } from '../tables/enums/modes.ts';

interface ScheduledEvent {
  kind: ActivityType;
  name: string;
  picture: string;
  opensWith: FunctionType;
}

/**
 * Scheduled activities that the home screen shows while they run, if the player has unlocked them. Hours:
 * `server/card-game/schedule.ts`.
 */
export const EVENTS: readonly ScheduledEvent[] = [
  { kind: ActivityType.CampBoss, name: '老大', picture: 'place/boss', opensWith: FunctionType.CampBoss },
  { kind: ActivityType.CampExam, name: '早读', picture: 'place/exam', opensWith: FunctionType.CampAnswer },
  {
    kind: ActivityType.ZombieRunaway,
    name: '晨跑',
    picture: 'place/run',
    opensWith: FunctionType.ZombieRunaway,
  },
];
