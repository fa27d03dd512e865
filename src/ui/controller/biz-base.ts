import { APP } from '../../core/app.ts';
import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import type { OpenedWith, ScreenName, ScreenOf } from '../../core/screens.ts';
import type { Node } from '../../engine/node/node.ts';

/**
 * How a controller was opened: by code that keeps it ("own"), as a screen on the back stack ("trunk"), or over
 * another controller ("branch"). A "fallbackbranch" opens again when the player comes back to the controller below
 * it.
 */
export type Holding = 'own' | 'trunk' | 'branch' | 'fallbackbranch';

/**
 * The base of screens, pop-ups and resident services. The manager (`APP.BIZ`) creates it by its name and calls the
 * lifecycle methods (`OnActive`, `OnRefresh`, `OnPassive` …) that a class overrides. Most screens extend
 * `withView(…)`.
 */
export class BIZBase {
  Name = '';
  /** The view's root, if the controller has set it: `Close` destroys it. */
  GO: Node | null = null;
  IsActive = false;
  typeName: Holding | null = null;
  /** The controller to which this one belongs as a fall-back branch. */
  FallBackTrunk: BIZBase | null = null;
  readonly BranchDic = new Map<string, BIZBase>();
  readonly BranchFallBackDic = new Map<string, BIZBase>();
  /**
   * Open branches that were replaced in `BranchDic` by a newer one of the same name, such as one reward over another.
   */
  private readonly olderBranches = new Set<BIZBase>();

  /** Called in each frame by the view that got this controller through `setCurrBiz`, until `Passive`. */
  OnUpdate: ((seconds: number) => void) | null = null;
  OnLateUpdate: ((seconds: number) => void) | null = null;
  OnDestroy: (() => void) | null = null;
  /** End the subscriptions of `Listen`. */
  private listening: (() => void)[] = [];

  // --- Lifecycle methods, for classes to override

  OnAwake?(): void;
  /** Called without arguments when the player comes back to this controller. */
  OnActive?(...args: unknown[]): void | Promise<void>;
  /** Called right after `OnActive` has begun, before anything that it awaits. */
  OnRefresh?(...args: unknown[]): void;
  OnPassive?(): void;
  OnFallBack?(): void;
  OnClose?(): void;

  // --- Lifecycle, called by the manager

  Awake(): void {
    this.OnAwake?.();
  }

  async Active(...args: unknown[]): Promise<void> {
    this.IsActive = true;
    this.BranchDic.clear();
    this.olderBranches.clear();
    try {
      // Awaited even if it returns nothing: `OnBIZActive` must come after the first `Refresh`.
      await (async () => this.OnActive?.(...args))();
    } catch (error) {
      APP.BIZ.activationFailed(this, args, error);
      return;
    }
    // The player may have left while it was loading.
    if (this.IsActive) EventManager.TriggerListener(EventType.OnBIZActive, this.Name);
  }

  Refresh(...args: unknown[]): void {
    for (const branch of this.activeBranches()) branch.Refresh(...args);
    this.OnRefresh?.(...args);
  }

  /** `keep`: stays registered with its owner, which opens it again later. */
  Passive(keep = false): void {
    this.IsActive = false;
    if (!keep && this.FallBackTrunk) {
      this.FallBackTrunk.RemoveAdditiveFallBack(this);
      this.FallBackTrunk = null;
    }
    for (const branch of this.activeBranches()) branch.Passive(true);
    this.Clear();
    this.OnPassive?.();
    EventManager.TriggerListener(EventType.OnBIZPassive, this.Name);
  }

  FallBack(): void {
    for (const branch of [...this.BranchDic.values()]) branch.FallBack();
    for (const branch of [...this.BranchFallBackDic.values()]) {
      // The player may have opened it already while this one was loading.
      if (branch.IsActive) continue;
      branch.Active();
      branch.Refresh();
      branch.FallBack();
    }
    this.OnFallBack?.();
  }

  /** Called when loading has failed and the player doesn't retry. By default it goes back to the previous screen. */
  GiveUp(): void {
    if (this === APP.BIZ.Focus) APP.BIZ.FallBack();
    else APP.BIZ.BranchClose(this);
  }

  Close(): void {
    for (const branch of this.allBranches()) branch.Close();
    this.GO?.destroy();
    this.GO = null;
    this.OnClose?.();
  }

  Clear(): void {
    this.OnUpdate = null;
    this.OnLateUpdate = null;
    this.OnDestroy = null;
    for (const end of this.listening) end();
    this.listening = [];
  }

  /** Subscribes to an event until `Passive`: `this.Listen(EventType.OnBagChanged, this.showCount)`. */
  protected Listen<Name extends string>(event: Name, callback: EventCallback<Name>): void {
    // Opening may still be going on after the controller was closed.
    if (!this.IsActive) return;
    EventManager.AddListener(event, callback, this);
    this.listening.push(() => EventManager.RemoveListener(event, callback, this));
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

  /** Like `Additive`, for a branch that opens again when the player comes back to this controller. */
  AdditiveFallBack(name: string, ...args: unknown[]): void {
    const branch = APP.BIZ.Achieve(name, ...args);
    if (!branch) return;
    branch.typeName = 'fallbackbranch';
    branch.FallBackTrunk = this;
    this.BranchFallBackDic.set(branch.Name, branch);
  }

  AddBranch(branch: BIZBase): void {
    const older = this.BranchDic.get(branch.Name);
    if (older?.IsActive) this.olderBranches.add(older);
    this.BranchDic.set(branch.Name, branch);
  }

  GetBranch<Name extends string>(name: Name): ScreenOf<Name> | null;
  GetBranch(name: string): BIZBase | null {
    return this.BranchDic.get(name) ?? null;
  }

  RemoveBranch(branch: BIZBase): void {
    this.olderBranches.delete(branch);
    removeFrom(this.BranchDic, branch);
  }

  RemoveAdditiveFallBack(branch: BIZBase): void {
    removeFrom(this.BranchFallBackDic, branch);
  }

  CloseBranch(name: string): void {
    const branch = this.GetBranch(name);
    branch?.Passive(true);
    branch?.Close();
  }

  /** Closes all branches. Those that open because of it, such as the next pop-up on the home screen, stay open. */
  CloseAllAddtive(): void {
    for (const branch of this.allBranches()) {
      this.RemoveBranch(branch);
      this.RemoveAdditiveFallBack(branch);
      branch.Passive(true);
      branch.Close();
    }
  }

  /** A copy, as lifecycle methods may open and close branches. */
  private allBranches(): BIZBase[] {
    return [...this.olderBranches, ...this.BranchDic.values(), ...this.BranchFallBackDic.values()];
  }

  /** Branches that are active. Others have been closed before, and have no view. */
  activeBranches(): BIZBase[] {
    return this.allBranches().filter((branch) => branch.IsActive);
  }
}

/** Keeps a newer branch of the same name. */
function removeFrom(branches: Map<string, BIZBase>, branch: BIZBase): void {
  if (branches.get(branch.Name) === branch) branches.delete(branch.Name);
}

declare module '../../core/app.ts' {
  interface Controller extends BIZBase {}
}
