import { SDKHandle } from '../../net/login/sdk-handle.ts';
import type { serverVo3 } from '../../net/login/server-record.ts';

const roleData = { nickName: '' };

/** What is known of the app and its player before the game server is. */
export class ApiManager {
  /** One for everybody. */
  readonly roleData = roleData;
  curChooseServer: serverVo3 | null = null;
  /** Its `token` is what the login server has given for the chosen server. */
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
