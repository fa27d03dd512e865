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

  static Create({ rank_id = 0, ranks = [], self_rank = 0, val }: Plain<S2C_GetEleRank>): RankVo {
    return new RankVo(rank_id, ranks.map(ranked), self_rank, val?.toString());
  }

  static CreateByArenaData(list: readonly ArenaTeamInfo[], self: ArenaTeamInfo): RankVo {
    return new RankVo(RankType.Arena, list.map(placed), self.rankId, '');
  }
}

function ranked(told: Plain<EleRank>): UserRankVo {
  return {
    Head: told.head || CharacterBaseId,
    Frame: told.frame ?? 0,
    Level: told.level ?? 0,
    Name: told.name ?? '',
    Rank: told.rank ?? 0,
    SId: told.sid ?? 0,
    UserId: told.user_id ?? 0,
    RankValue: String(told.val ?? 0),
    SkinId: told.skinId || CharacterBaseId,
    WeaponSkinId: told.weaponSkinId || DEFAULT_WEAPON,
    CoreSkinId: told.coreSkinId || DEFAULT_CORE,
  };
}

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
