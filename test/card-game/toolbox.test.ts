import { beforeAll, expect, it } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { gain } from '../../server/card-game/goods.ts';
import { DialogCanSkip, FastGet } from '../../src/card-game/toolbox/index.ts';
import { APP } from '../../src/core/app.ts';
import { EditBox } from '../../src/engine/controls/edit-box.ts';
import { Toggle } from '../../src/engine/controls/toggle.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './CardGame.ts';

let game: HomeGame;
beforeAll(async () => {
  game = await CardGame.start();
});

it('shows what is in a box, the sure things and what may be', async () => {
  APP.BIZ.Additive('BIZGetItem', 902)!.SetTitle('早餐盒');
  await game.until(() => APP.GUI.Search('UIGetItem'));
  await pass(POPPED);
  expect(textOf('UIGetItem/content/title')).toBe('早餐盒');
  const cells = find('UIGetItem/content/goods/view/content').children.filter(({ active }) => active);
  const marks = cells.map((cell) => (cell.find('mark')!.active ? textOf(cell.find('mark/text')!) : ''));
  expect(new Set(marks)).toEqual(new Set(['', '可能有']));
  await press('UIGetItem/content/btnConfirm');
  expect(APP.GUI.Search('UIGetItem')).toBeNull();
});

it('gives back the name that was typed, and none when the player thinks better of it', async () => {
  const names: string[] = [];
  for (const button of ['btnCancel', 'btnOK']) {
    APP.BIZ.Additive('BIZCommonRename', '改名', '', '早起队', 5, (name) => names.push(name));
    await game.until(() => APP.GUI.Search('UICommonRename'));
    await pass(POPPED);
    find('UICommonRename/content/inputName').getComponent(EditBox)!.text = '再睡五分钟吧';
    await press(`UICommonRename/content/${button}`);
  }
  expect(names).toEqual(['再睡五分钟']);
});

it('asks once a day when the player wants it so, and again after the mark is gone', async () => {
  let done = 0;
  const ask = () => DialogCanSkip.ShowMsg('test', '真的？', () => done++);
  ask();
  await game.until(() => APP.GUI.Search('UIDialogCanSkip'));
  await pass(POPPED);
  find('UIDialogCanSkip/content/notToday').getComponent(Toggle)!.isChecked = true;
  await press('UIDialogCanSkip/content/btnOK');
  expect(done).toBe(1);
  ask();
  expect(done).toBe(2);
  DialogCanSkip.Remove('test');
  ask();
  expect(done).toBe(2);
  await game.until(() => APP.GUI.Search('UIDialogCanSkip'));
  await pass(POPPED);
  await press('UIDialogCanSkip/content/btnCancel');
  expect(done).toBe(2);
});

const branches = () => APP.BIZ.Focus!.awake().map(({ Name }) => Name);

it.each([
  ['what holds it, if there is one', item.coin, [[item.coinBag, 2]], 'BIZUseItemNormal'],
  ['its own description without any way', item.toothbrush, [], 'BIZDialogItemDetail'],
] as const)('leads to %s', async (_, wanted, has, screen) => {
  game.world.act(() => gain(game.player, has));
  await pass(0.1);
  FastGet(wanted);
  await pass(POPPED);
  expect(branches()).toContain(screen);
  APP.BIZ.Active('BIZCardGame');
  await pass(POPPED);
});
