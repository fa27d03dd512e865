import { showAwards as showGoods } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { HeroFrameConfig } from '../tables/goods.ts';
import type { Gained } from '../wire/records.ts';

/** What the server has given, if it was anything. A new head frame has a moment of its own, after all other goods. */
export function showAwards(awards: readonly Gained[] = []): void {
  const frames = awards.filter(({ value }) => HeroFrameConfig.Get(value));
  const others = awards.filter((award) => !frames.includes(award));
  const showFrames = () => void (frames.length && APP.BIZ.Additive('BIZGetHeadFrame', frames));
  if (others.length) showGoods(others, showFrames);
  else showFrames();
}
