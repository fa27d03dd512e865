import { SDKHandle } from '../../net/login/sdk-handle.ts';
import type { serverVo3 } from '../../net/login/server-record.ts';

const roleData = { nickName: '' };

/** Data of the app and the player that exist before the link to the game server. */
export class ApiManager {
  /** Shared by all instances. */
  readonly roleData = roleData;
  curChooseServer: serverVo3 | null = null;
  /** Its `token` comes from the login server, for the chosen server. */
  readonly basicAppInfoData: { readonly token: string | number } = SDKHandle.baseLoginInfo;

  // Not called in this client

  async initialize(): Promise<void> {}

  setNickName(name: string): void {
    this.roleData.nickName = name;
  }
}

const apiManager = new ApiManager();
Object.assign(globalThis, { apiManager });
export default apiManager;
