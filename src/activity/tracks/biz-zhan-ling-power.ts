import { Act_Id } from '../../data/index.ts';
import { Label, ProgressBar, registerController, resourceManager } from '../../ui/index.ts';
import { withTrack } from './with-track.ts';

/**
 * The battle pass: levels by energy spent on battles, one free track and two for sale. It has no end. Goods:
 * `content/tables/activity/tracks.ts`; price: `products.ts` beside it. Levels can't be bought.
 */
class BIZZhanLingPower extends withTrack({
  name: 'UITonPower',
  load: () => resourceManager.resPrefabHome.loadUITonPower(),
  layer: 1,
  activity: Act_Id.Act_ZhanZhengShiZhe,
  tracks: [8002211, 8002212, 8002213],
  ui: { top_level: Label, progress: ProgressBar, progress_txt: Label },
}) {
  override OnRefresh(): void {
    super.OnRefresh();
    const { levels, ui } = this;
    const reached = levels.filter(([{ isFinish }]) => isFinish).length;
    const next = (levels[reached] ?? levels.at(-1))?.[0];
    if (!next) return;
    ui.top_level.text = String(reached);
    ui.progress.progress = next.curNum / next.comNum;
    ui.progress_txt.text = `${next.curNum}/${next.comNum}`;
  }
}

registerController('BIZZhanLingPower', BIZZhanLingPower);
