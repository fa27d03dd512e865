// What battles cost: energy on the main stages, challenges in the other modes, with daily limits, prices and opening
// hours. Free challenges and prices of further ones: `content/tables/system/parameters.ts`; hours of the guild boss:
// `content/tables/social/guild.ts`. The count starts again at midnight; unused challenges lapse, bought ones too. The
// arena: `arena/challenges.ts`.

import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { BattleType, PrivilegeSubType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameter, parameterText, tables } from '../../tables.ts';
import type { Player } from '../../world/player.ts';
import { useArenaChallenge } from '../arena/challenges.ts';
import { checkEnergy, spendEnergy } from '../energy.ts';
import { checkOpen } from '../functions.ts';
import { spend } from '../goods.ts';
import { privilege } from '../month-cards.ts';
import { battlesTodayIn, progressOf } from '../stages.ts';
import type { Battle } from './running.ts';

interface Rule {
  opens: FunctionType;
  /** Free challenges a day. */
  free: number;
  /**
   * Prices of further ones, "limit_type_item_count": each holds up to that number bought. A privilege (`card`) may
   * bring cheaper ones.
   */
  prices?: string;
  card?: PrivilegeSubType;
  /** Opening hours of a boss, such as "09:00_15:00;17:00_23:00". */
  hours?: string;
}

/**
 * Energy for a battle or a sweep on the main stages (`Parameter.BattleEnergy`). Battles there have no daily limit. It
 * isn't given back after a defeat or if the player gives up.
 */
export const ENERGY = parameter(Parameter.BattleEnergy);

/** The other modes have challenges instead. */
const RULES: Partial<Record<BattleType, Rule>> = {
  [BattleType.Abyss]: {
    opens: FunctionType.AbyssChallenge,
    free: parameter(Parameter.AbyssChallengesPerDay),
    prices: parameterText(Parameter.AbyssChallengePrices),
    card: PrivilegeSubType.AbyssAdditionalBuyCount,
  },
  [BattleType.Mutation]: {
    opens: FunctionType.Mutation,
    free: parameter(Parameter.MutationChallengesPerDay),
    prices: parameterText(Parameter.MutationChallengePrices),
    card: PrivilegeSubType.MutationAdditionalBuyCount,
  },
  [BattleType.FreeMode]: {
    opens: FunctionType.FreeMode,
    free: parameter(Parameter.FreeModeChallengesPerDay),
    prices: parameterText(Parameter.FreeModeChallengePrices),
    card: PrivilegeSubType.FreeModeAdditionalBuyCount,
  },
  [BattleType.WorldBoss]: {
    opens: FunctionType.WorldBoss,
    free: 1,
    hours: parameterText(Parameter.WorldBossHours),
  },
  [BattleType.GuildBoss]: {
    opens: FunctionType.GuildBoss,
    free: parameter(Parameter.GuildBossChallengesPerDay),
    hours: Object.values(tables.TableGangBoss)[0]!.challengeTime,
  },
};

/** Refuses a battle without enough energy, and a challenge that is locked, closed or used up. */
export function checkChallenge(player: Player, line: BattleType): void {
  if (line === BattleType.Main) {
    checkEnergy(player, ENERGY);
    return;
  }
  const rule = RULES[line] ?? refuse(Code.NOT_FOUND);
  checkOpen(player, rule.opens);
  if (rule.hours && !isOpenAt(rule.hours, player.world.clock.now())) refuse(Code.CLOSED);
  if (challengesLeft(player, line, rule) <= 0) refuse(Code.USED_UP);
}

/**
 * Takes the energy of a battle, or uses up its challenge, once: with its first report, or with a result that comes
 * without any. A start that failed costs nothing. A battle that began yesterday uses up none of today's challenges.
 */
export function useChallenge(player: Player, battle: Battle): void {
  if (battle.hasBegun) return;
  battle.hasBegun = true;
  const line: BattleType = tables.battleInfoTable[battle.stage]!.functionId;
  if (line === BattleType.Main) spendEnergy(player, ENERGY);
  if (line === BattleType.Arena) useArenaChallenge(player, battle.day);
  if (!RULES[line]) return;
  if (battle.day === player.world.clock.day()) battlesTodayIn(player, line).num++;
  progressOf(player, line)!.lftTm = player.world.clock.now();
}

/**
 * The client itself counts a battle when it ends, except against bosses. The new time makes its record differ, so that
 * the server sends it again with the right count.
 */
export function endChallenge(player: Player, line: BattleType): void {
  if (!RULES[line] || RULES[line].hours) return;
  const progress = progressOf(player, line)!;
  progress.lftTm = Math.max(player.world.clock.now(), progress.lftTm + 1);
}

function challengesLeft(player: Player, line: BattleType, { free }: Rule): number {
  const { num, buy_num } = battlesTodayIn(player, line);
  return free + buy_num - num;
}

export function isOpenAt(hours: string, time: number): boolean {
  const date = new Date(time * 1000);
  const now = date.getHours() * 60 + date.getMinutes();
  return hours.split(';').some((window) => {
    const [from = 0, to = 0] = window.split('_').map((text) => {
      const [hour = 0, minute = 0] = text.split(':').map(Number);
      return hour * 60 + minute;
    });
    return from <= now && now < (to || 24 * 60);
  });
}

answer('C2S_BuyStageFightNum', (player, { tp }) => {
  const line: BattleType = tp;
  const rule = RULES[line];
  if (!rule?.prices) refuse(Code.NOT_FOUND);
  checkOpen(player, rule.opens);
  // Only used challenges can be bought back.
  if (challengesLeft(player, line, rule) >= rule.free) refuse(Code.ENOUGH);
  const tries = battlesTodayIn(player, line);
  const prices = (rule.card && privilege(player, rule.card)) ?? rule.prices;
  spend(player, [nextPrice(prices, tries.buy_num)]);
  tries.buy_num++;
  return { buyNum: tries.buy_num, tp };
});

/** The price of one more, after `bought` of them. Refuses when all were bought. */
export function nextPrice(prices: string, bought: number): [type: number, item: number, count: number] {
  const [, type, item, count] =
    prices
      .split(';')
      .map((entry) => entry.split('_').map(Number))
      .find(([limit = 0]) => limit > bought) ?? refuse(Code.USED_UP);
  return [type!, item!, count!];
}
