import {
  C2S_CoreSkillUpLv,
  type OpCore,
  type OpCoreSkin,
  type Plain,
  type S2C_GetCore,
  type S2C_GetCoreSkin,
  type S2C_WearCoreSkin,
  type Core as WireCore,
} from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { ask } from '../../net/messages.ts';
import { applyChanges } from '../changes.ts';
import { isCovered } from '../costs.ts';
import { SkinCollection } from './skin-collection.ts';

/** The robot that fights beside the character. */
export interface Core {
  id: number;
  lv: number;
  /** Equals `id` without a skin. */
  skinId: number;
  /** Levels by skill id. */
  skills: Map<number, number>;
}

/** The player's core (a robot) and its skins. */
export class CoreData extends SkinCollection {
  Core: Core | null = null;
  readonly SkinDic = this.skins;

  constructor() {
    super('TableCoreSkin');
  }

  SetData({ update }: Plain<S2C_GetCore>): void {
    this.Core = null;
    if (update) this.AddData(update);
  }

  OpData(changes: Plain<OpCore>): void {
    applyChanges(
      changes,
      (core) => this.AddData(core),
      (id) => this.RemoveData(id),
    );
  }

  AddData({ id = 0, lv = 0, skinId, skills = [] }: Plain<WireCore>): void {
    const levels = skills.map(({ K = 0, V = 0 }) => [K, V] as const);
    this.Core = { id, lv, skinId: skinId || id, skills: new Map(levels) };
  }

  RemoveData(id: number): void {
    if (this.Core?.id === id) this.Core = null;
  }

  SetSkinData({ update }: Plain<S2C_GetCoreSkin>): void {
    this.loadSkins(update);
  }

  OpSkinData(changes: Plain<OpCoreSkin>): void {
    this.changeSkins(changes);
  }

  GetCoreCurSkinId(): number | null {
    return this.Core?.skinId ?? null;
  }

  /** Applies the reply to a change of skin. Without a reply, the core gets its original look. */
  UpdateCoreSkin(reply?: Plain<S2C_WearCoreSkin>): void {
    if (this.Core) this.Core.skinId = reply?.skinId || this.Core.id;
  }

  /** Returns the level of a skill. From then on, `CanSkillLevelUp` considers this skill, too. */
  GetSkillLevel(skillId: number): number {
    const skills = this.Core?.skills;
    if (skills && !skills.has(skillId)) skills.set(skillId, 1);
    return skills?.get(skillId) ?? 1;
  }

  /** Whether a skill can be upgraded; without an id, whether any known skill can. */
  CanSkillLevelUp(skillId?: number): boolean {
    if (skillId === undefined) {
      return [...(this.Core?.skills.keys() ?? [])].some((id) => this.CanSkillLevelUp(id));
    }
    const skill = ResTablesConfig.Ins.getTableByName('skillTable')[skillId];
    if (!skill || APP.DATA.Role.level < skill.roleLevel) return false;
    const next = ResTablesConfig.Ins.getSkillUpData(skillId, this.GetSkillLevel(skillId));
    return !!next && isCovered(next.costs);
  }

  SendSkillUp(skillId: number, lv: number, callback?: () => void): void {
    if (!this.CanSkillLevelUp(skillId)) {
      APP.Tips.ShowItemNotEnough();
      return;
    }
    ask(C2S_CoreSkillUpLv, { lv, skillId }, () => callback?.());
  }

  override Clear(): void {
    super.Clear();
    this.Core = null;
  }

  // Not called in this client

  IsOn(skinId: number): boolean {
    return this.GetIsSkinUsing(skinId);
  }

  GetCoreCurLv(): number {
    return this.Core?.lv ?? 0;
  }

  UpdateCoreLv(level: number): void {
    if (this.Core) this.Core.lv = level;
  }
}
