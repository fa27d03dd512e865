import { BiweeklyCardConfig } from '../../../src/card-game/tables/draws.ts';
import { DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import { SystemConfig } from '../../../src/config/legacy/system-config.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { gain } from '../goods.ts';
import { answerNamed, tellNamed } from '../named.ts';
import { drawsOf } from './pools.ts';

// Cards that players choose themselves after many draws from any pools of cards: `TwoWeekDraws` in
// `content/card-game/tables/parameters.ts`, and `BiweeklyCardConfig` in `draws.ts` beside it. Each is given once,
// without a time limit.

/** Cards that the player has chosen, by row, and a bit of `status` for each that he has got. */
const choices = part<{ status: number; gids: Record<number, number> }>('card second week', () => ({
  status: 0,
  gids: {},
}));

tellNamed([choices], 'useract.S2C_GetTwoWeekEventPageInfo', (player) => choices.of(player));
answerNamed('useract.C2S_GetTwoWeekEventPageInfo', (player) => choices.of(player));

const bitOf = (row: number) => 1 << (row - 1);

function checkWaits(player: Player, row: number): void {
  if (!BiweeklyCardConfig.Get(row)) refuse(Code.NOT_FOUND);
  if (choices.of(player).status & bitOf(row)) refuse(Code.TAKEN);
}

answerNamed('useract.C2S_UpdateHeardGirlsInfo', (player, { gid, drawtype }) => {
  checkWaits(player, drawtype);
  if (!BiweeklyCardConfig.Get(drawtype)!.DefaultGirl.includes(gid)) refuse(Code.NOT_FOUND);
  choices.of(player).gids[drawtype] = gid;
});

answerNamed('useract.C2S_PostDrawCardAward', (player, { drawtype }) => {
  checkWaits(player, drawtype);
  const { pools } = drawsOf(player, DrawType.card);
  const draws = Object.values(pools).reduce((sum, { total }) => sum + total, 0);
  const needed = SystemConfig.Get('TwoWeekDraws')?.[drawtype - 1] ?? refuse(Code.NOT_FOUND);
  const girl = choices.of(player).gids[drawtype] ?? refuse(Code.NOT_YET);
  if (draws < needed) refuse(Code.NOT_YET);
  choices.of(player).status |= bitOf(drawtype);
  return { award: gain(player, [[girl, 1]]) };
});
