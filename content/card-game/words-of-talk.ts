import { withPrefix } from './words-of-records.ts';

/** Texts of the chat and of announcements. */
export const wordsOfTalk: Record<string, string> = {
  chat_send_msg_cd: '喘口气，%s秒后再说',
  first_talk: '早。想说什么都行，小声点。',
  ...withPrefix('pool_name_', { 1: '豪华早餐', 2: '同乡会', 3: '早餐铃响', 101: '本月特供' }),
  ...withPrefix('three_act_name_', { 1: '衣柜大开', 2: '宠物市集', 3: '分身代班', 4: '早餐车', 5: '扭蛋机' }),
};
