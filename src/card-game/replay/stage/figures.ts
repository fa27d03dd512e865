import type { MemberRecord, PetRecord } from '../../rules/report.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { SkinConfig } from '../../tables/goods.ts';
import { EnemyConfig } from '../../tables/stages.ts';

/** As all are shown on the field. */
export const FIGURE = { scale: 0.33, width: 112, height: 128 };

/** For those whom no row knows. */
const ANYBODY = 'clock';

type Looks = PetRecord & Partial<Pick<MemberRecord, 'skin_id' | 'clone_id'>>;

/** Who stands there: in a skin, as a clone, or as he is. */
export const figureOf = ({ skin_id = 0, clone_id = 0, base_id }: Looks): string =>
  SkinConfig.Get(skin_id)?.figure || nameOfFigure(clone_id || base_id);

const nameOfFigure = (id: number): string =>
  CharacterConfig.Get(id)?.figure || EnemyConfig.Get(id)?.figure || ANYBODY;
