/*
 * Describes the limits on draws as a table for testLimits: what has to be prepared, what is needed
 * or paid, how often a request may succeed and the request itself. Helpers write the number of
 * draws straight into the player's records instead of drawing, and look up a people's pool that is
 * closed on the day of the test.
 */
import { DrawCardType, DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import { SystemConfig, settingOf } from '../../../src/config/legacy/system-config.ts';
import { ENDLESS, type Limited, testLimits } from '../limits-testing.ts';
import { findPool } from './pools.ts';
import { isRaceOpen } from './races.ts';
import { festivals } from './season.ts';

const [festival] = festivals.DrawActivityTesk as [(typeof festivals.DrawActivityTesk)[number]];

const card = (gachaid: DrawCardType) => ({ drawtype: DrawType.card, gachaid, drawid: 1, count: 1 });
/** Sets the number of the player's draws. */
const draw = (me: Limited, total: number) =>
  me.change(() =>
    Object.assign(findPool(me.player, DrawType.card, DrawCardType.Normal, 1).record, { total }),
  );
/**
 * Which pool is open depends on the day, so a fixed number would fail on some days.
 */
const closedRace = ({ player }: Limited) => [1, 2, 3, 4].find((race) => !isRaceOpen(player, race))!;
let race = 0;

testLimits(['draws'], {
  "a people's pool for a day": {
    costs: ['diamond'],
    prepare: (me) => {
      // Chosen once and kept in `race`: after the purchase closedRace would find a different pool.
      race = closedRace(me);
    },
    ask: (me) => me.named('cultivate.C2S_BuyGirlRaceDraw', { raceid: race }),
  },
  'a reward for so many draws': {
    needs: [festival.DrawTimes[1]!, (me, num) => me.set('card draw festivals', { 1: { num, taken: [] } })],
    ask: (me) => me.named('gmact.C2S_GetDrawActivityActTask', { actid: 1, num: festival.DrawTimes[1]! }),
  },
  'a card of the own choice after so many draws': {
    // The card has to be chosen first, since the award is refused without a choice.
    prepare: (me) => me.named('useract.C2S_UpdateHeardGirlsInfo', { gid: 91002, drawtype: 1 }),
    needs: [SystemConfig.Get('TwoWeekDraws')![0]!, draw],
    ask: (me) => me.named('useract.C2S_PostDrawCardAward', { drawtype: 1 }),
  },
  "a people's pool on the day of another one": {
    times: 0,
    ask: (me) =>
      me.named('cultivate.C2S_DrawCard', { ...card(DrawCardType.RacePool), drawid: closedRace(me) }),
  },
  'the pool of the best cards': {
    costs: ['shineTicket'],
    times: ENDLESS,
    needs: [settingOf('ShineCardUnlockCondition'), draw],
    ask: (me) => me.named('cultivate.C2S_DrawCard', card(DrawCardType.ShiningPool)),
  },
  'a card that nobody has chosen': {
    times: 0,
    // Even with 1000 draws the request fails, because a missing choice is refused before the draws
    // are compared.
    prepare: (me) => draw(me, 1000),
    ask: (me) => me.named('useract.C2S_PostDrawCardAward', { drawtype: 1 }),
  },
});
