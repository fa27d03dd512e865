import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Picture } from '../../engine/assets/asset.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import { QualityBannerPath, QualityPath, QualityTextBgPath } from './paths.ts';

/** Coloured rich texts by quality, for `StringUtils.format`. */
export const QualityColors = [
  '<color=#acacc6>%s</color>',
  '<color=#acacc6>%s</color>',
  '<color=#8ed7bb>%s</color>',
  '<color=#56b3fc>%s</color>',
  '<color=#cb84ec>%s</color>',
  '<color=#f89478>%s</color>',
  '<color=#ec8484>%s</color>',
  '<color=#f0ce85>%s</color>',
] as const;

/** Colours of goods in the marquee's announcements, by quality - 1. */
export const QualityDirColorArr = [0x2f8130, 0x368cd7, 0x964edb, 0xff782b, 0xff782b, 0x565656] as const;

/** Name of a quality, with the step reached within it. */
export const GetQualityName = (quality: number, step = 0): string =>
  APP.moreLanguageMgr.getQuality(quality) + (step ? `+${step}` : '');

export const pictureByQuality =
  (path: string) =>
  (quality: number, sprite?: Sprite | null): Promise<Picture | null> =>
    resourceManager.loadSprite$(path + quality, sprite);

/** Sets the frame around an item. */
export const GetQualityBg$ = pictureByQuality(QualityPath);
/** Sets the plate behind a name. */
export const GetQualityTextBg$ = pictureByQuality(QualityTextBgPath);
/** Sets the banner at the top of a detail screen. */
export const GetQualityBanner$ = pictureByQuality(QualityBannerPath);

export const qualityOf = (itemId: number): number => ResTablesConfig.Ins.getItemData(itemId)?.quality ?? 0;
