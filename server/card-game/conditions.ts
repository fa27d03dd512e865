import { areMet, type Facts, isMet } from '../../src/card-game/rules/conditions.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import type { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { FunctionOpenConfig } from '../../src/card-game/tables/stages.ts';
import { serverDay } from '../features/functions.ts';
import { users } from '../features/user.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Player } from '../world/player.ts';
import { cards, history } from './belongings.ts';
import { profiles } from './player.ts';

type Source = (player: Player) => Partial<Facts>;

const sources: Source[] = [];

/** Adds facts that conditions can ask for, such as the player's level. */
export function addFacts(source: Source): void {
  sources.push(source);
}

addFacts((player) => {
  const { vip = 0, create_time } = users.of(player);
  const { clock } = player.world;
  return {
    level: profiles.of(player).level,
    vip,
    militaryRank: vip + 1,
    serverDay: serverDay(player),
    roleDay: 1 + clock.day() - clock.day(create_time),
    isFunctionOpen: (id) => isOpen(player, id),
    loveLevel: (card) => cards.of(player)[card]?.lovelevel ?? 0,
    hasEverHad: (id) => id in history.of(player),
    hasRareCards: (rarity, count) =>
      Object.keys(cards.of(player)).filter((id) => CharacterConfig.Get(id)!.Rarity >= rarity).length >= count,
  };
});

/** Merges all facts. Their getters run only when a condition reads them. */
export const factsOf = (player: Player): Partial<Facts> =>
  sources.reduce<Partial<Facts>>(
    (facts, source) =>
      Object.defineProperties(
        facts,
        Object.getOwnPropertyDescriptors(source(player)) as PropertyDescriptorMap,
      ),
    {},
  );

/** True without a condition, that is for kind 0. */
export function holds(player: Player, kind: number, first?: number, second?: number): boolean {
  return !kind || isMet(factsOf(player), kind, first, second);
}

export const areAllMet = (
  player: Player,
  ...conditions: [kinds: readonly number[], first: readonly number[], second: readonly number[]]
): boolean => areMet(factsOf(player), ...conditions);

/** Whether the player has unlocked a function. Levels: `content/card-game/tables/functions.ts`. */
function isOpen(player: Player, id: number): boolean {
  const { OpenCondition, OpenParam1, OpenParam2 } = FunctionOpenConfig.Get(id) ?? new FunctionOpenConfig();
  return holds(player, OpenCondition, OpenParam1, OpenParam2);
}

/** Refuses the request if the player hasn't unlocked the function yet. */
export function checkFunction(player: Player, id: FunctionType): void {
  if (!isOpen(player, id)) refuse(Code.NOT_YET);
}
