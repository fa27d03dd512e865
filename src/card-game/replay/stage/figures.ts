import type { Color } from '../../../engine/look/color.ts';
import { APP } from '../../ground/app.ts';
import type { MemberRecord, PetRecord } from '../../rules/report.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { SkinConfig } from '../../tables/goods.ts';
import { EnemyConfig, PetConfig } from '../../tables/stages.ts';

/** As all are shown on the field. */
export const FIGURE = { scale: 0.33, width: 112, height: 128 };

/** For those whom no row knows. */
const ANYBODY = 'clock';

type Looks = PetRecord & Partial<Pick<MemberRecord, 'skin_id' | 'clone_id'>>;

/** Who stands there: in a skin, as a clone, or as he is. */
export const GetActorPrefabShownNames = ({ skin_id = 0, clone_id = 0, base_id }: Looks): string =>
  SkinConfig.Get(skin_id)?.figure || nameOfFigure(clone_id || base_id);

/** What a card, an enemy or a pet is called. */
export const nameOf = (id: number): string =>
  (CharacterConfig.Get(id) ?? EnemyConfig.Get(id) ?? PetConfig.Get(id))?.name ?? '';

/** What each people's effects shine in, and those of everybody else. */
const LIGHTS: readonly Color[] = [0xffd98a, 0xa8f08c, 0xd0b4ff, 0xffc07a, 0x9be4ff];

export const lightOf = (id: number): Color => LIGHTS[CharacterConfig.Get(id)?.Race ?? 0] ?? LIGHTS[0]!;

/** What clones shine in: red, green, blue, yellow and white, by their halos. */
const HALOS: readonly Color[] = [0xff6b5c, 0x7fd95c, 0x5cb8ff, 0xffd24a, 0xffffff];

/** Of somebody who is there as a clone, if it has one. */
export const haloOf = (clone: number): Color | undefined =>
  HALOS[(APP.DATA.CardClone.GetSkillID(clone) ?? 0) - 1];

const nameOfFigure = (id: number): string =>
  CharacterConfig.Get(id)?.figure || EnemyConfig.Get(id)?.figure || PetConfig.Get(id)?.figure || ANYBODY;
