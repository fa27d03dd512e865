/** Of the modes beside the islands and the camp. */
export const wordsOfModes: Record<string, string> = {
  not_get_all_reward: '还有箱子没开。就这么走了？',
};
