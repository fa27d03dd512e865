/*
 * Shows a pop-up with groups on one side of the flow and the servers of the selected group on the
 * other. Opening it builds the groups from the zones in list 0 and selects the first, and each
 * selection runs `FreshServerList`, which takes the stored list or asks the login server for it.
 * Fetched lists are kept in `SDKHandle`, not in the pop-up. A tap on a server sends it out as an
 * event and closes the pop-up.
 */
import { askLoginServer, LoginRet } from '../net/login/login-server.ts';
import type { ServerData } from '../net/login/server-record.ts';
import {
  at,
  CONFIG,
  EventManager,
  EventType,
  Label,
  madeOf,
  Node,
  onClick,
  plainText,
  RichText,
  type Row,
  registerController,
  resourceManager,
  rows,
  SDKHandle,
  serverVo3,
  textOf,
  toast,
  withPopUp,
} from '../ui/index.ts';

const LEVEL = 10093;

const groupParts = { select: Node, groupName: Label };

/** The groups, one of which is selected. */
class PickServerList extends madeOf({ rows: at('', rows(groupParts)) }) {
  private groups: readonly serverVo3[] = [];
  private onSelect = (_group: serverVo3): void => {};

  /** Lists the groups and selects the first one. `onSelect` is also called for a group that is selected again. */
  initList(groups: readonly serverVo3[], onSelect: (group: serverVo3) => void): void {
    // Both fields have to be set before `FreshSelect`, which reads them. `groups` must not be
    // empty, since its first entry is selected at once.
    this.groups = groups;
    this.onSelect = onSelect;
    this.FreshSelect(groups[0]!);
  }

  /**
   * Draws all rows again, so that the mark leaves the previous group. Groups are compared by
   * identity, so `selected` has to be an object from `groups`.
   */
  private FreshSelect(selected: serverVo3): void {
    this.ui.rows.show(this.groups, (row, group) => this.onListVRender(row, group, group === selected));
    this.onSelect(selected);
  }

  private onListVRender(row: Row<typeof groupParts>, group: serverVo3, isSelected: boolean): void {
    row.groupName.text = group.name;
    row.select.active = isSelected;
    onClick(row.node, () => this.FreshSelect(group));
  }
}

/**
 * Lists the servers by groups: recommended ones, those where the player has a character, and the zones, newest first.
 * The servers: `server/login/areas.ts`.
 */
export class BIZPickServer extends withPopUp({
  name: 'UIPickServer',
  load: () => resourceManager.resPrefabLogin.loadPickServer(),
  ui: {
    tapList: PickServerList,
    serverList: rows({ serverName: RichText, statusNew: Node, statusMang: Node, statusHui: Node }),
  },
}) {
  private groupItems: serverVo3[] = [];
  /** The servers of the selected group. */
  private serverItems: serverVo3[] = [];
  /**
   * The group tapped last. A reply for a different one is stored but not shown.
   */
  private selected: serverVo3 | null = null;

  override OnOpen(): void {
    this.InitTapList();
  }

  private InitTapList(): void {
    const zones = (SDKHandle.getLogData(0) ?? []).map(({ ServerSeg = 0 }) => ServerSeg);
    // The 0 covers an empty list, for which `Math.max` would give -Infinity and the array below an
    // invalid length.
    const newest = Math.max(0, ...zones);
    // Group 1 is the recommended one, 2 the player's characters, and zone z is z + 2. With
    // `newest` 3 this gives 1, 2, 5, 4, 3. A group's list is one lower, and the requested segment
    // lower by one more: group 5 reads list 4 and asks for segment 3.
    const tabs = [1, 2, ...Array.from({ length: newest }, (_, i) => newest - i + 2)];
    this.groupItems = tabs.map((tab) => serverVo3.creatProServer(tab));
    this.FreshTapList();
  }

  private FreshTapList(): void {
    this.ui.tapList.initList(this.groupItems, (group) => void this.FreshServerList(group));
  }

  private async FreshServerList(group: serverVo3): Promise<void> {
    this.selected = group;
    const servers = await this.SetCurrentGroupData(group.index! - 1);
    // The player may have selected another group, or left.
    if (!this.IsActive || group !== this.selected) return;
    this.serverItems = servers;
    this.showServers(servers);
  }

  /** The servers of a group. Requested once; after a failure, the next tap requests them again. */
  private async SetCurrentGroupData(list: number): Promise<serverVo3[]> {
    const known = SDKHandle.getLogData(list);
    // An empty array counts as known, too.
    if (known) return known;
    const { openID, app_id, version, isCheckVersion } = SDKHandle.baseLoginInfo;
    const values = {
      channelId: CONFIG.channelId,
      segment: list - 1,
      uuId: openID,
      appId: app_id,
      version,
      isCheckVersion,
    };
    // A failed request becomes null and ends in the same message as a reply with an unexpected
    // `ret`.
    const reply = await askLoginServer<{ list?: ServerData[] }>('getSegServerList', values).catch(() => null);
    if (reply?.ret === LoginRet.SUCCESS) {
      // Stores the raw records and reads them back, because the rows need `serverVo3` objects.
      SDKHandle.setLogData(list, reply.data?.list ?? []);
      return SDKHandle.getLogData(list) ?? [];
    }
    if (reply?.ret === LoginRet.OUTDATED) {
      // The reply can arrive after the pop-up has closed, and then there is nothing to leave.
      if (this.IsActive) this.Leave();
      SDKHandle.leaveOldVersion();
    } else {
      toast('服务器拉取失败', 2);
    }
    return [];
  }

  private showServers(servers: serverVo3[]): void {
    const { serverList } = this.ui;
    serverList.show(servers, (row, server) => {
      row.serverName.text = describe(server);
      // `badge` is the index of the lamp to light: 0 new, 1 `statusMang`, 2 `statusHui`. With
      // another value, all three stay dark.
      [row.statusNew, row.statusMang, row.statusHui].forEach((lamp, i) => {
        lamp.active = i === server.badge;
      });
      onClick(row.node, () => this.pick(server));
    });
    // The previous group may have been scrolled down.
    serverList.list.scrollToTop();
  }

  private pick(server: serverVo3): void {
    EventManager.TriggerListener(EventType.SERVER_DATA_UPDATA, server);
    this.Leave();
  }

  // Not called in this client

  /** Whether the selected group has a server with this `Id`. */
  IsContent(id: number): boolean {
    return this.serverItems.some((server) => server.Id === id);
  }
}

registerController('BIZPickServer', BIZPickServer);

declare module '../core/screens.ts' {
  interface Screens {
    BIZPickServer: BIZPickServer;
  }
}

/**
 * One line with the server's name and number, and a second with the first character and its level,
 * if there is one. Both names pass through `plainText`, because the result is rich text and a
 * bracket in a name would otherwise be read as markup.
 */
function describe(server: serverVo3): string {
  const inStyle = (size: number, color: string, text: string) =>
    `<size=${size}><color=#${color}FF>${text}</color></size>`;
  const name = inStyle(28, '555555', `${plainText(server.name)} ${server.getServerId3()}服`);
  const role = server.Roles?.[0];
  if (!role) return name;
  const level = textOf(LEVEL, role.UserLevel);
  return `${name}<br/>${inStyle(28, '777777', plainText(role.NickName))}${inStyle(26, 'FF6C00', `(${level})`)}`;
}
