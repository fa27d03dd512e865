/*
 * Checks how tabs get their names and how the login server's fields, numbers or strings, become an
 * address and a badge.
 */
import { beforeAll, expect, test } from 'vitest';
import { APP } from '../../core/app.ts';
import { serverVo3 } from './server-record.ts';

const SERVER = { GwIp: 'a', GwPort: '81', ServerName: '', ServerId: 5 };

beforeAll(() => {
  // Index 0 is a space that trim turns into an empty string. So tab 12, zone 10, becomes 一, 十 and
  // nothing: 一十.
  const getChineseNum = (n: number) => ' 一二三四五六七八九十'.charAt(n).trim();
  const getMoreStr = (id: number, [zone]: unknown[] = []) => (zone ? `${id}:${zone}` : `${id}`);
  APP.moreLanguageMgr = { getChineseNum, getMoreStr } as typeof APP.moreLanguageMgr;
});

test.each([
  [1, '10705'],
  [2, '10706'],
  [3, '10707:一'],
  [12, '10707:一十'],
  [37, '10707:三十五'],
  [102, '10707:100'],
])('tab %i is called %s', (tab, name) => {
  expect(serverVo3.creatProServer(tab).name).toBe(name);
});

test.each([
  [{}, 'ws://a:81', 1],
  [{ Sssl: '1', AddLabel: '1' }, 'wss://a:81', 0],
  [{ StatusCode: 0, AddLabel: 1, Sssl: 0 }, 'ws://a:81', 2],
])('a server with %j has address %s and badge %i', (data, address, badge) => {
  const server = serverVo3.CreateVoByData({ ...SERVER, ...data });
  expect([server.address, server.badge]).toEqual([address, badge]);
});
