import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import type { OpenedWith, ScreenName, ScreenOf } from '../../core/screens.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import { offerRetry, toast } from '../../net/feedback.ts';
import { tryRestart } from '../../net/restart.ts';
import type { BIZBase } from './biz-base.ts';
import { noteOpening } from './openings.ts';
import { controllerByName } from './registry.ts';

const SIGN_IN = 'BIZLogin';
const NOT_OPEN = 10748; // 暂未开放

/**
 * The manager of all controllers (`APP.BIZ`): creates them by name and calls their lifecycle methods. The back stack
 * holds the screens ("trunks"); the last one has the focus, and pop-ups open as its branches. Of a name with slashes,
 * the last part counts.
 */
export class HIMBIZ {
  /** The latest controller of each name. */
  readonly Cache = new Map<string, BIZBase>();
  /** The back stack, oldest first. Each name occurs at most once. */
  readonly RecordArray: BIZBase[] = [];
  Focus: BIZBase | null = null;
  /** The screen from which jumps between screens start. */
  HOME = 'BIZHome';
  /** Names of controllers that are still opening, so that a double tap opens a screen once. */
  private readonly LoadingBIZ = new Set<string>();
  /** Controllers whose views couldn't be loaded, with their arguments. */
  private readonly failed = new Map<BIZBase, unknown[]>();
  /** Names of controllers that load again after such a failure. */
  private readonly retried = new Set<string>();
  private loadingScreen: BIZBase | null = null;

  constructor() {
    // `OnBIZPassive` also ends an opening: a controller that was closed before it had loaded can be opened again.
    for (const event of [EventType.OnBIZActive, EventType.OnBIZPassive])
      EventManager.AddListener(event, ([name]) => {
        this.LoadingBIZ.delete(name);
        this.retried.delete(name);
      });
  }

  // --- Opening

  Make(name: string): BIZBase | null {
    const realName = this.GetRealBizName(name);
    const type = controllerByName(realName);
    if (!type) {
      console.error(`[biz] ${name} is not define..`);
      toast(NOT_OPEN, 1);
      return null;
    }
    const controller = new type();
    this.Cache.set(realName, controller);
    controller.Name = realName;
    controller.Awake();
    return controller;
  }

  /** Opens a controller for code that keeps it. Doesn't change the focus or the back stack. */
  Achieve<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null;
  Achieve(name: string, ...args: unknown[]): BIZBase | null {
    const isRepeatable = controllerByName(this.GetRealBizName(name))?.isRepeatable;
    if (!isRepeatable && this.IsLoadingBIZ(name)) return null;
    const controller = this.Make(name);
    if (!controller) return null;
    controller.typeName = 'own';
    this.start(controller, args);
    return controller;
  }

  /** Opens a screen: it gets the focus, and the present one is closed but stays on the back stack. */
  Active<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null;
  Active(name: string, ...args: unknown[]): BIZBase | null {
    if (this.IsLoadingBIZ(name)) return null;
    const trunk = this.Make(name);
    if (!trunk) return null;
    if (this.Focus?.Name === trunk.Name)
      console.log(`想要激活的 ${name} 业务与 当前 Focus -> [${trunk.Name}] 是同一个`);
    this.Focus?.Passive();
    this.pushScreen(trunk);
    this.start(trunk, args);
    return trunk;
  }

  Additive<Name extends string>(name: ScreenName<Name>, ...args: OpenedWith<Name>): ScreenOf<Name> | null;
  Additive(name: string, ...args: unknown[]): BIZBase | null {
    if (this.Focus) return this.Focus.Additive(name, ...args);
    console.error(`could not Additive ${name} without Focus`);
    return null;
  }

  IsLoadingBIZ(name: string): boolean {
    return this.LoadingBIZ.has(this.GetRealBizName(name));
  }

  /** Converted to a text, as table cells may hold no name. */
  GetRealBizName(name: string): string {
    return StringUtils.getLastString(String(name));
  }

