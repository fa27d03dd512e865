import { settings } from '../settings.ts';
import { Server } from './server.ts';

/** The client's HTTP requests. They also reject if the reply is empty. */
export class WebRequest {
  async initialize(): Promise<void> {}

  HttpRequest<T = unknown>(url: string, timeout?: number): Promise<T> {
    return this.get(url, '[getServerList] error:', timeout);
  }

  getRebate<T = unknown>(openid: string): Promise<T> {
    return this.get(rebate('get-rebate', { openid }), '[getRebate] error:');
  }

  doRebate<T = unknown>(openid: string, userid: string | number, serverid: string | number): Promise<T> {
    return this.get(rebate('do-rebate', { openid, userid, serverid }), '[doRebate] error:');
  }

  private async get<T>(url: string, tag: string, timeout?: number): Promise<T> {
    const reply = await Server.request(url, null, { timeout }).catch((failure) => {
      // Logs the error's name but not its message, which may contain the URL with its tokens.
      console.error(tag, failure instanceof Error ? failure.name : failure);
      throw failure;
    });
    if (!reply) throw reply;
    return reply as T;
  }

  // Not called in this client

  setHttpHeader(_name: string, _value: string): void {}
}

function rebate(action: string, params: Record<string, string | number>): string {
  return `${settings.webService}/rebate/${action}?${Server.parseParams(params)}`;
}
