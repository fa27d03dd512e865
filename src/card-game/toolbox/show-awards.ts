import { showAwards as showGoods } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { HeroFrameConfig } from '../tables/goods.ts';
import type { Gained } from '../wire/records.ts';
import { showGain } from './gains.ts';

/**
 * Shows the awards of a reply, if there are any, after a running fight. New head frames follow in a pop-up of their own.
 */
export function showAwards(awards: readonly Gained[] = []): void {
  const frames = awards.filter(({ value }) => HeroFrameConfig.Get(value));
  const others = awards.filter((award) => !frames.includes(award));
  const showFrames = () => void (frames.length && APP.BIZ.Additive('BIZGetHeadFrame', frames));
  if (others.length) showGain(() => showGoods(others, showFrames));
  else if (frames.length) showGain(showFrames);
}
