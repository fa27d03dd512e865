import { energy } from '../../content/tables/ids.ts';
import { APP } from '../../src/core/app.ts';
import { until } from '../../src/engine/testing.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { View } from '../../src/ui/view/view.ts';
import { HomeGame } from './home-game.ts';
import { tryScreens, type Way } from './try-screens.ts';

/** Where the home screen leads to. Whatever opens from there is looked at, too. */
const FIRST: Way[] = [
  ['Additive', 'BIZShop'],
  ['Additive', 'BIZBag'],
  ['Additive', 'BIZCore'],
  ['Additive', 'BIZBases'],
  ['Additive', 'BIZGang'],
  ['Additive', 'BIZGangMain'],
  ['Additive', 'BIZAdventure'],
  ['Additive', 'BIZCompetition'],
  ['Additive', 'BIZMail'],
  ['Additive', 'BIZFriend'],
  ['Additive', 'BIZChat'],
  ['Additive', 'BIZMission'],
  ['Additive', 'BIZSettings'],
  ['Additive', 'BIZChapterAfk'],
  ['Additive', 'BIZFanpai', 6],
  ['Additive', 'BIZZhuanPan', 5],
  ['Additive', 'BIZActivityLayer', 1],
  ['Additive', 'BIZActivityLayer', 3],
  ['Additive', 'BIZSevenDayLoginAward'],
  ['Additive', 'BIZActPerfectClear'],
  ['Additive', 'BIZFirstPay'],
];

replaceController('BIZBattle', class extends BIZBase {});

async function start(): Promise<HomeGame> {
  const game = await HomeGame.start({ past: 'grown' });
  game.give(energy(100));
  // Each opens in a few frames, however busy the disk is.
  for (const { options } of View.all) await until(options.load());
  // As the home screen does.
  await game.done((done) => APP.DATA.Stage.GetProgressRewardAvailableStages(done));
  return game;
}

tryScreens({
  start,
  first: FIRST,
  open: (game, [, name, ...args]) => game.popUp(name, ...args),
  asks: ['C2S_CardLuckDraw', 'C2S_PetEquipStren', 'C2S_SwpStage'],
});
