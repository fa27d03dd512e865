import { showAwards as showGoods } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { HeroFrameConfig, SkinConfig } from '../tables/goods.ts';
import type { Gained } from '../wire/records.ts';
import { showGain } from './gains.ts';

/**
 * Shows the awards of a reply, if there are any, after a running fight. New skins and head frames follow in pop-ups of
 * their own.
 */
export function showAwards(awards: readonly Gained[] = []): void {
  const skins = awards.filter(({ value }) => SkinConfig.Get(value));
  const frames = awards.filter(({ value }) => HeroFrameConfig.Get(value));
  const others = awards.filter((award) => !skins.includes(award) && !frames.includes(award));
  if (others.length) showGain(() => showGoods(others));
  for (const { value } of skins) showGain(() => APP.BIZ.Additive('BIZGetSkin', value));
  if (frames.length) showGain(() => APP.BIZ.Additive('BIZGetHeadFrame', frames));
}
