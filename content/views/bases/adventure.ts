import { modeHub } from '../common/modes.ts';
import { views } from '../kit/index.ts';

export const adventure = views('ui', {
  'bases/adventure/UIAdventure': modeHub('hall', {
    abyss: '深渊',
    mutation: '异变',
    worldBoss: '世界首领',
    maze: '迷宫',
    freeMode: '自由模式',
  }),
});
