import { type Tween, tween } from '../../../engine/clock/tween.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';

const SECONDS_COUNTING = 0.5;
/** Seconds that the increase stays visible. */
const SECONDS_SHOWN = 1.1;

/** A power value that counts up to its new value and shows the increase. */
export class PowerMeter extends madeOf({
  now: Label,
  more: Label,
  risen: Node,
  risenText: at('risen', Label),
}) {
  private of: unknown;
  private value = 0;
  private run: Tween<{ value: number }> | null = null;
  private rise: Tween<Node> | null = null;

  /** `of` identifies the owner: an increase only shows for the same one. `next` is what the next step would add. */
  Show(of: unknown, value: number, next = 0): void {
    const { ui } = this;
    ui.more.node.active = next > 0;
    ui.more.text = `+${next}`;
    const [before, isSame] = [this.value, this.of === of];
    if (isSame && value === before) return;
    Object.assign(this, { of, value });
    this.run?.stop();
    if (isSame && value > before) this.grow(before);
    else ui.now.text = String(value);
  }

  private grow(from: number): void {
    const { ui, value, node } = this;
    const counter = {
      value: from,
      get isValid() {
        return node.isValid;
      },
    };
    const write = () => {
      ui.now.text = String(Math.round(counter.value));
    };
    this.run = tween(counter).to(SECONDS_COUNTING, { value }, 'quadOut', write).call(write).start();
    ui.risenText.text = `+${value - from}`;
    ui.risen.active = true;
    Object.assign(ui.risen, { y: 40, opacity: 255 });
    ui.risen.setScale(0.6);
    this.rise?.stop();
    this.rise = tween(ui.risen)
      .to(0.2, { scaleX: 1.1, scaleY: 1.1, y: 62 }, 'backOut')
      .to(SECONDS_SHOWN, { y: 84 })
      .to(0.2, { opacity: 0 })
      .call(() => {
        ui.risen.active = false;
      })
      .start();
  }
}
