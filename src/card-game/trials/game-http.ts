import { settings } from '../../core/settings.ts';

const DONE = 4;

type Callback<Owner> = (this: Owner, request?: XMLHttpRequest) => void;

/** Sends requests to a web address for tests by hand. It has one request object: a new request aborts the last one. */
export class GameHttp {
  private static ins: GameHttp | null = null;
  static get Ins(): GameHttp {
    GameHttp.ins ??= new GameHttp();
    return GameHttp.ins;
  }

  httpAddress = settings.webService;
  private readonly request = new XMLHttpRequest();

  /** Sends the text as the query of a GET request. `callback` runs at every change of the request's state. */
  httpRequestGet<Owner>(text: string, owner: Owner, callback?: Callback<Owner> | null): void {
    const { httpAddress, request } = this;
    const joint = httpAddress.includes('?') ? '&' : '?';
    this.open('GET', httpAddress + joint + withTimestamp(text), () => callback?.call(owner, request));
    request.send();
  }

  private open(method: string, address: string, onChange: () => void): void {
    const { request } = this;
    request.onreadystatechange = () => {
      const { readyState, status } = request;
      if (readyState === DONE && status >= 200 && status < 400) console.log(request.responseText);
      onChange();
    };
    request.open(method, address);
    request.setRequestHeader('Content-Type', 'application/x-www-form-urlencoded');
  }

  // Not called in this client

  /** Sends the text as the body of a POST request. `callback` runs at every change of the request's state. */
  httpRequest<Owner>(text: string, owner: Owner, callback?: Callback<Owner> | null): void {
    this.open('POST', this.httpAddress, () => callback?.call(owner));
    this.request.send(withTimestamp(text));
  }

  setHttpAddress(address: string): void {
    this.httpAddress = address;
  }

  setHttpAddressAllStr(address: string): void {
    this.httpAddress = address;
  }
}

/** Adds the time to the query, so that no cache answers. */
const withTimestamp = (text: string) => `${text}&_v=${Date.now()}`;
