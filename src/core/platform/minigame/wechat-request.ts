import { TimeUtil } from '../../time/time-util.ts';
import { WebRequest } from '../web-request.ts';

/** Milliseconds. */
const PAUSE = 500;
const RETRIES = 3;

/** Over a phone's own network, what may be asked twice is asked up to four times. */
export class WechatRequest extends WebRequest {
  getServerList<T = unknown>(url: string, retries = RETRIES): Promise<T> {
    return insist('getServerList', () => this.HttpRequest<T>(url), retries);
  }

  override getRebate<T = unknown>(openid: string, retries = RETRIES): Promise<T> {
    return insist('getRebate', () => super.getRebate<T>(openid), retries);
  }

  override doRebate<T = unknown>(
    openid: string,
    userid: string | number,
    serverid: string | number,
    retries = RETRIES,
  ): Promise<T> {
    return insist('doRebate', () => super.doRebate<T>(openid, userid, serverid), retries);
  }
}

async function insist<T>(name: string, ask: () => Promise<T>, retries: number): Promise<T> {
  try {
    return await ask();
  } catch (error) {
    // The status or the error's kind: its text may quote the address, which carries tokens.
    const kind = error instanceof Error ? error.name : error;
    if (retries <= 0) {
      console.error(`接口[${name}] 重试次数超过3次，不再处理重试请求.`, kind);
      throw error;
    }
    console.error(`${name}，即将重试.error: `, kind);
    await TimeUtil.waitSeconds(PAUSE);
    return insist(name, ask, retries - 1);
  }
}
