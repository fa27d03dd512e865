import { modeHub } from '../common/modes.ts';
import { PODIUM, podium } from '../common/podium.ts';
import { STAGE } from '../common/rooms.ts';
import { node, sprite, views } from '../kit/index.ts';

/** Whoever wins will stand there: until he comes in, his medal waits. */
const prizes = node(
  'prizes',
  { ...PODIUM, hold: { top: STAGE - 170, centerX: 0 } },
  podium((index, step) =>
    node('prize', { width: 100, height: 0 }, [
      sprite('medal', `ui:rank/medal${index + 1}`, { width: 104, height: 104, y: step + 50 }),
    ]),
  ),
);

export const competition = views('ui', {
  'bases/competition/UICompetition': modeHub(
    'arena',
    { arena: '竞技场', battlefield: '战场争霸' },
    { top: STAGE + 60, above: [prizes] },
  ),
});
