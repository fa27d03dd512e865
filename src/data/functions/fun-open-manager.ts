import { ResTablesConfig } from '../../config/res-tables-config.ts';

/** A function's entry in the card game's interface. */
export class FunOpenVo {
  readonly describe = '';

  constructor(
    readonly id: number,
    readonly icon: string,
  ) {}
}

/** A window that shows locks over closed functions. */
export interface LockWindow {
  dealLockPosition?(): void;
}

/**
 * The card game's interface for unlocking functions, where everything is open. `Helper_Condition` has the real rules.
 */
export class FunOpenManager {
  private static ins: FunOpenManager | null = null;

  static get Ins(): FunOpenManager {
    FunOpenManager.ins ??= new FunOpenManager();
    return FunOpenManager.ins;
  }

  private readonly functions = new Map(
    Object.values(ResTablesConfig.Ins.getTableFunOpen()).map(({ id, icon }) => [id, new FunOpenVo(id, icon)]),
  );
  private readonly windows: LockWindow[] = [];

  ckFunOPen(_type: number, ..._more: unknown[]): boolean {
    return true;
  }

  // Not called in this client

  checkCanShowNew(): boolean {
    return false;
  }

  getOpenVo(id: number): FunOpenVo | undefined {
    return this.functions.get(id);
  }

  getFunOPenDes(id: number): string {
    return this.getOpenVo(id)?.describe ?? '';
  }

  addWnd(window: LockWindow): void {
    this.windows.push(window);
    for (const each of this.windows) each.dealLockPosition?.();
  }

  removeWnd(window: LockWindow): void {
    const index = this.windows.indexOf(window);
    if (index >= 0) this.windows.splice(index, 1);
  }

  // Nothing is locked or marked as new.
  refushLockCom(): void {}
  refushOneCom(): void {}
  setNewSignForBtn(): void {}
  removeNewIcon(): void {}
}
