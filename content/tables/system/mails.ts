// Mails that the server sends, and how long they are kept. Goods not claimed by then are lost
// (`server/features/mail.ts`). Most mails in a mailbox: `src/config/limits.ts`.

import { seed } from '../seed.ts';
import { textsById } from '../texts.ts';

/** Days until a mail is deleted: 30, or 7 after it was read and its goods were taken. */
const kept = { savetime: 30, deltime: 7 };

const mails = seed('TableEmail', [
  { id: 1, type: 3, title: '20010001', text: '20010002', sender: '20010000', ...kept },
  {
    id: 101,
    title: '20010007',
    text: '20010008',
    sender: '20009999',
    enclosure: ['15_999999_100', '15_999998_1000'],
    ...kept,
  },
  { id: 1001, title: '20010003', text: '20010004', sender: '20009999', ...kept },
  { id: 1002, title: '20010005', text: '20010006', sender: '20009999', ...kept },
  { id: 1003, title: '20010009', text: '20010010', sender: '20009999', ...kept },
  { id: 1004, title: '20010011', text: '20010012', sender: '20009999', ...kept },
]);

/** The server replaces the words between "#" signs. */
const texts = textsById({
  20009999: '守城司令部',
  20010000: '#name#',
  20010001: '#title#',
  20010002: '#content#',
  20010003: '世界BOSS排名奖励',
  20010004: '这一战你的伤害排在第#rank#名，奖励随信送到，请查收！',
  20010005: '竞技场赛季奖励',
  20010006: '赛季收官，你的名次停在第#rank#名。奖励随信送到，下个赛季再会！',
  20010007: '欢迎来到城墙',
  20010008: '新来的守城人，你好！\\n城外的怪物不太讲理，先拿上这份补给，把自己武装起来吧。',
  20010009: '公会通知',
  20010010: '#content#',
  20010011: '没来得及领的奖励',
  20010012: '这些你都做到了，奖励却忘在了城墙上：#from#。\\n已经随信送到，请查收！',
});

export const mailTemplates = [mails, texts];
