/*
 * Decides which red points the bases, the adventure modes and the arena light. Each rule reads the
 * current state from `APP.DATA` and gives either a falsy value or the list of types to light. The
 * four adventure rules share one type, so a single mode that can be played is enough for it.
 */
import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { BattleType } from '../core/enums/game.ts';
import { ItemIDEnum } from '../core/enums/item-id.ts';
import { RedPointType as Type } from '../core/enums/red-point-type.ts';
import { isOpen, ruleGroup } from './rules.ts';

export const bases = ruleGroup({
  meal: () => isOpen(FunctionType.Canteen) && APP.DATA.Energy.ShowRed && [Type.Bases_CanteenOnceNotice],
  drawPartner: () =>
    isOpen(FunctionType.PartnerGacha) &&
    APP.DATA.ItemBag.GetCount(ItemIDEnum.PartnerGachaTicket) > 0 && [Type.Bases_CanPartnerGacha],
  firstPass: () =>
    isOpen(FunctionType.Rank) && APP.DATA.Stage.CanGetPassAward() && [Type.Rank_FirstPassAward],
});

const canFight = (id: FunctionType, kind: BattleType) =>
  isOpen(id) && APP.DATA.Stage.GetCanChallenge(kind) && [Type.Bases_CanChallengeAdventure];

export const adventure = ruleGroup(
  {
    worldBoss: () => {
      const { Stage } = APP.DATA;
      // Compared with null, because even a value of 0 has to count as being within the time range.
      const isThere = Stage.GetIsInChallengeTimeRange(BattleType.WorldBoss) !== null;
      const isNew = isThere && !Stage.GetIsWorldBossChanllengedToday();
      return isNew && isOpen(FunctionType.WorldBoss) && [Type.Bases_CanChallengeAdventure];
    },
    abyss: () => canFight(FunctionType.AbyssChallenge, BattleType.Abyss),
    mutation: () => canFight(FunctionType.Mutation, BattleType.Mutation),
    freeMode: () => canFight(FunctionType.FreeMode, BattleType.FreeMode),
  },
  FunctionType.Adventure,
);

/**
 * These rules don't call `isOpen` themselves; the functions they belong to are passed to
 * `ruleGroup` after them.
 */
export const arena = ruleGroup(
  {
    arenaFight: () => APP.DATA.Arena.CanChallenge() && [Type.Bases_CanChanllengeArena],
    arenaIdleReward: () => APP.DATA.Arena.CanGetAfkAward() && [Type.Bases_CanGetArenaAward],
  },
  FunctionType.Competition,
  FunctionType.Arena,
);
