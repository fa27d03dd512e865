import { ResTablesConfig } from '../config/ResTablesConfig.ts';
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

/** A place for a dot. All types that light it share the dot. */
interface Dot {
  /** The view's name. */
  head: string;
  /** The way from there. */
  path: string | null;
  /** While the view is open. */
  root: Node | null;
  GO: Node | null;
}

/** What was said about one place. */
interface Tip {
  lineID: Line['ID'];
  args: readonly unknown[];
  /** The dot's prefab. */
  ctrlName: string;
  isLit: boolean;
  control: RowOf<'TableRedDotCtrl'>;
  dot: Dot;
}

/**
 * Shows red points on the nodes that the tables name, whichever views are open. It keeps what it was told until `Clean`;
 * of several words about one place the last one counts.
 */
export class BIZRedot extends BIZBase {
  private Tips: Tip[] = [];
  private readonly Dots = new Map<string, Dot>();
  /** Shared places show the dots of what is selected alone. */
  private SelectedLines: Line[] = [];

  override OnAwake(): void {
    for (const [event, linesOf] of Object.entries(LINES)) {
      EventManager.AddListener(event, (values) => this.SelectLines(linesOf(...values)));
    }
    APP.GUI.AddOnUIShowEvent('REDOT', () => this.Execute());
  }

  /**
   * Lights all places of a type from the next `Execute` on, or puts them out when the value is below 0. The arguments
   * say which of several nodes is meant.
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

  /** Brings what was said to the open views. */
  Execute(): void {
    for (const tip of this.Tips) {
      if (!tip.control.share) show(tip, tip.isLit);
      else if (this.isSelected(tip)) show(tip, true);
    }
  }

  /** Forgets everything, and hides all dots. */
  Clean(): void {
    for (const { dot } of this.Tips) {
      if (dot.GO) dot.GO.active = false;
      dot.GO = null;
      dot.root = null;
    }
    this.Tips = [];
  }

  /** By the last place of a type. */
  IsVisible(type: Line['ID'], ...args: unknown[]): boolean {
    const place = ResTablesConfig.Ins.getTableByName('TableRedDot')[type as number]?.dots.at(-1);
    const tip = this.Tips.find(
      (each) => each.control.id === place && args.every((arg, i) => arg === each.args[i]),
    );
    return tip?.isLit ?? false;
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
}

/** Nothing to do while the view is closed: whenever one opens, all is shown again. */
function show({ dot, ctrlName, control }: Tip, isLit: boolean): void {
  // The view may have been closed and opened again since.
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
