import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { stopTweens, tween } from '../../engine/clock/tween.ts';
import { Label } from '../../engine/text/label.ts';
import { registerController } from '../controller/registry.ts';
import { at } from '../view/parts.ts';
import { withView } from '../view/screen.ts';
import { TextChange } from '../widgets/text-change.ts';

/** The number changes in this many steps, slow enough to follow. */
const STEPS = 10;

/**
 * Shows the character's power counting from its old value to the new one, or on to a newer one. How it is calculated:
 * `server/features/growth/power.ts`.
 */
export class BIZCapChange extends withView({
  name: 'UICapChange',
  load: () => resourceManager.resPrefabCommon.loadUICapChange(),
  layer: 5,
  ui: { text: Label, changeText: Label, look: at('content/numbers/changeText', TextChange) },
}) {
  private shown = 0;
  private power = 0;

  override OnActive(power: number, before: number): Promise<void> {
    this.power = power;
    this.shown = before;
    return super.OnActive();
  }

  override OnOpen(): void {
    this.count();
  }

  /** Continues towards another value. Ignores the present one, as the server may send it several times. */
  StartTween(power: number): void {
    if (power === this.power) return;
    this.power = power;
    if (this.ui) this.count();
  }

  private count(): void {
    const { ui, power, shown } = this;
    const change = power - shown;
    ui.changeText.text = change > 0 ? `+${change}` : `-${-change}`;
    ui.look.ChangeStatus(change > 0 ? 1 : 0);
    this.show(shown);
    stopTweens(ui);
    tween(ui)
      .delay(0.2)
      .to(0.8, {}, 'linear', (share) => {
        const part = Math.ceil((Math.abs(change) * Math.round(share * STEPS)) / STEPS);
        this.show(shown + Math.sign(change) * part);
      })
      .delay(0.5)
      .call(() => this.Leave())
      .start();
  }

  private show(power: number): void {
    this.shown = power;
    this.ui.text.text = String(power);
  }

  /** Applies the new power even if the player closes the view early. */
  override OnPassive(): void {
    super.OnPassive();
    const character = APP.DATA.PetData.GetCharacter();
    if (character) character.power = this.power;
    EventManager.TriggerListener(EventType.OnUserCapChange);
  }
}

registerController('BIZCapChange', BIZCapChange);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCapChange: BIZCapChange;
  }
}
