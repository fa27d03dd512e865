import { CONFIG } from '../../core/config.ts';
import { Button } from '../../engine/controls/button.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';

const PARTS = {
  battleLog: Button,
  logScene: Node,
  logContent: Label,
  logScroll: ScrollView,
  logConfirm: Button,
  frameBack: Node,
  frame: Label,
  animalCounts: Label,
  curDate: Label,
};

/** Letters of the log that are shown. The layout of more would take too long. */
const LENGTH = 20_000;

/** The date. With `?debug=1` in the page's address also the battle's log, frame rate and number of enemies. */
export class BattleLog {
  private readonly ui: Bound<typeof PARTS>;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    const { battleLog, logScene, logConfirm, frameBack, frame, animalCounts } = this.ui;
    logScene.active = false;
    onClick(battleLog, () => this.open());
    onClick(logConfirm, () => {
      logScene.active = false;
    });
    onClick(frameBack, () => {
      MyTS.isOpenSpecialLog = !MyTS.isOpenSpecialLog;
    });
    if (!CONFIG.DEBUG) for (const { node } of [battleLog, frame, animalCounts]) node.destroy();
    this.run();
  }

  /** Called for each level. */
  reset(): void {
    const today = new Date();
    this.ui.curDate.text = [today.getFullYear(), today.getMonth() + 1, today.getDate()].join('.');
  }

  run(): void {
    if (!CONFIG.DEBUG) return;
    this.ui.animalCounts.text = `怪物：${MyTS.animalCounts}`;
    this.ui.frame.text = `帧数：${MyTS.curFrame.toFixed(2)}`;
  }

  private open(): void {
    const { logScene, logContent, logScroll } = this.ui;
    logScene.active = true;
    logContent.text = `${MyTS.otherTraceLog}\n${MyTS.traceLog}`.trim().slice(-LENGTH);
    logScroll.scheduleOnce(() => logScroll.scrollToBottom());
  }
}
