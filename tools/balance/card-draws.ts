import { item } from '../../content/card-game/tables/ids.ts';
import { festivalGoods } from '../../content/card-game/tables/offers.ts';
import { cards } from '../../server/card-game/belongings.ts';
import { count } from '../../server/card-game/goods.ts';
import type { Player } from '../../server/world/player.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { BiweeklyCardConfig } from '../../src/card-game/tables/draws.ts';
import { DrawCardType, DrawType, Rarity } from '../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { type Ask, isOpen } from './card-rewards.ts';

/** Diamonds for ten draws of the shining pool. The player saves them until then. */
const SAVED_FOR = 2000;
const RACES = [1, 2, 3, 4];

/** Spends all tickets ten draws at a time, in the evening also single draws. Diamonds buy ten draws at a time. */
export function drawCards(player: Player, ask: Ask, isEvening: boolean): void {
  const draw = (gachaid: number, drawid: number, ticket: number, drawtype = DrawType.card) => {
    for (const times of isEvening ? [10, 1] : [10])
      while (count(player, ticket) >= times)
        if (!ask('cultivate.C2S_DrawCard', { drawtype, gachaid, drawid, count: times })) break;
  };
  wish(player, ask);
  draw(DrawCardType.Normal, 1, item.drawTicket);
  if (isOpen(player, FunctionType.RaceDraw))
    for (const race of RACES) draw(DrawCardType.RacePool, race, item.raceTicket);
  if (isOpen(player, FunctionType.DrawCore)) draw(1, 1, item.coreTicket, DrawType.exclusice);
  if (isOpen(player, FunctionType.ShiningDraw)) {
    while (ask('cs.C2S_ChangeDrawCardItem', { drawtype: DrawType.card, count: 1 }));
    draw(DrawCardType.ShiningPool, 1, item.shineTicket);
    if (count(player, item.diamond) >= SAVED_FOR)
      ask('cultivate.C2S_DrawCard', {
        drawtype: DrawType.card,
        gachaid: DrawCardType.ShiningPool,
        drawid: 1,
        count: 10,
      });
  }
  if (!isOpen(player, FunctionType.DrawFestival)) return;
  for (const [i, steps] of [festivalGoods.cards, festivalGoods.cores].entries())
    for (const [num] of steps) ask('gmact.C2S_GetDrawActivityActTask', { actid: i + 1, num });
  chooseCards(player, ask);
}

/** Chooses the wished cards of each pool: missing golden cards first, then golden cards of the player's own. */
function wish(player: Player, ask: Ask): void {
  const isMissing = ({ ID }: CharacterConfig) => !cards.of(player)[ID];
  const golden = CharacterConfig.rows()
    .filter((card) => card.Rarity === Rarity.Gold)
    .sort((a, b) => Number(isMissing(b)) - Number(isMissing(a)));
  const wishFor = (gachaid: number, drawid: number, wishes: readonly CharacterConfig[]) =>
    ask('cultivate.C2S_ChooseDrawHope', {
      drawtype: DrawType.card,
      gachaid,
      drawid,
      baseid: wishes.map(({ ID }, key) => ({ key, value: ID })),
    });
  // Wishes for all of these cards would have no effect
  const missing = golden.filter((card) => !card.Rarity2 && isMissing(card));
  if (isOpen(player, FunctionType.RaceDraw))
    for (const race of RACES)
      wishFor(DrawCardType.RacePool, race, missing.filter(({ Race }) => Race === race).slice(0, 1));
  if (isOpen(player, FunctionType.ShiningDraw))
    wishFor(DrawCardType.ShiningPool, 1, golden.filter(({ Rarity2 }) => Rarity2).slice(0, 2));
}

/** Claims the card of choice that a number of draws earns: a missing one if possible. */
function chooseCards(player: Player, ask: Ask): void {
  for (const { ID: drawtype, DefaultGirl } of BiweeklyCardConfig.rows()) {
    const gid = DefaultGirl.find((id) => !cards.of(player)[id]) ?? DefaultGirl[0]!;
    if (ask('useract.C2S_UpdateHeardGirlsInfo', { gid, drawtype }))
      ask('useract.C2S_PostDrawCardAward', { drawtype });
  }
}
