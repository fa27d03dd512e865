import { C2S_ClientSize } from '../../codec/index.ts';
import { clock } from '../../engine/clock/clock.ts';
import { tween } from '../../engine/clock/tween.ts';
import { TouchBlocker } from '../../engine/input/touch-blocker.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { report } from '../../net/messages.ts';
import { withParts } from '../../ui/view/base-component.ts';
import { UIViewBase } from '../../ui/view/ui-view-base.ts';
import { Cue } from '../core/cue.ts';
import { DataHandle } from '../core/data-handle.ts';
import { MyTS } from '../core/my-ts.ts';
import { requestLevInfo } from './fight-request.ts';
import { FixedField } from './fixed-field.ts';
import { UIPreManager } from './ui-pre-manager.ts';

/** Frames over which the frame rate is measured. */
const SAMPLE = 30;
/** Seconds in which the cover fades. */
const FADING = 0.25;

const PARTS = { uiNode: Node, upNode: Node, uperNode: Node, upestNode: Node, cueNode: Label, block: Node };

/** The battle's layers, under a cover that lies over them until the battle begins. */
export class TDStart extends withParts(UIViewBase, PARTS) {
  /** Rank and id of the opponent in the arena. */
  rank = 0;
  uid = 0;
  /** Called when the battle can't begin. */
  onFail: (error: Error) => void = () => {};
  /** Called when the battle begins. */
  onBegin: () => void = () => {};
  /** True until the battle begins. */
  isCovered = true;
  private uiPreManager: UIPreManager | null = null;
  private totalFrames = 0;
  private lastTime = 0;

  override start(): void {
    const { node } = this;
    MyTS.reset();
    MyTS.rootNode = node;
    MyTS.rootWidth = node.width;
    MyTS.rootHeight = node.height;
    const field = node.addComponent(FixedField);
    field.addOverlay(this.upestNode);
    field.addOverlay(this.block);
    MyTS.uiNode = this.uiNode;
    MyTS.uiUpNode = this.upNode;
    MyTS.uperNode = this.uperNode;
    MyTS.uiUpestNode = this.upestNode;
    MyTS.initData();
    MyTS.initBattleConfig();
    DataHandle.reset();
    Cue.init(this.cueNode);
    this.lastTime = clock.time;
    this.uiPreManager = new UIPreManager(this.onFail);
    this.uiPreManager.open(this.initServerData());
  }

  /** Sends all requests in one frame, that for the fight first. */
  private async initServerData(): Promise<void> {
    const fight = requestLevInfo(this.rank, this.uid);
    const size = { width: MyTS.rootWidth, height: MyTS.rootHeight };
    report(C2S_ClientSize, size);
    await Promise.all([fight, DataHandle.intRandomValue()]);
  }

  override update(): void {
    if (this.isCovered && this.uiPreManager?.hasBegun) this.uncover();
    Cue.run();
    if (++this.totalFrames % SAMPLE !== 0) return;
    MyTS.curFrame = SAMPLE / (clock.time - this.lastTime);
    this.lastTime = clock.time;
  }

  /** Fades the cover out. The field takes touches at once. */
  private uncover(): void {
    const { block } = this;
    this.isCovered = false;
    this.onBegin();
    block.getComponent(TouchBlocker)!.enabled = false;
    tween(block)
      .to(FADING, { opacity: 0 })
      .call(() => {
        block.active = false;
      })
      .start();
  }

  classOver(): void {
    this.uiPreManager?.classOver();
    this.uiPreManager = null;
    MyTS.reset();
    DataHandle.reset();
  }
}
