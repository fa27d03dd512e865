import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { say, texts } = textBlock(80);

const rows = seed('TableAttrDetail', [
  { id: 1, name: say('攻击') },
  { id: 2, name: say('防御') },
  { id: 3, name: say('生命') },
  // The battle counts these three in thousandths
  { id: 4, name: say('命中') },
  { id: 5, name: say('暴击') },
  { id: 6, name: say('暴击伤害') },
]);

export const attributes = [rows, texts];
