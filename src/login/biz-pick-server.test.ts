/*
 * Opens the server picker in a started game, taps its rows and compares the texts that it shows. A
 * replaced HTTP service notes the `segment` of each request in `asked` and replies from `answers`.
 * Before each test, list 0 gets three servers and the other lists are cleared, so the picker has
 * to request those when their groups are tapped.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../core/app.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { List } from '../engine/controls/list.ts';
import { platform } from '../engine/platform/services.ts';
import { pass, tap } from '../engine/testing.ts';
import { TextLook } from '../engine/text/text-look.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';
import type { serverVo3 } from '../net/login/server-record.ts';
import { startGame } from '../start/testing.ts';

const POPPED = 0.35;
const server = (ServerName: string, ServerNum: number, ServerSeg: number, more = {}) => ({
  ...{ GwIp: 'a', GwPort: 81, ServerName, ServerId: ServerNum, ServerNum, ServerSeg },
  ...more,
});

/** The zones that were requested; 0 stands for servers where the player has a character. */
let asked: number[];
/**
 * Replies by zone. A zone without one fails as if offline, and a promise holds the reply back
 * until the test resolves it.
 */
let answers: Record<number, object | Promise<object> | undefined>;

/**
 * Leaves out inactive rows, so that the indexes match what the player sees.
 */
const rowsOf = (name: string) =>
  APP.GUI.Search('UIPickServer')!
    .getComponentsInChildren(List)
    .find(({ node }) => node.name === name)!
    .content!.children.filter(({ active }) => active);
const textsOf = (name: string) => rowsOf(name).map((row) => row.getComponentInChildren(TextLook)!.text);
/**
 * Strips the styling tags. The lookahead spares the line-break tag, which separates the server
 * from the character.
 */
const plain = (text: string) => text.replaceAll(/<(?!br)[^>]*>/g, '');

async function choose(group: string): Promise<void> {
  await tap(rowsOf('tapList')[textsOf('tapList').indexOf(group)]!);
  await pass(0.1);
}

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await startGame();
  asked = [];
  answers = {};
  platform.http = {
    async request({ url }) {
      const zone = Number(new URL(url).searchParams.get('segment'));
      asked.push(zone);
      const answer = await answers[zone];
      if (!answer) throw new Error('no network');
      return { status: 200, text: JSON.stringify(answer) };
    },
  };
  SDKHandle.clearLogData();
  // Has to come before the picker opens, which reads the zones from this list: the highest
  // `ServerSeg`, 3, makes three zone groups.
  SDKHandle.setLogData(0, [server('晨', 1, 1), server('铁', 5, 2, { StatusCode: 0 }), server('星', 9, 3)]);
  APP.BIZ.Achieve('BIZPickServer');
  await pass(POPPED);
});

afterEach(() => {
  vi.restoreAllMocks();
});

it('selects the recommended servers first, and lists the newest zone first', () => {
  expect(textsOf('tapList')).toEqual(['推荐服务器', '角色', '幻兽三区', '幻兽二区', '幻兽一区']);
  expect(textsOf('serverList').map(plain)).toEqual(['星 9服', '铁 5服', '晨 1服']);
  // The recommended group reads list 0, which is stored already.
  expect(asked).toEqual([]);
});

it("shows the name of the player's character on a server without interpreting markup", async () => {
  const Roles = [
    { NickName: '<size=90>安', UserLevel: 18 },
    { NickName: '另一个', UserLevel: 3 },
  ];
  answers[0] = { ret: 1, data: { list: [server('晨', 1, 1, { Roles })] } };
  await choose('角色');
  // The first role is shown, not the second. Its opening bracket has become a full-width one, so
  // `plain` leaves it in place.
  expect(textsOf('serverList').map(plain)).toEqual(['晨 1服<br/>＜size=90>安(18级)']);
});

it('requests a group once, and again after a failure', async () => {
  await choose('幻兽一区');
  expect(textsOf('serverList')).toEqual([]);
  const { text } = APP.GUI.Search('UITips', 'Content/BG/MSGContent')!.getComponent(TextLook)!;
  expect(text).toBe('服务器拉取失败');
  await pass(2.1);
  answers[1] = { ret: 1, data: { list: [server('晨', 1, 1)] } };
  // The first tap repeats the failed request and stores the reply. The last one finds it stored,
  // so `asked` holds two entries, not three.
  for (const group of ['幻兽一区', '推荐服务器', '幻兽一区']) await choose(group);
  expect([asked, textsOf('serverList').map(plain)]).toEqual([[1, 1], ['晨 1服']]);
});

it('shows the group selected last, even if another reply arrives later', async () => {
  let come = (_: object) => {};
  answers[1] = new Promise((resolve) => {
    come = resolve;
  });
  answers[2] = { ret: 1, data: { list: [server('铁', 5, 2)] } };
  await choose('幻兽一区');
  await choose('幻兽二区');
  // Zone 1 replies when zone 2 is already on the screen.
  come({ ret: 1, data: { list: [server('晨', 1, 1)] } });
  await pass(0.1);
  expect(textsOf('serverList').map(plain)).toEqual(['铁 5服']);
});

it('passes on the chosen server and closes', async () => {
  const picked: string[] = [];
  const hear = ([chosen]: serverVo3[]) => picked.push(chosen!.name);
  EventManager.AddListener(EventType.SERVER_DATA_UPDATA, hear);
  await tap(rowsOf('serverList')[1]!);
  await pass(POPPED);
  // Removed before the check, so that a failure leaves no listener to the next test.
  EventManager.RemoveListener(EventType.SERVER_DATA_UPDATA, hear);
  expect([picked, APP.GUI.Search('UIPickServer')]).toEqual([['铁'], null]);
});
