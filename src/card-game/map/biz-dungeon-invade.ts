/*
 * Lists the current invasions as a panel and starts the fights against them. The records come from
 * `Dungeons`, while boss, rarity, goods and battle come from `CreamDungeonBattleConfig` by
 * `invadeID`. The buttons of the rows and the panel's main button both lead to `fight`.
 */
import { withPanel } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { BattleType } from '../tables/enums/fights.ts';
import { ChapterConfig, CreamDungeonBattleConfig } from '../tables/stages.ts';
import {
  APP,
  askForFight,
  C2S,
  faceOf,
  GetAwardsByDropId,
  GetEnemyNameById,
  registerController,
} from '../toolbox/index.ts';
import type { InvasionRecord } from '../wire/chapters.ts';

/**
 * The request is sent from the callback that `fightFor` receives, and its `show` is passed on to
 * `askForFight`. In the request, `type` is the chapter's difficulty; the battle's type goes to
 * `fightFor`.
 */
function fight({ chapterID, difficult, invadeID }: InvasionRecord): void {
  const { BattleID = 0 } = CreamDungeonBattleConfig.Get(invadeID) ?? {};
  fightFor(BattleID, { result: 'BIZBattleResult_Invade', type: BattleType.Invade }, (show) =>
    askForFight(C2S('mainchapter.DungeonInvadeBattle'), { type: difficult, chid: chapterID }, show),
  );
}

/**
 * Lists today's invasions: bosses that occupy finished chapters until they are beaten or others come at midnight.
 * Fights are free. Their number: `server/card-game/map/invasions.ts`; goods: `CreamDungeonBattleConfig` in
 * `content/card-game/tables/modes/refuge.ts`.
 */
export class BIZDungeonInvade extends withPanel(() => {
  const invasions = APP.DATA.Dungeons.ListDungeonInvadeInfos;
  // The first invasion that isn't beaten supplies the main button, and its absence switches the
  // state's text.
  const next = invasions.find(({ isCleared }) => !isCleared);
  const done = invasions.filter(({ isCleared }) => isCleared).length;
  // Without invasions a hint replaces the progress, which would read 0 of 0, and `isDone` stays
  // false. With three invasions of which one is beaten, progress is 1 of 3.
  return {
    title: '不速之客',
    line: '周一刚打扫干净，就有人搬进来了',
    scene: 'lodgers',
    state: {
      text: next ? '请他们出去' : '都搬走了',
      ...(invasions.length
        ? { progress: { now: done, all: invasions.length } }
        : { hint: '屋里空着，回声还在' }),
      note: '每天换一批',
    },
    rows: invasions.map((invasion) => {
      // The defaults let a row be built even if the table doesn't know the invasion.
      const {
        BossID = 0,
        CompleteDropID = 0,
        Rare = 2,
      } = CreamDungeonBattleConfig.Get(invasion.invadeID) ?? {};
      // Goods are cut to the first three. A beaten invasion keeps its row, but its button has no
      // handler.
      return {
        picture: faceOf(BossID),
        rarity: Rare,
        name: GetEnemyNameById(BossID),
        text: `住进了${ChapterConfig.Get(invasion.chapterID, invasion.difficult)?.name ?? ''}`,
        goods: GetAwardsByDropId(CompleteDropID).slice(0, 3),
        action: invasion.isCleared ? { text: '已搬走' } : { text: '请走', go: () => fight(invasion) },
      };
    }),
    next: next && { text: '下一位', go: () => fight(next) },
    isDone: invasions.length > 0 && !next,
  };
}) {}

registerController('BIZDungeonInvade', BIZDungeonInvade);

/**
 * Adds the screen's name to the shared `Screens` type for the type checker; the call above does
 * the registering at run time.
 */
declare module '../../core/screens.ts' {
  interface Screens {
    BIZDungeonInvade: BIZDungeonInvade;
  }
}
