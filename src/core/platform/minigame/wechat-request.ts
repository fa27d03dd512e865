import { TimeUtil } from '../../time/time-util.ts';
import { WebRequest } from '../web-request.ts';

/** Milliseconds before a retry. */
const RETRY_PAUSE = 500;
const RETRIES = 3;

/** Retries these requests up to three times, because mobile networks are unreliable. They can safely be repeated. */
export class WechatRequest extends WebRequest {
  override getRebate<T = unknown>(openid: string, retries = RETRIES): Promise<T> {
    return withRetries('getRebate', () => super.getRebate<T>(openid), retries);
  }

  override doRebate<T = unknown>(
    openid: string,
    userid: string | number,
    serverid: string | number,
    retries = RETRIES,
  ): Promise<T> {
    return withRetries('doRebate', () => super.doRebate<T>(openid, userid, serverid), retries);
  }

  // Not called in this client

  getServerList<T = unknown>(url: string, retries = RETRIES): Promise<T> {
    return withRetries('getServerList', () => this.HttpRequest<T>(url), retries);
  }
}

async function withRetries<T>(name: string, ask: () => Promise<T>, retries: number): Promise<T> {
  try {
    return await ask();
  } catch (error) {
    // Logs the status or the error's name, but not its message, which may contain the URL with its tokens.
    const kind = error instanceof Error ? error.name : error;
    if (retries <= 0) {
      console.error(`接口[${name}] 重试次数超过3次，不再处理重试请求.`, kind);
      throw error;
    }
    console.error(`${name}，即将重试.error: `, kind);
    await TimeUtil.waitSeconds(RETRY_PAUSE);
    return withRetries(name, ask, retries - 1);
  }
}
