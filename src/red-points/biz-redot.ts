import { ResTablesConfig } from '../config/res-tables-config.ts';
import type { RowOf } from '../config/tables/index.ts';
import { APP } from '../core/app.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { Bundle_Name } from '../core/resources/bundle-name.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { Syntax } from '../core/text/syntax.ts';
import type { Node } from '../engine/node/node.ts';
import { BIZBase } from '../ui/controller/biz-base.ts';
import { registerController } from '../ui/controller/registry.ts';
import { LINES, type Line } from './selected-lines.ts';

/** A red point's place. All types that light it share it. */
interface Dot {
  /** The view's name. */
  head: string;
  /** Path of the node in the view. */
  path: string | null;
  /** The node while the view is open, and its red point. */
  root: Node | null;
  GO: Node | null;
}

/** What `SetTips` has set for one place. */
interface Tip {
  lineID: Line['ID'];
  args: readonly unknown[];
  /** Name of the red point's prefab. */
  ctrlName: string;
  isLit: boolean;
  control: RowOf<'TableRedDotCtrl'>;
  dot: Dot;
}

/**
 * Shows red points on the nodes that the tables name, in all open views. Keeps what was set until `Clean`; for each
 * place the last call counts.
 */
export class BIZRedot extends BIZBase {
  private Tips: Tip[] = [];
  private readonly Dots = new Map<string, Dot>();
  /** For places that several objects share, only the selected object's points show. */
  SelectedLines: Line[] = [];

  override OnAwake(): void {
    for (const [event, linesOf] of Object.entries(LINES)) {
      EventManager.AddListener(event, (values) => this.SelectLines(linesOf(...values)));
    }
    APP.GUI.AddOnUIShowEvent('REDOT', () => this.Execute());
  }

  /**
   * Switches all places of a type on, or off with a value below 0. Takes effect at the next `Execute`. The arguments
   * choose one of several nodes.
   */
  SetTips(type: Line['ID'], value: number, ...args: unknown[]): void {
    if (value === 0) console.error('value must ! [0]');
    const { Ins } = ResTablesConfig;
    const line = Ins.getTableByName('TableRedDot')[type as number];
    line?.dots.forEach((id, i) => {
      const control = Ins.getTableByName('TableRedDotCtrl')[id];
      if (!control) return;
      const path = control.reference.includes(1) ? control.path.replace('%s', args.join()) : control.path;
      this.Tips.push({
        lineID: type,
        args: control.args.length ? args : [],
        ctrlName: line.ctrls[i]!,
        isLit: value > 0,
        control,
        dot: this.GetDot(path),
      });
    });
  }

  AddTips(type: Line['ID'], ...args: unknown[]): void {
    this.SetTips(type, 1, ...args);
  }

  /** Applies everything that was set to the open views. */
  Execute(): void {
    for (const tip of this.Tips) {
      if (!tip.control.share) show(tip, tip.isLit);
      else if (this.isSelected(tip)) show(tip, true);
    }
  }

  /** Forgets everything that was set, and hides all points. */
  Clean(): void {
    for (const { dot } of this.Tips) {
      if (dot.GO) dot.GO.active = false;
      dot.GO = null;
      dot.root = null;
    }
    this.Tips = [];
  }

  SelectLines(lines: Line[]): void {
    for (const tip of this.Tips) {
      if (tip.control.share && this.isSelected(tip)) show(tip, false);
    }
    this.SelectedLines = lines;
    this.Execute();
  }

  private isSelected({ lineID, args }: Tip): boolean {
    return this.SelectedLines.some(
      (line) =>
        line.ID === lineID &&
        line.args.length === args.length &&
        line.args.every((arg, i) => arg === args[i]),
    );
  }

  private GetDot(path: string): Dot {
    let dot = this.Dots.get(path);
    if (!dot) {
      const { head, content } = Syntax.Path2Control(path);
      dot = { head, path: content, root: null, GO: null };
      this.Dots.set(path, dot);
    }
    return dot;
  }

  // Not called in this client

  /** Whether the type's last place is lit. */
  IsVisible(type: Line['ID'], ...args: unknown[]): boolean {
    const place = ResTablesConfig.Ins.getTableByName('TableRedDot')[type as number]?.dots.at(-1);
    const tip = this.Tips.find(
      (each) => each.control.id === place && args.every((arg, i) => arg === each.args[i]),
    );
    return tip?.isLit ?? false;
  }
}

/** Does nothing while the view is closed: when one opens, `Execute` runs again. */
function show({ dot, ctrlName, control }: Tip, isLit: boolean): void {
  // The view may have been closed and opened again meanwhile.
  if (!dot.root?.isValid) {
    dot.root = APP.GUI.Search(dot.head, dot.path);
    dot.GO = null;
  }
  if (!dot.root) return;
  if (!dot.GO?.isValid) dot.GO = dot.root.getChild(ctrlName);
  if (!dot.GO) {
    if (!isLit) return;
    dot.GO = resourceManager.loadPrefab(`common/redDot/${ctrlName}`, dot.root, null, Bundle_Name.UI);
    dot.GO.name = ctrlName;
  }
  const { offset, scale } = control;
  dot.GO.active = isLit;
  dot.GO.setPosition(offset[0], offset[1]);
  dot.GO.setScale(scale[0]!, scale[1]);
}

registerController('BIZRedot', BIZRedot);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRedot: BIZRedot;
  }
}

declare module '../core/app.ts' {
  interface RedPoints extends BIZRedot {}
}
