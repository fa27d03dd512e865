import { APP } from '../../core/app.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Picture } from '../../engine/assets/asset.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import { QualityBannerPath, QualityPath, QualitySkillBgPath, QualityTextBgPath } from './paths.ts';

/** Rich texts by quality, to be filled with `StringUtils.format`. */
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

/** By quality less 1. */
export const QualityColor = [
  '#6e6691',
  '#32c93d',
  '#1a7cc9',
  '#a64ad1',
  '#df6219',
  '#d42a2a',
  '#DAA400',
] as const;

/** Of what the marquee praises, by quality less 1. */
export const QualityDirColorArr = [0x2f8130, 0x368cd7, 0x964edb, 0xff782b, 0xff782b, 0x565656] as const;

/** In words, with the steps that something has made within it. */
export const GetQualityName = (quality: number, step = 0): string =>
  APP.moreLanguageMgr.getQuality(quality) + (step ? `+${step}` : '');

const series =
  (path: string) =>
  (quality: number, sprite?: Sprite | null): Promise<Picture | null> =>
    resourceManager.loadSprite$(path + quality, sprite);

/** The frame around an item. */
export const GetQualityBg$ = series(QualityPath);
/** The plate behind a name. */
export const GetQualityTextBg$ = series(QualityTextBgPath);
/** The plate behind a skill. */
export const GetQualitySkillBg$ = series(QualitySkillBgPath);
/** The head of a detail screen. */
export const GetQualityBanner$ = series(QualityBannerPath);
