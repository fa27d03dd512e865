import { platform } from '../../engine/platform/services.ts';

export const RequestContentType = {
  x_www_form_urlencoded: 'application/x-www-form-urlencoded',
  json: 'application/json',
} as const;

export interface ServerOptions {
  method?: 'GET' | 'POST';
  contentType?: string;
  /** Milliseconds. */
  timeout?: number;
}

type Params = Record<string, unknown>;

const TIMEOUT = 5000;

/** HTTP requests with JSON replies. */
export class Server {
  /** Rejects with the HTTP status of a refusal, or with an error if the connection fails or the reply isn't JSON. */
  static async request(
    url: string,
    params: Params | null = null,
    options: ServerOptions = {},
  ): Promise<unknown> {
    const {
      method = 'GET',
      contentType = RequestContentType.x_www_form_urlencoded,
      timeout = TIMEOUT,
    } = options;
    let address = encodeAddress(url);
    let body: string | undefined;
    if (params && method === 'GET')
      address += (address.includes('?') ? '&' : '?') + Server.parseParams(params);
    else if (params) {
      body = contentType === RequestContentType.json ? JSON.stringify(params) : Server.parseParams(params);
    }
    const headers = { 'Content-Type': contentType };
    const reply = await platform.http.request({ url: address, method, headers, body, timeout });
    if (reply.status < 200 || reply.status >= 400) throw reply.status;
    return JSON.parse(reply.text);
  }

  static parseParams(params: Params): string {
    return Object.entries(params)
      .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
      .join('&');
  }

  // Not called in this client

  /** The parameters without URL escapes, as used for signatures. */
  static getParamString(params: Params): string {
    return Object.entries(params)
      .map(([name, value]) => `${name}=${value}`)
      .join('&');
  }
}

/** Escapes a URL without escaping existing escapes again. */
function encodeAddress(url: string): string {
  return encodeURI(url).replace(/%25([0-9a-f]{2})/gi, '%$1');
}
