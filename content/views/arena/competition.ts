import { modeHub } from '../common/modes.ts';
import { views } from '../kit/index.ts';

export const competition = views('ui', {
  'bases/competition/UICompetition': modeHub('arena', { arena: '竞技场', battlefield: '战场争霸' }),
});
