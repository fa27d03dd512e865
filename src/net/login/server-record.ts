import { APP } from '../../core/app.ts';
import { settings } from '../../core/settings.ts';

/** The port on which `npm start` opens the game server. */
const TEST_PORT = 8111;

/** A player's character on a server. */
export interface ServerRole {
  NickName: string;
  UserLevel: number;
}

/** One game server as the login server lists it. */
export interface ServerData {
  GwIp: string;
  GwPort: number | string;
  ServerName: string;
  ServerId: number;
  StatusCode?: number | string;
  AddLabel?: number | string;
  /** 1 for an encrypted connection. */
  Sssl?: number | string;
  Roles?: ServerRole[];
  ServerSeg?: number;
  Id?: number;
  ServerNum?: number;
  StartDate?: number;
}

/** A game server, or a tab on the screen where the player picks one. */
export class serverVo3 {
  ip = '';
  port = 0;
  name = '';
  /** The game server's own number, used in frames, in the login and in the player's data. */
  serverId = 0;
  /** The login server's number for the same server, used to choose it, for orders and for the channel's SDK. */
  Id = 0;
  ServerNum = 0;
  status = 1;
  addLabel = 0;
  ssl = 0;
  Roles?: ServerRole[];
  /** Number of the zone to which the server belongs. */
  ServerSeg?: number;
  /** Opening time of the server, in seconds since 1970. */
  startDate = 0;
  /** Number of the tab, for a tab. */
  index?: number;

  static CreateVoByData(data: ServerData): serverVo3 {
    const server = new serverVo3();
    server.ip = data.GwIp;
    server.port = Number(data.GwPort);
    server.name = data.ServerName;
    server.serverId = data.ServerId;
    server.Id = data.Id ?? 0;
    server.ServerNum = data.ServerNum ?? 0;
    server.status = Number(data.StatusCode ?? 1);
    server.addLabel = Number(data.AddLabel ?? 0);
    server.ssl = Number(data.Sssl ?? 0);
    server.Roles = data.Roles;
    server.ServerSeg = data.ServerSeg;
    server.startDate = data.StartDate ?? 0;
    return server;
  }

  /** Makes a tab: 1 lists recommended servers, 2 those where the player has a character, higher ones a zone each. */
  static creatProServer(tab: number): serverVo3 {
    const server = new serverVo3();
    const text = (id: number, values?: unknown[]) => APP.moreLanguageMgr.getMoreStr(id, values);
    server.index = tab;
    server.name = tab < 3 ? text(10704 + tab) : text(10707, [serverVo3.numToWord(tab - 2)]); // 幻兽{0}区
    return server;
  }

  /** A zone's number in words: 一十 for 10, 三十五 for 35, digits from 100 on. */
  static numToWord(value: number): string {
    const word = (n: number) => APP.moreLanguageMgr.getChineseNum(n);
    if (value >= 100) return String(value);
    if (value < 10) return word(value);
    return word(Math.floor(value / 10)) + word(10) + word(value % 10);
  }

  /** Address of the game server's socket. */
  get address(): string {
    return `${this.ssl === 1 ? 'wss' : 'ws'}://${this.ip}:${this.port}`;
  }

  /** Badge beside the name: 0 new, 1 busy, 2 closed. */
  get badge(): 0 | 1 | 2 {
    if (this.status !== 1) return 2;
    return this.addLabel === 1 ? 0 : 1;
  }

  getServerId3(): number {
    return this.ServerNum;
  }

  log(): void {
    console.log('name: ', this.name);
    console.log('ip: ', this.ip);
    console.log('port: ', this.port);
  }

  // Not called in this client

  static dataCreatVo(
    ip: string,
    port: number | string,
    name: string,
    serverId: number,
    _payPort = 0,
    _curIndex = 1,
    status = 1,
    addLabel = 0,
    ssl = 0,
    Id = 0,
    ServerNum = 0,
    startDate = 0,
  ): serverVo3 {
    const values = {
      ip,
      port: Number(port),
      name,
      serverId,
      status,
      addLabel,
      ssl,
      Id,
      ServerNum,
      startDate,
    };
    return Object.assign(new serverVo3(), values);
  }

  /** A game server for tests, on the host of the login server. */
  static creatQM(): serverVo3 {
    return serverVo3.dataCreatVo(new URL(settings.webService).hostname, TEST_PORT, '测试服', 0);
  }

  /** The same server with an id, under the name of the recommended ones. */
  static creatOpenServer(): serverVo3 {
    const name = APP.moreLanguageMgr.getMoreStr(10705); // 推荐服务器
    return Object.assign(serverVo3.creatQM(), { name, serverId: 1 });
  }
}
