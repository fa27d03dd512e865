import { Rarity } from '../../src/card-game/tables/enums/cards.ts';
import { cast } from './tables/cast.ts';

const memories = ['第一次听见闹钟', '迟到的那一天', '没人知道的早晨'];

/** Of the sanctuary's modes. */
export const wordsOfRefuge: Record<string, string> = {
  ...Object.fromEntries(
    Object.entries(cast)
      .filter(([, { rarity }]) => rarity === Rarity.Gold)
      .flatMap(([card]) =>
        memories.map((title, i) => [`MemoryStage_${(Number(card) % 100) * 10 + i + 1}`, title]),
      ),
  ),
  no_challenge_count: '今天的课都上完了',
  daily_resources_new_stage: '有新的课还没上。先扫旧的？',
};
