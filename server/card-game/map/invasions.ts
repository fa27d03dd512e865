import { chaptersOf } from '../../../src/card-game/rules/chapters.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { CreamDungeonBattleConfig } from '../../../src/card-game/tables/stages.ts';
import type { InvasionRecord } from '../../../src/card-game/wire/chapters.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { checkFunction } from '../conditions.ts';
import { fightBattle } from '../first-team.ts';
import { gain, goodsOf } from '../goods.ts';
import { answerNamed, tellNamed } from '../named.ts';
import { chapters, isPassed } from './progress.ts';

// Invasions of chapters: new ones come at midnight, and replace those that weren't beaten. Fights are free, also after
// a defeat; each invasion gives its goods once (`CreamDungeonBattleConfig` in
// `content/card-game/tables/modes/refuge.ts`).

const MONDAY = 2;
/** Invasions at a time. The first one is the weakest. */
const MOST_INVASIONS = 3;

/** The day's invasions: one in each of some chapters that the player has won on the higher difficulty. */
function createInvasions(player: Player): InvasionRecord[] {
  const won = chaptersOf(MONDAY).filter(({ ID }) => isPassed(player, ID, MONDAY));
  const { random } = player.world;
  return CreamDungeonBattleConfig.rows()
    .slice(0, Math.min(MOST_INVASIONS, won.length))
    .map(({ ID }) => {
      const [chapter] = won.splice(random.from(0, won.length - 1), 1);
      return { chapterID: chapter!.ID, difficult: MONDAY, isCleared: false, invadeID: ID };
    });
}

const invasions = dailyPart('card invasions', createInvasions);

asTimePasses((player) => {
  if (player.has(chapters.name)) invasions.of(player);
});

tellNamed([invasions], 'mainchapter.S2C_DungeonInvade', (player) => ({ infos: invasions.of(player) }));

answerNamed('mainchapter.C2S_DungeonInvadeBattle', (player, { type, chid }) => {
  checkFunction(player, FunctionType.RandomBoss);
  const invasion = invasions
    .of(player)
    .find(({ chapterID, difficult }) => chapterID === chid && difficult === type);
  if (!invasion) refuse(Code.NOT_FOUND);
  if (invasion.isCleared) refuse(Code.DONE);
  const { BattleID, CompleteDropID } = CreamDungeonBattleConfig.Get(invasion.invadeID)!;
  const report = fightBattle(player, BattleID);
  invasion.isCleared = report.is_win;
  return {
    report,
    awards: report.is_win ? gain(player, goodsOf(player, CompleteDropID)) : [],
    suc: report.is_win,
  };
});
