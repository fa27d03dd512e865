/*
 * Importing this module registers three places in the `event` group, ordered 1 to 3.
 */
import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZSevenDays', name: '签到', picture: 'place/daily', at: 'event', order: 1 });
registerPlace({ screen: 'BIZOperation', name: '活动', picture: 'place/events', at: 'event', order: 2 });
registerPlace({ screen: 'BIZWarToken', name: '任务', picture: 'place/tasks', at: 'event', order: 3 });
