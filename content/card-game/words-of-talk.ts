import { family } from './words-of-records.ts';

/** Of the chat and of what everybody hears. */
export const wordsOfTalk: Record<string, string> = {
  chat_send_msg_cd: '喘口气，%s秒后再说',
  first_talk: '早。想说什么都行，小声点。',
  ...family('pool_name_', { 1: '早餐摊', 2: '各族轮班', 3: '闪光清晨', 4: '限时早市' }),
  ...family('three_act_name_', { 1: '衣柜大开', 2: '宠物市集', 3: '分身代班', 4: '早餐车', 5: '扭蛋机' }),
};
