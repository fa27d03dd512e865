/*
 * Plays the activity pages in a running game that has both the client's screens and the server's
 * functions. A test changes the player's state on the server inside `game.world.act`, lets a
 * moment pass, then reads labels, marks and buttons from the view. Rewards are condensed to
 * strings such as `1 !x`, so that one comparison covers several levels. The tests share the
 * variable `game`, but each starts its own.
 */
import { expect, it } from 'vitest';
import { energy } from '../../../content/tables/ids.ts';
import { spend } from '../../../server/features/goods.ts';
import { deliver } from '../../../server/login/orders.ts';
import { HomeGame, POPPED } from '../../../test/game/home-game.ts';
import { DAY } from '../../core/time/calendar.ts';
import { ActivityManager } from '../../data/activity/activity-manager.ts';
import { pass, tap } from '../../engine/testing.ts';
import { APP, Button, Label, List, type Node, ProgressBar, Sprite } from '../../ui/index.ts';

const FUND = 1011;
const LARGE_PASS = 1014;
const SIX_YUAN = 100;

let game: HomeGame;

const find = (view: string, path: string) => APP.GUI.Search(view, path)!;
const textOf = (node: Node, path: string) => node.find(path)!.getComponent(Label)!.text;
/**
 * Rows from top to bottom. Inactive ones are left out, so index 0 is the topmost row on show and
 * not necessarily level 1.
 */
const rowsOf = (view: string) =>
  find(view, 'scroll')
    .getComponent(List)!
    .content!.children.filter(({ active }) => active)
    .sort((a, b) => b.y - a.y);

/** Each level with its rewards: `!` can be claimed, `x` is claimed, `-` is locked. */
function levelsOf(view: string): string[] {
  // `showReward` locks a task that isn't open, and an open one is either taken or waiting. A `?`
  // would thus mean that a reward was drawn with none of the three marks.
  const markOf = (reward: Node) => {
    const dot = reward.find('award/redDot')!.getComponent(Sprite)!;
    if (dot.enabled) return '!';
    return reward.find('award/select')!.active ? 'x' : reward.getChild('closed')!.active ? '-' : '?';
  };
  return rowsOf(view).map((row) => {
    const rewards = row.children.filter(({ name }) => name.startsWith('item'));
    return `${textOf(row, 'pro_txt')} ${rewards.map(markOf).join('')}`;
  });
}

async function close(): Promise<void> {
  await pass(POPPED);
  APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
  await pass(POPPED);
}

it("gives a paid track's rewards for all levels reached, once it was bought", async () => {
  game = await HomeGame.start({ level: 3 });
  await game.popUp('BIZLevelFund');
  const VIEW = 'UIActLevelFund';
  const price = () => textOf(find(VIEW, 'buttons/btnBuy1'), 'label');
  expect([price(), levelsOf(VIEW).slice(0, 4)]).toEqual(['￥ 68购买', ['1 !-', '2 !-', '3 !-', '4 --']]);
  // A locked reward shows its details when tapped.
  game.sent.length = 0;
  await tap(rowsOf(VIEW)[0]!.getChild('item1')!);
  expect([game.sent, APP.BIZ.Focus!.GetBranch('BIZItemDetail')?.IsActive]).toEqual([[], true]);
  APP.BIZ.Focus!.CloseBranch('BIZItemDetail');
  await pass(POPPED);
  // Levels 1 to 3 were reached before the purchase, so their paid rewards turn from `-` to `!` at
  // once, while level 4 stays locked in both tracks.
  game.world.act(() => deliver(game.player, FUND));
  await pass(0.1);
  expect([price(), levelsOf(VIEW).slice(0, 4)]).toEqual(['已购买', ['1 !!', '2 !!', '3 !!', '4 --']]);
  expect(find(VIEW, 'buttons/btnBuy1').getComponent(Button)!.interactable).toBe(false);
  await tap(rowsOf(VIEW)[0]!.getChild('item1')!);
  await close();
  expect(levelsOf(VIEW)[0]).toBe('1 !x');
  await tap(find(VIEW, 'buttons/btnGetAll'));
  await close();
  // The list scrolls on to the next level.
  expect(levelsOf(VIEW)[0]).toBe('4 --');
  // Emptied first, so that a request sent with nothing left to claim would show up.
  game.sent.length = 0;
  await tap(find(VIEW, 'buttons/btnGetAll'));
  expect(game.sent).toEqual([]);
});

