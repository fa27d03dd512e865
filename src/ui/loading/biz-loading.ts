import { Label } from '../../engine/text/label.ts';
import { registerController } from '../controller/registry.ts';
import { withView } from '../view/screen.ts';
import { loadCommonViews } from './common-views.ts';

/** Covers a screen while it loads. The code that opens it must close it. */
export class BIZLoading extends withView({
  name: 'UILoading',
  load: loadCommonViews,
  layer: 2,
  ui: { process: Label },
}) {
  private percent = 0;

  /** Shows the share of `done` in `total`. 0 is ignored. */
  UpdateProgress(done: number, total: number): void {
    if (done === 0) return;
    this.percent = Math.ceil(Math.min(1, done / total) * 100);
    this.Refresh();
  }

  override OnRefresh(): void {
    this.ui.process.text = `${this.percent}%`;
  }
}

registerController('BIZLoading', BIZLoading);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZLoading: BIZLoading;
  }
}
