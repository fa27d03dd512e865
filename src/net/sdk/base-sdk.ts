import { APP } from '../../core/app.ts';
import type { LoginHandle } from '../login/sdk-handle.ts';

/** What a distribution channel can do for the game. This one does nothing; each channel overrides what it offers. */
export class BaseSDK {
  /** True if the player types an account name into the game instead of signing in through the channel's own window. */
  readonly takesName: boolean = false;

  constructor(protected readonly handle: LoginHandle) {}

  MainInit(): void {}
  init(): void {}
  /** Restarts the game. */
  chongQi(): void {}
  login(): void {}
  /** Signs in: with the typed account name, or without one when the game reconnects by itself. */
  handLogin(_name?: string): void {}
  relogin(): void {}
  reportRoleInfo(_type: number): void {}
  playAd(_onReward: () => void, _onFail: () => void): void {}
  pay(_orderId: string | number, _itemId: number, _price: number): void {}
  /** The account is banned. */
  userIsSkill(): void {}
  ckUserEnd(): void {}

  /** The player's record as channels want it with payments and reports. */
  protected role() {
    const { curServer } = this.handle;
    const { Role } = APP.DATA;
    return {
      server_id: curServer?.Id,
      server_name: curServer?.name,
      role_id: Role.id,
      role_name: Role.name,
      role_level: Role.level,
      vip_level: Role.vip,
      remainder: Role.diamond,
    };
  }

  kickOut(): void {}

  // Not called in this client

  startLoadZip(_a?: unknown, _b?: unknown): void {}
  endLoadZip(): void {}
  ckQueueEnd(): void {}
  showSvip(): void {}
  share(): void {}

  /** Shows the privacy terms. */
  handYinSiFun(_kind = 0): void {}

  /** Opens the channel's change of account. False if the channel has none. */
  changeUser(): boolean {
    return false;
  }

  exit(): void {}
}
