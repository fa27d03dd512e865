/*
 * Checks the card game's two numberings: `MsgIds`, by which code refers to messages, and
 * `wireIds`, which also covers messages outside the package lists.
 */
import { expect, test } from 'vitest';
import { replyId, wireIds } from './messages.ts';
import { MsgIds } from './msg-ids.ts';
import { requests } from './requests/index.ts';

test('each message has one number, and a request finds its reply under any number', () => {
  const { nameDic, idDic, pairIDs, needListenNames } = MsgIds;
  expect(Object.keys(nameDic)).toHaveLength(884);
  expect(Object.keys(idDic)).toHaveLength(884);
  expect(Object.keys(pairIDs)).toHaveLength(397);
  expect(needListenNames).toHaveLength(88);
  expect([nameDic['cs.C2S_GetBonusData'], idDic[401000]]).toEqual([401000, 'cs.C2S_GetBonusData']);
  // A reply needn't have the next number: 452007 is answered by 452010. 10014, `cs.C2S_Offline`,
  // has no reply and so no pair.
  expect([pairIDs[452007], pairIDs[10140003], pairIDs[10014]]).toEqual([452010, 10140005, undefined]);
  expect(nameDic['cs.C2S_GetAuctionList']).toBeUndefined();
});

test('each message has its own number on the link, and each declared request a reply', () => {
  // Two names with the same number would make the set smaller than the map.
  expect(new Set(wireIds.values()).size).toBe(wireIds.size);
  expect(Object.keys(requests).filter((name) => !wireIds.has(name) || !replyId(name))).toEqual([]);
  expect(replyId('cs.C2S_GetAuctionList')).toBe(wireIds.get('cs.S2C_GetAuctionList'));
  expect(replyId('cs.C2S_Offline')).toBeNull();
});
