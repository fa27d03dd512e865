import {
  APP,
  EventManager,
  EventType,
  loadCommonViews,
  Node,
  RichText,
  registerController,
  tween,
  withView,
} from '../ui/index.ts';

/** Pixels per second. */
const showLampSpeed = 200;

/**
 * The marquee: lines that run across the screen one after the other. They tell all players of rare prizes; which ones:
 * `content/tables/goods/draws.ts`.
 */
export class BIZRaceLamp extends withView({
  name: 'UIRaceLamp',
  load: loadCommonViews,
  layer: 5,
  ui: { content: Node, lampLab: RichText },
}) {
  /** Waiting lines, without the running one. */
  private lines: string[] = [];
  private isOn = true;
  private isRunning = false;

  override OnOpen(): void {
    this.showLamp();
  }

  addLamp(line: string): void {
    this.lines.push(line);
    this.showLamp();
  }

  /** After a pause, lines that name the player come first. */
  handOnOff(isOn: boolean): void {
    const { name } = APP.DATA.Role;
    this.isOn = isOn;
    if (isOn) this.lines.sort((a, b) => Number(b.includes(name)) - Number(a.includes(name)));
    this.showLamp();
  }

  /** Shows the next line, unless one is still running or the view is still loading. */
  showLamp(): void {
    const { ui, isRunning, isOn, lines } = this;
    if (isRunning || !ui?.isOpen) return;
    ui.content.active = isOn;
    if (!isOn) return;
    const line = lines.shift();
    if (line === undefined) {
      EventManager.TriggerListener(EventType.SHOWLAMPCOMP);
      return;
    }
    this.isRunning = true;
    const { node } = ui.lampLab;
    ui.lampLab.text = line;
    const way = ui.content.width + node.width;
    node.x = way / 2;
    tween(node)
      .to(way / showLampSpeed, { x: -way / 2 })
      .call(() => {
        this.isRunning = false;
        this.showLamp();
      })
      .start();
  }
}

registerController('BIZRaceLamp', BIZRaceLamp);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRaceLamp: BIZRaceLamp;
  }
}
