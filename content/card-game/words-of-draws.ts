/** Of pools, wishes and what comes out. */
export const wordsOfDraws: Record<string, string> = {
  sure_cost_other_item_draw_card: '券不够了。用%s钻石补上，抽%s次？',
  sure_cost_other_item_weapondraw_card: '钥匙不够了。用%s钻石补上，开%s次？',
  draw_result_cards: '今早的收获',
  draw_result_cores: '箱子里的东西',
  draw_again: '再抽%s次',
  draw_once: '抽%s次',
  draw_card_overview_tip: '另得%s张%s',
  draw_pieces: '碎片 ×%s',
  draw_until: '再抽%s次，必有%s',
  draw_next_is: '下一次必有%s',
  guaranteed_card_gold: '一张金卡',
  guaranteed_card_rare: '一张最稀有的金卡',
  guaranteed_core_gold: '一件金核心',
  guaranteed_core_rare: '一件最稀有的核心',
};
