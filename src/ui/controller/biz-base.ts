import { APP } from '../../core/app.ts';
import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import type { OpenedWith, ScreenName, ScreenOf } from '../../core/screens.ts';
import type { Node } from '../../engine/node/node.ts';

/**
 * How a controller is held: by whoever asked for it ("own"), on the back stack ("trunk"), or by another one,
 * which a later fall-back opens again ("fallbackbranch") or not ("branch").
 */
export type Holding = 'own' | 'trunk' | 'branch' | 'fallbackbranch';

/**
 * Every screen, pop-up and resident service. The manager (`APP.BIZ`) makes it by its name and leads it
 * through its steps, which a derived class fills in.
 */
export class BIZBase {
  Name = '';
  /** The view's root, where the controller has given it: it goes when the controller is closed. */
  GO: Node | null = null;
  IsActive = false;
  typeName: Holding | null = null;
  /** Who holds this one as a fall-back branch. */
  FallBackTrunk: BIZBase | null = null;
  readonly BranchDic = new Map<string, BIZBase>();
  readonly BranchFallBackDic = new Map<string, BIZBase>();
  /** Branches over which another one of the same name lies: one reward after another. */
  private readonly covered = new Set<BIZBase>();

  /** Called by the view that was given this controller with `setCurrBiz`, until it is put to sleep. */
  OnUpdate: ((seconds: number) => void) | null = null;
  OnLateUpdate: ((seconds: number) => void) | null = null;
  OnDestroy: (() => void) | null = null;
  private listening: [event: string, callback: EventCallback][] = [];

  // --- Steps

  OnAwake?(): void;
  /** Without arguments when it is fallen back to. */
  OnActive?(...args: unknown[]): void | Promise<void>;
  /** Comes right after the beginning of `OnActive`, before anything that it waits for. */
  OnRefresh?(...args: unknown[]): void;
  OnPassive?(): void;
  OnFallBack?(): void;
  OnClose?(): void;

  // --- Its life, led by the manager

  Awake(): void {
    this.OnAwake?.();
  }

  async Active(...args: unknown[]): Promise<void> {
    this.IsActive = true;
    this.BranchDic.clear();
    this.covered.clear();
    try {
      // Awaited even when it gives nothing to wait for: how it ended is told after the first `Refresh`.
      await (async () => this.OnActive?.(...args))();
    } catch (error) {
      APP.BIZ.activationFailed(this, args, error);
      return;
    }
    EventManager.TriggerListener(EventType.OnBIZActive, this.Name);
  }

  Refresh(...args: unknown[]): void {
    for (const branch of this.awake()) branch.Refresh(...args);
    this.OnRefresh?.(...args);
  }

  /** `keep`: it goes to sleep with its owner, who will remember it. */
  Passive(keep = false): void {
    this.IsActive = false;
    if (!keep && this.FallBackTrunk) {
      this.FallBackTrunk.RemoveAdditiveFallBack(this);
      this.FallBackTrunk = null;
    }
    for (const branch of this.awake()) branch.Passive(true);
    this.Clear();
    this.OnPassive?.();
    EventManager.TriggerListener(EventType.OnBIZPassive, this.Name);
  }

  FallBack(): void {
    for (const branch of [...this.BranchDic.values()]) branch.FallBack();
    for (const branch of [...this.BranchFallBackDic.values()]) {
      // The player may have opened it while this one was still coming back.
      if (branch.IsActive) continue;
      branch.Active();
      branch.Refresh();
      branch.FallBack();
    }
    this.OnFallBack?.();
  }

  /** It couldn't be loaded, and the player doesn't try again: by default this leads to what was there before it. */
  GiveUp(): void {
    if (this === APP.BIZ.Focus) APP.BIZ.FallBack();
    else APP.BIZ.BranchClose(this);
  }

  Close(): void {
    for (const branch of this.branches()) branch.Close();
    this.GO?.destroy();
    this.GO = null;
    this.OnClose?.();
  }

  Clear(): void {
    this.OnUpdate = null;
    this.OnLateUpdate = null;
    this.OnDestroy = null;
    for (const [event, callback] of this.listening) EventManager.RemoveListener(event, callback, this);
    this.listening = [];
  }

  /** Listens for an event until it is put to sleep: `this.Listen(EventType.OnBagChanged, this.showCount)`. */
  protected Listen(event: string, callback: EventCallback): void {
    // Its opening may go on after the player, or it by itself, has left.
    if (!this.IsActive) return;
    EventManager.AddListener(event, callback, this);
    this.listening.push([event, callback]);
  }

  // --- Branches

  /** Opens another controller over this one. */
  Additive<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null;
  Additive(name: string, ...args: unknown[]): BIZBase | null {
    const branch = APP.BIZ.Achieve(name, ...args);
    if (!branch) return null;
    branch.typeName = 'branch';
    this.AddBranch(branch);
    return branch;
  }

  /** The same for one that comes back when this one is fallen back to. */
  AdditiveFallBack(name: string, ...args: unknown[]): void {
    const branch = APP.BIZ.Achieve(name, ...args);
    if (!branch) return;
    branch.typeName = 'fallbackbranch';
    branch.FallBackTrunk = this;
    this.BranchFallBackDic.set(branch.Name, branch);
  }

  AddBranch(branch: BIZBase): void {
    const older = this.BranchDic.get(branch.Name);
    if (older?.IsActive) this.covered.add(older);
    this.BranchDic.set(branch.Name, branch);
  }

  GetBranch<Name extends string>(name: Name): ScreenOf<Name> | null;
  GetBranch(name: string): BIZBase | null {
    return this.BranchDic.get(name) ?? null;
  }

  RemoveBranch(branch: BIZBase): void {
    this.covered.delete(branch);
    forget(this.BranchDic, branch);
  }

  RemoveAdditiveFallBack(branch: BIZBase): void {
    forget(this.BranchFallBackDic, branch);
  }

  CloseBranch(name: string): void {
    const branch = this.GetBranch(name);
    branch?.Passive(true);
    branch?.Close();
  }

  /** What opens because these have closed, such as the next pop-up at home, stays. */
  CloseAllAddtive(): void {
    for (const branch of this.branches()) {
      this.RemoveBranch(branch);
      this.RemoveAdditiveFallBack(branch);
      branch.Passive(true);
      branch.Close();
    }
  }

  /** A list of its own: a step may open and close others. */
  private branches(): BIZBase[] {
    return [...this.covered, ...this.BranchDic.values(), ...this.BranchFallBackDic.values()];
  }

  /** Without those that have been put to sleep by themselves: their views are gone. */
  awake(): BIZBase[] {
    return this.branches().filter((branch) => branch.IsActive);
  }
}

/** A later branch of the same name keeps its place. */
function forget(branches: Map<string, BIZBase>, branch: BIZBase): void {
  if (branches.get(branch.Name) === branch) branches.delete(branch.Name);
}

declare module '../../core/app.ts' {
  interface Controller extends BIZBase {}
}
