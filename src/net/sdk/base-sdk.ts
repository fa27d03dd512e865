import { APP } from '../../core/app.ts';
import type { LoginHandle } from '../login/sdk-handle.ts';

/** What a channel can do for the game. This one does nothing; each channel's own fills in what it has. */
export class BaseSDK {
  /** Whether the player types an account's name into the game, not into the channel's own window. */
  readonly takesName: boolean = false;

  constructor(protected readonly handle: LoginHandle) {}

  startLoadZip(_a?: unknown, _b?: unknown): void {}
  endLoadZip(): void {}
  MainInit(): void {}
  init(): void {}
  /** Restarts the game. */
  chongQi(): void {}
  /** Shows the privacy terms. */
  handYinSiFun(_kind = 0): void {}
  login(): void {}
  /** The player wants to play: with the typed account name, or none when the game asks by itself. */
  handLogin(_name?: string): void {}
  /** Answers whether the channel lets the player change the account. */
  changeUser(): boolean {
    return false;
  }
  relogin(): void {}
  reportRoleInfo(_type: number): void {}
  playAd(_onReward: () => void, _onFail: () => void): void {}
  pay(_orderId: string | number, _itemId: number, _price: number): void {}
  exit(): void {}
  kickOut(): void {}
  /** The account is banned. */
  userIsSkill(): void {}
  ckUserEnd(): void {}
  ckQueueEnd(): void {}
  showSvip(): void {}
  share(): void {}

  /** Who plays, as channels want to be told with a payment or a step in the game. */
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
}
