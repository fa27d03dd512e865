/*
 * Brings two kinds of rankings into one shape for display: the server's ranking message and the
 * arena's team list. Each has its own factory, which maps the players to `UserRankVo` in the order
 * given and adds the player's own place.
 */
import type { EleRank, Plain, S2C_GetEleRank } from '../../codec/index.ts';
import { CharacterBaseId, DEFAULT_CORE, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';
import { RankType } from '../../core/enums/social.ts';
import type { ArenaTeamInfo } from './arena-records.ts';

/** A player in a ranking. */
export interface UserRankVo {
  Head: number;
  Frame: number;
  Level: number;
  Name: string;
  /** The place, from 1. */
  Rank: number;
  SId: number;
  UserId: number;
  /** Damage or a stage's id; empty in the arena. */
  RankValue: string;
  SkinId: number;
  WeaponSkinId: number;
  CoreSkinId?: number;
}

/** A ranking for display. */
export class RankVo {
  private constructor(
    readonly RankId: number,
    readonly Ranks: readonly UserRankVo[],
    /** The player's own place, or 0. */
    readonly SelfRank: number,
    readonly SelfRankValue?: string,
  ) {}

  /**
   * An own value of 0 becomes "0", while a missing one stays undefined.
   */
  static Create({ rank_id = 0, ranks = [], self_rank = 0, val }: Plain<S2C_GetEleRank>): RankVo {
    return new RankVo(rank_id, ranks.map(ranked), self_rank, val?.toString());
  }

  static CreateByArenaData(list: readonly ArenaTeamInfo[], self: ArenaTeamInfo): RankVo {
    return new RankVo(RankType.Arena, list.map(placed), self.rankId, '');
  }
}

/**
 * Looks use `||`, so that an id of 0 also gets the default; a frame of 0 stays 0.
 */
function ranked(wire: Plain<EleRank>): UserRankVo {
  return {
    Head: wire.head || CharacterBaseId,
    Frame: wire.frame ?? 0,
    Level: wire.level ?? 0,
    Name: wire.name ?? '',
    Rank: wire.rank ?? 0,
    SId: wire.sid ?? 0,
    UserId: wire.user_id ?? 0,
    RankValue: String(wire.val ?? 0),
    SkinId: wire.skinId || CharacterBaseId,
    WeaponSkinId: wire.weaponSkinId || DEFAULT_WEAPON,
    CoreSkinId: wire.coreSkinId || DEFAULT_CORE,
  };
}

/**
 * The place comes from `rankId`, not from the position in the list. Arena teams get 0 as `SId` and
 * no core skin.
 */
function placed(team: ArenaTeamInfo): UserRankVo {
  return {
    Head: team.head,
    Frame: team.frame,
    Level: team.lv,
    Name: team.name,
    Rank: team.rankId,
    SId: 0,
    UserId: team.uid,
    RankValue: '',
    SkinId: team.skinId,
    WeaponSkinId: team.weaponSkin,
  };
}
