import { ActivityType } from '../tables/enums/modes.ts';

/** Scheduled activities that the home screen shows while they run. */
export const EVENTS: readonly { kind: number; name: string; picture: string }[] = [
  { kind: ActivityType.CampBoss, name: '老大', picture: 'place/boss' },
  { kind: ActivityType.CampExam, name: '早读', picture: 'place/exam' },
  { kind: ActivityType.ZombieRunaway, name: '晨跑', picture: 'place/run' },
];
