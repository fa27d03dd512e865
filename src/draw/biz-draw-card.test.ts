/*
 * Plays a ten-ticket draw on the partner screen and checks that both price labels follow the
 * ticket count.
 */
import { expect, it } from 'vitest';
import { HomeGame } from '../../test/game/home-game.ts';
import { pass, tap } from '../engine/testing.ts';
import { APP, ItemIDEnum, RichText } from '../ui/index.ts';

it('shows the remaining tickets after each draw', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  await game.popUp('BIZDrawCard');
  const find = (path: string) => APP.GUI.Search('UIDrawCard', `content/${path}`)!;
  // Rich-text tags are stripped, so only owned/needed remains: 12 tickets read as "12/1" and
  // "12/10".
  const costs = () =>
    ['one/costOne', 'ten/costTen'].map((path) =>
      find(`${path}/num`)
        .getComponent(RichText)!
        .text.replace(/<[^>]*>/g, ''),
    );
  // Read before the draw; afterwards both labels must show ten fewer.
  const tickets = APP.DATA.ItemBag.GetCount(ItemIDEnum.PartnerGachaTicket);
  expect(costs()).toEqual([`${tickets}/1`, `${tickets}/10`]);
  await tap(find('ten/btnDrawTen'));
  await pass(0.1);
  expect(costs()).toEqual([`${tickets - 10}/1`, `${tickets - 10}/10`]);
  expect(APP.BIZ.Focus!.GetBranch('BIZGachaGetNewItem')).not.toBeNull();
});