it('counts energy spent for the battle pass, and sells its larger track separately', async () => {
  game = await HomeGame.start({ level: 3 });
  game.world.act(() => {
    deliver(game.player, LARGE_PASS);
    spend(game.player, [energy(30)]);
  });
  game.give(energy(500));
  game.world.act(() => spend(game.player, [energy(90)]));
  await game.popUp('BIZZhanLingPower');
  const VIEW = 'UITonPower';
  expect(levelsOf(VIEW).slice(0, 3)).toEqual(['50 !-!', '100 !-!', '150 ---']);
  // 30 + 90 = 120 energy was spent. A row's bar counts from the level before: (120 - 100) / (150 -
  // 100) = 0.4. The bar at the top counts from zero, hence 120/150.
  expect(rowsOf(VIEW)[2]!.getChild('pro')!.getComponent(ProgressBar)!.progress).toBeCloseTo(0.4);
  expect([
    textOf(find(VIEW, 'season'), 'top_level'),
    textOf(find(VIEW, 'season'), 'progress/progress_txt'),
  ]).toEqual(['2', '120/150']);
});

it('opens the battle pass among the special offers, however few there are', async () => {
  game = await HomeGame.start({ level: 3 });
  // With a single offer, the hub opens tab Math.min(2, 0) = 0. This name hides the imported `pass`
  // within the test.
  const pass = { actId: 10006, actType: 6, state: 1 };
  ActivityManager.getInstance().setActInfoData({ big_type: 2, infos: { acts: [pass] } });
  await game.popUp('BIZZhanLinMainLayer');
  expect([
    textOf(find('TonMainLayer', 'bottom/tap_group'), 'BottomTap0/label'),
    levelsOf('UITonPower')[0],
  ]).toEqual(['通行证', '50 ---']);
});

it('rewards each day with a sufficient payment, and marks missed days', async () => {
  game = await HomeGame.start();
  await game.popUp('BIZEveryDayPay');
  const VIEW = 'UIActMeiri';
  const STATES = { foward_btn: 'go', get_btn: 'claim', has_buy_btn: 'done', unfinished: 'missed' };
  const days = () =>
    rowsOf(VIEW).map((row) => {
      const [, state] = Object.entries(STATES).find(([name]) => row.getChild(name)!.active)!;
      // The second character of the title is the day, which works for days of one digit.
      return `${textOf(row, 'title').slice(1, 2)} ${state}`;
    });
  const last = () => {
    find(VIEW, 'scroll').getComponent(List)!.scrollToBottom();
    return days().at(-1);
  };
  game.world.act(() => deliver(game.player, SIX_YUAN));
  await pass(0.1);
  expect(days().slice(0, 2)).toEqual(['1 claim', '2 go']);
  await tap(rowsOf(VIEW)[0]!.getChild('get_btn')!);
  await close();
  // A claimed day moves to the end of the list, so `last` has to scroll there to read it.
  expect([days()[0], last()]).toEqual(['2 go', '1 done']);
  const { clock } = game.world;
  // Goes on to day 3, so that day 2 has passed without a payment.
  clock.set(new Date((clock.midnight() + 2 * DAY) * 1000));
  await game.ask('C2S_KeepAlive', {});
  await game.ask('C2S_KeepAlive', {});
  await pass(0.1);
  expect(last()).toBe('2 missed');
});
