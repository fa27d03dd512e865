import { ActivityType } from '../tables/enums/modes.ts';

/** The events of the world, as the home shows them while they run. */
export const EVENTS: readonly { kind: number; name: string; picture: string }[] = [
  { kind: ActivityType.CampBoss, name: '老大', picture: 'place/boss' },
  { kind: ActivityType.CampExam, name: '早读', picture: 'place/exam' },
  { kind: ActivityType.ZombieRunaway, name: '晨跑', picture: 'place/run' },
];