  /**
   * A screen couldn't be opened, usually because its files haven't loaded. Offers the player to retry or to go back,
   * once for all screens that have failed.
   */
  activationFailed(controller: BIZBase, args: unknown[], error: unknown): void {
    console.error(`[biz] ${controller.Name}`, error);
    this.LoadingBIZ.delete(controller.Name);
    if (!controller.IsActive) return;
    this.failed.set(controller, args);
    // Without the focused screen, nothing would be visible behind the dialog.
    if (controller === this.Focus) this.loadingScreen ??= this.Additive('BIZLoading');
    const takeFailed = () => {
      if (this.loadingScreen) this.BranchClose(this.loadingScreen);
      this.loadingScreen = null;
      const failed = [...this.failed].filter(([{ IsActive }]) => IsActive);
      this.failed.clear();
      return failed;
    };
    const retry = () => {
      for (const [each, args] of takeFailed()) {
        this.retried.add(each.Name);
        // Branches that opened meanwhile stay open.
        const branches = [...each.BranchDic.values()];
        this.start(each, args);
        for (const branch of branches) each.AddBranch(branch);
      }
    };
    const giveUp = () => {
      for (const [each] of takeFailed()) each.GiveUp();
    };
    const offer = () => offerRetry(retry, this.hasWayBack() ? giveUp : undefined);
    if (this.retried.delete(controller.Name)) void this.restartOr(offer);
    else offer();
  }

  /** For screens that have failed twice: a new release may have replaced their files. */
  private async restartOr(offer: () => void): Promise<void> {
    const isRestarting = await tryRestart();
    // The player may have left these screens meanwhile.
    if (!isRestarting && [...this.failed.keys()].some(({ IsActive }) => IsActive)) offer();
  }

  /** Whether the player can go back to another screen. The login screen doesn't count. */
  private hasWayBack(): boolean {
    const isFocusShown = !this.Focus || !this.failed.has(this.Focus);
    const before = this.GetPreBIZ()?.Name ?? SIGN_IN;
    return isFocusShown || (before !== SIGN_IN && this.Focus?.Name !== SIGN_IN);
  }

  private start(controller: BIZBase, args: unknown[]): void {
    noteOpening();
    this.LoadingBIZ.add(controller.Name);
    controller.Active(...args);
    controller.Refresh(...args);
  }

  // --- Branches of the focused screen

  GetBranch<Name extends string>(name: Name): ScreenOf<Name> | null;
  GetBranch(name: string): BIZBase | null {
    return this.Focus?.GetBranch(name) ?? null;
  }

  BranchClose(branch: BIZBase): void {
    this.Focus?.RemoveBranch(branch);
    branch.Passive();
    branch.Close();
  }

  // --- Back stack

  /** The screen before the present one on the back stack. */
  GetPreBIZ(): BIZBase | null {
    return this.RecordArray.at(-2) ?? null;
  }

  /** Goes back one step, or to the screen `name`. `skipActivation`: gives it the focus without opening it. */
  async FallBack(name: string | null = null, skipActivation = false): Promise<void> {
    const records = this.RecordArray;
    const steps = name === null ? 1 : this.recordsAbove(name);
    records.splice(records.length - steps, steps);
    const target = records.at(-1);
    if (!target) return;
    if (target.Name === this.Focus?.Name) {
      console.log(`fallback to a same biz [${target.Name}]`);
      return;
    }
    this.Focus?.Passive();
    this.Focus = target;
    if (skipActivation) return;
    await target.Active();
    // The player may have opened another screen meanwhile.
    if (this.Focus !== target || !target.IsActive) return;
    target.FallBack();
    target.Refresh();
  }

  /**
   * Puts these screens on the back stack above the home screen without opening them, before a jump to a distant
   * screen.
   */
  SetHistory(names: readonly string[] | null = null): void {
    if (this.Focus?.Name !== this.HOME) this.FallBack(this.HOME, true);
    for (const name of names ?? []) this.ActiveHistory(name);
  }

  ActiveHistory(name: string): BIZBase | null {
    const trunk = this.Cache.get(this.GetRealBizName(name)) ?? this.Make(name);
    if (trunk) this.pushScreen(trunk);
    return trunk;
  }

  private pushScreen(trunk: BIZBase): void {
    const older = this.RecordArray.findIndex((record) => record.Name === trunk.Name);
    if (older >= 0) this.RecordArray.splice(older, 1);
    this.RecordArray.push(trunk);
    trunk.typeName = 'trunk';
    this.Focus = trunk;
  }

  private recordsAbove(name: string): number {
    const index = this.RecordArray.findIndex((record) => record.Name === name);
    return index < 0 ? 0 : this.RecordArray.length - 1 - index;
  }
}

declare module '../../core/app.ts' {
  interface Controllers extends HIMBIZ {}
}
