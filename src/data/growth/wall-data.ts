import type {
  OpWall,
  OpWallSkin,
  Plain,
  S2C_GetWall,
  S2C_GetWallSkin,
  Wall as WireWall,
} from '../../codec/index.ts';
import { addGains } from '../../config/attributes.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { applyChanges } from '../changes.ts';
import { isCovered } from '../costs.ts';
import { SkinCollection } from './skin-collection.ts';

/** The wall that the player defends. What its levels cost and bring: `content/tables/growth/wall.ts`. */
export interface Wall {
  id: number;
  /** 0 if it was never strengthened. */
  lv: number;
  /** Equals `id` without a skin. */
  skinId: number;
  /** Summed-up attributes by "kind_id". */
  attrs: Record<string, number>;
}

/** The player's wall and its skins. */
export class WallData extends SkinCollection {
  Wall: Wall | null = null;
  readonly SkinDic = this.skins;

  constructor() {
    super('TableWallSkin');
  }

  SetData({ update }: Plain<S2C_GetWall>): void {
    this.Wall = null;
    if (update) this.AddData(update);
  }

  OpData(changes: Plain<OpWall>): void {
    applyChanges(
      changes,
      (wall) => this.AddData(wall),
      (id) => this.RemoveData(id),
    );
  }

  AddData({ id = 0, lv = 0, skinId, attrs = [] }: Plain<WireWall>): void {
    const sums = attrs.map(({ k = '', v = 0 }) => [k, v]);
    this.Wall = { id, lv, skinId: skinId || id, attrs: Object.fromEntries(sums) };
  }

  RemoveData(id: number): void {
    if (this.Wall?.id === id) this.Wall = null;
  }

  SetSkinData({ update }: Plain<S2C_GetWallSkin>): void {
    this.loadSkins(update);
  }

  OpSkinData(changes: Plain<OpWallSkin>): void {
    this.changeSkins(changes);
  }

  GetWallCurLv(): number {
    return this.Wall?.lv ?? 0;
  }

  GetWallCurSkinId(): number | null {
    return this.Wall?.skinId ?? null;
  }

  /** Applies a new level and its attributes: the reply contains only the level. */
  UpdateWallLv(level: number): void {
    if (!this.Wall) return;
    this.Wall.lv = level;
    addGains(this.Wall.attrs, levels()[level]?.add_attrs ?? []);
  }

  CanWallStrengh(): boolean {
    const next = this.Wall && levels()[this.Wall.lv + 1];
    return !!next && isCovered(next.intensify_consume);
  }

  override Clear(): void {
    super.Clear();
    this.Wall = null;
  }

  // Not called in this client

  IsOn(skinId: number): boolean {
    return this.GetIsSkinUsing(skinId);
  }
}

const levels = () => ResTablesConfig.Ins.getTableByName('TableWallIntensify');
