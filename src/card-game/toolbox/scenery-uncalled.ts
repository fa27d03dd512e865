/*
 * Keeps full-screen backgrounds as children of one root node and hands them out by name. The
 * service looks a name up in its cache and builds a hidden scenery if none with a valid node is
 * there; the caller then shows, hides, switches or closes it. Each of these calls changes the node
 * or the stored name first and runs the optional hook afterwards, so a hook sees the new state.
 */
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import { Node } from '../../engine/node/node.ts';
import { registerService } from '../ground/records.ts';
import { cardView } from '../ground/views.ts';

/** A full-screen background, hidden until `Show`. Subclasses override the `On…` methods. */
export class SceneryBase {
  name = '';
  GO: Node | null = null;
  SwitchName = '';

  Init(node: Node): void {
    this.GO = node;
  }

  Awake(): void {
    this.OnAwake?.();
  }

  Show(): void {
    if (this.GO) this.GO.active = true;
    this.OnShow?.();
  }

  Hide(): void {
    if (this.GO) this.GO.active = false;
    this.OnHide?.();
  }

  Switch(name: string): void {
    this.SwitchName = name;
    this.OnSwitch?.(name);
  }

  Close(): void {
    this.GO?.destroy();
    this.GO = null;
    this.OnClose?.();
  }

  protected OnAwake?(): void;
  protected OnShow?(): void;
  protected OnHide?(): void;
  protected OnSwitch?(name: string): void;
  protected OnClose?(): void;
}

/** Loads a background by the path of its view, and replaces the current one. Only the latest path counts. */
class BGEmpty extends SceneryBase {
  protected override async OnSwitch(path: string): Promise<void> {
    // Loading takes time, so name and node are checked again afterwards. If "a/b" is requested and
    // then "a/c", the load of "a/b" finds another `SwitchName` and changes nothing; after `Close`
    // there is no node left to replace.
    await cardView(path)();
    const next = this.SwitchName === path && this.GO ? ResLoadBase.getNode(path.split('/').at(-1)!) : null;
    if (!next) return;
    // The new node has to join the parent first, because the parent is reached through the old
    // node.
    this.GO!.parent?.addChild(next);
    this.GO!.destroy();
    this.GO = next;
  }
}

const KINDS: Readonly<Record<string, new () => SceneryBase>> = {
  BG002: class extends SceneryBase {},
  BGEmpty,
};

/** Creates sceneries by name, and again after they were closed. */
export class BIZScenery {
  readonly main = new Node('[SCENERY]');
  private readonly Cache = new Map<string, SceneryBase>();
  Current: SceneryBase | null = null;
  TempCurrent: SceneryBase | null = null;

  Achieve(name: string): SceneryBase {
    this.Current = this.Get(name);
    return this.Current;
  }

  /** Like `Achieve`, for a scenery that `TempClean` closes. */
  TempAchieve(name: string): SceneryBase {
    this.TempCurrent = this.Get(name);
    return this.TempCurrent;
  }

  TempClean(): void {
    this.TempCurrent?.Close();
    this.TempCurrent = null;
  }

  Get(name: string): SceneryBase {
    const known = this.Cache.get(name);
    // A closed scenery stays in the map with `GO` null, so it fails this test and a new one takes
    // over its key.
    if (known?.GO?.isValid) return known;
    const made = new (KINDS[name] ?? SceneryBase)();
    const node = new Node(name);
    node.active = false;
    this.main.addChild(node);
    made.name = name;
    made.Init(node);
    made.Awake();
    this.Cache.set(name, made);
    return made;
  }

  Clear(): void {
    this.main.destroy();
    this.Cache.clear();
  }
}

registerService('SCENERY', BIZScenery);

declare module '../ground/app.ts' {
  interface CardServices {
    SCENERY?: BIZScenery;
  }
}
