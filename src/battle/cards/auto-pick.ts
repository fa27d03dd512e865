import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';

const SECONDS = 31;
/** The wait is shorter in development. */
const DEBUG_SECONDS = 4;

const PARTS = { autoSelect: Node, autoSelectIcon: Node, autoSelectTime: Label };

/**
 * Automatic card picks: counts down (`SECONDS`), then a random card is picked for the player. A month card's privilege
 * `AutoSelect` unlocks them (`content/tables/activity/privileges.ts`). They stay on in later battles. The abyss and
 * free mode have none.
 */
export class AutoPick {
  private readonly ui: Bound<typeof PARTS>;
  private autoSelectLeftFrame = 0;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.stop();
  }

  /** Starts the countdown, if the player has switched automatic picks on. */
  start(): void {
    const seconds = MyTS.isDebug ? DEBUG_SECONDS : SECONDS;
    this.autoSelectLeftFrame = MyTS.isAutoSelect ? seconds * MyTS.normalFrame : 0;
    this.ui.autoSelect.active = MyTS.isAutoSelect;
  }

  stop(): void {
    this.autoSelectLeftFrame = 0;
    this.ui.autoSelect.active = false;
  }

  /** Called in each displayed frame. True when the time is up. */
  run(): boolean {
    if (!MyTS.isAutoSelect || this.autoSelectLeftFrame === 0) return false;
    const { autoSelectIcon, autoSelectTime } = this.ui;
    autoSelectIcon.angle -= 6;
    this.autoSelectLeftFrame--;
    autoSelectTime.text = String(Math.floor(this.autoSelectLeftFrame / MyTS.normalFrame));
    if (this.autoSelectLeftFrame > 0) return false;
    this.stop();
    return true;
  }
}
