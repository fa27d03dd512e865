import { DrawCardType, DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import { SystemConfig } from '../../../src/config/legacy/SystemConfig.ts';
import { type Limited, testLimits } from '../limits-testing.ts';
import { findPool } from './pools.ts';
import { isRaceOpen } from './races.ts';
import { festivals } from './season.ts';

const [festival] = festivals.DrawActivityTesk as [(typeof festivals.DrawActivityTesk)[number]];

const closedRace = ({ player }: Limited) => [1, 2, 3, 4].find((race) => !isRaceOpen(player, race))!;
let race = 0;

testLimits(['draws'], {
  "a people's pool for a day": {
    prepare: (me) => {
      race = closedRace(me);
    },
    ask: (me) => me.named('cultivate.C2S_BuyGirlRaceDraw', { raceid: race }),
  },
  'a reward for so many draws': {
    needs: [festival.DrawTimes[1]!, (me, num) => me.set('card draw festivals', { 1: { num, taken: [] } })],
    ask: (me) => me.named('gmact.C2S_GetDrawActivityActTask', { actid: 1, num: festival.DrawTimes[1]! }),
  },
  'a card of the own choice after so many draws': {
    prepare: (me) => me.named('useract.C2S_UpdateHeardGirlsInfo', { gid: 91002, drawtype: 1 }),
    needs: [
      SystemConfig.Get('TwoWeekDraws')![0]!,
      (me, total) =>
        me.change(() =>
          Object.assign(findPool(me.player, DrawType.card, DrawCardType.Normal, 1).record, { total }),
        ),
    ],
    ask: (me) => me.named('useract.C2S_PostDrawCardAward', { drawtype: 1 }),
  },
});
