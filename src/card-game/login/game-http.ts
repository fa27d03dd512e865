import { settings } from '../../core/settings.ts';

const DONE = 4;

type Callback<Owner> = (this: Owner, request?: XMLHttpRequest) => void;

/** For trying out an address by hand. There is one request: a new one ends the one before. */
export class GameHttp {
  private static ins: GameHttp | null = null;
  static get Ins(): GameHttp {
    GameHttp.ins ??= new GameHttp();
    return GameHttp.ins;
  }

  httpAddress = settings.webService;
  private readonly request = new XMLHttpRequest();

  /** The same, with the text in the address: such a request has no body. */
  httpRequestGet<Owner>(text: string, owner: Owner, callback?: Callback<Owner> | null): void {
    const { httpAddress, request } = this;
    const joint = httpAddress.includes('?') ? '&' : '?';
    this.open('GET', httpAddress + joint + stamped(text), () => callback?.call(owner, request));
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

  /** Calls back at every change of the request's state, also of one that fails. */
  httpRequest<Owner>(text: string, owner: Owner, callback?: Callback<Owner> | null): void {
    this.open('POST', this.httpAddress, () => callback?.call(owner));
    this.request.send(stamped(text));
  }

  setHttpAddress(address: string): void {
    this.httpAddress = address;
  }

  setHttpAddressAllStr(address: string): void {
    this.httpAddress = address;
  }
}

/** No cache has an answer to it. */
const stamped = (text: string) => `${text}&_v=${Date.now()}`;
