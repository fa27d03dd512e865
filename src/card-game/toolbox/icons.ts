import type { Picture } from '../../engine/assets/asset.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import { cardPicture } from '../ground/views.ts';
import { Pictures } from './pictures-by-path.ts';

/** `icon` is the `BuffIcon` of a buff's row. */
export const GetBattleBuffIcon = (icon: string, sprite: Sprite): Promise<Picture | null> =>
  cardPicture(`buff/${icon}`, sprite);

/** The landscape of a race: the platform that its cards stand on, and the background. */
export function SetRace(race: number, platform: Sprite | null, back: Sprite | null): void {
  if (platform) cardPicture(`race/platform${race}`, platform);
  if (back) Pictures.SetRaceBG(race, back);
}
