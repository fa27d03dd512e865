import { modeHub } from '../common/modes.ts';
import { STAGE } from '../common/rooms.ts';
import { sprite, views } from '../kit/index.ts';

/** Whoever wins will stand there. */
const podium = sprite('podium', 'ui:rank/podium', { hold: { top: STAGE - 170, centerX: 0 } });

export const competition = views('ui', {
  'bases/competition/UICompetition': modeHub(
    'arena',
    { arena: '竞技场', battlefield: '战场争霸' },
    { top: STAGE + 60, above: [podium] },
  ),
});
