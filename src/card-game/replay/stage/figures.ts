import type { Color } from '../../../engine/look/color.ts';
import { screen } from '../../../engine/platform/screen.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport, MemberRecord, PetRecord } from '../../rules/report.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { SkinConfig } from '../../tables/goods.ts';
import { EnemyConfig, PetConfig } from '../../tables/stages.ts';

/** Scale and size of figures on the battlefield. */
export const FIGURE = { scale: 0.33, width: 112, height: 128 };

/** Screen height from which few fighters stand larger, and most fighters on a side for that. */
const TALL = 1500;
const FEW = 3;
const LARGE = 0.52 / FIGURE.scale;

/** How much larger than usual the fighters stand: few of them fill a tall phone. */
export const growthOf = ({ attack_members, defense_members }: BattleReport): number =>
  screen.height >= TALL && Math.max(attack_members.length, defense_members.length) <= FEW ? LARGE : 1;

/** Figure of an unknown fighter. */
const DEFAULT_FIGURE = 'clock';

type Looks = PetRecord & Partial<Pick<MemberRecord, 'skin_id' | 'clone_id'>>;

/** The figure of a fighter: its skin's, that of its clone, or its own. */
export const GetActorPrefabShownNames = ({ skin_id = 0, clone_id = 0, base_id }: Looks): string =>
  SkinConfig.Get(skin_id)?.figure || nameOfFigure(clone_id || base_id);

/** The name of a card, an enemy or a pet. */
export const nameOf = (id: number): string =>
  (CharacterConfig.Get(id) ?? EnemyConfig.Get(id) ?? PetConfig.Get(id))?.name ?? '';

/** Colours of effects by the caster's race. The first one is for fighters without a race. */
const RACE_COLORS: readonly Color[] = [0xffd98a, 0xa8f08c, 0xd0b4ff, 0xffc07a, 0x9be4ff];

export const effectColorOf = (id: number): Color =>
  RACE_COLORS[CharacterConfig.Get(id)?.Race ?? 0] ?? RACE_COLORS[0]!;

/** Colours of clones by the skill of their halo: red, green, blue, yellow, white. */
const HALO_COLORS: readonly Color[] = [0xff6b5c, 0x7fd95c, 0x5cb8ff, 0xffd24a, 0xffffff];

/** The halo's colour of a clone, if it has one. */
export const haloColorOf = (clone: number): Color | undefined =>
  HALO_COLORS[(APP.DATA.CardClone.GetSkillID(clone) ?? 0) - 1];

const nameOfFigure = (id: number): string =>
  CharacterConfig.Get(id)?.figure ||
  EnemyConfig.Get(id)?.figure ||
  PetConfig.Get(id)?.figure ||
  DEFAULT_FIGURE;
