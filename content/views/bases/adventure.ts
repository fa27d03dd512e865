/*
 * Builds the adventure hall from five modes, each a key with its caption.
 */
import { modeHub } from '../common/modes.ts';
import { views } from '../kit/index.ts';

export const adventure = views('ui', {
  'bases/adventure/UIAdventure': modeHub('hall', {
    abyss: '深渊挑战',
    mutation: '变异作战',
    worldBoss: '世界BOSS',
    maze: '迷宫',
    freeMode: '自由模式',
  }),
});
