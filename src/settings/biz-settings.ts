/*
 * Shows the player's profile and leads to the pop-ups and actions around it. `OnOpen` fills in
 * what stays the same and connects the buttons, while `OnRefresh` redraws name, head, level and
 * power whenever the user's info or power changes. Switching servers takes two steps: `pickServer`
 * opens the list, and the choice comes back as an event that `SetChooseServer` handles.
 */
import { C2S_GetAwardsCode } from '../codec/index.ts';
import {
  APP,
  askOnce,
  at,
  Button,
  CopyToClipboard,
  closeMainLayer,
  EditBox,
  EventType,
  FigurePlace,
  GameSocket,
  GetChapterName,
  ifStaying,
  Label,
  Node,
  onClick,
  ProgressBar,
  ResTablesConfig,
  RoleHead,
  registerController,
  resourceManager,
  SDKHandle,
  type serverVo3,
  showAwards,
  textOf,
  toast,
  withPopUp,
} from '../ui/index.ts';

/**
 * Ids of texts, used with `textOf` and `toast`.
 */
const NUMBER = 10812;
const LEVEL = 1000869;
const TOP_LEVEL = 10811;
const NO_CODE = 10813;
const SAME_SERVER = 10810;

/**
 * The player's profile, with buttons to rename (price: `src/social/biz-rename.ts`), change the head picture, redeem a
 * gift code (`server/features/gift-codes.ts`) and switch servers. There is no button to sign out: switching servers
 * leads to the sign-in.
 */
class BIZSettings extends withPopUp({
  name: 'UISettings',
  load: () => resourceManager.resPrefabHome.loadUISettings(),
  refreshOn: [EventType.OnUserInfoChange, EventType.OnUserCapChange],
  ui: {
    head: RoleHead,
    figure: FigurePlace,
    roleName: Label,
    id: Label,
    btnCopy: Button,
    btnRename: Button,
    level: at('content/card/level/level', Label),
    exp: Label,
    expProgress: ProgressBar,
    cap: Label,
    chapter: Label,
    btnChangeHead: Button,
    newFrame: at('content/watch/btnChangeHead/red', Node),
    cdkInput: EditBox,
    btnGet: Button,
    btnSwitchServer: Button,
  },
}) {
  override OnOpen(): void {
    const { ui } = this;
    const { Role } = APP.DATA;
    ui.id.text = `${textOf(NUMBER)}:  ${Role.id}`;
    this.showRed();
    onClick(ui.btnCopy, () => CopyToClipboard(String(Role.id)));
    onClick(ui.btnRename, () => this.Additive('BIZRename'));
    onClick(ui.btnChangeHead, () => this.Additive('BIZChangeHead'));
    onClick(ui.btnGet, () => this.redeem());
    onClick(ui.btnSwitchServer, () => this.pickServer());
    this.Listen(EventType.OnCheckHeadFrameRed, this.showRed);
    // The event carries the chosen server. Listening here means that the choice is handled only by
    // way of this pop-up.
    this.Listen(EventType.SERVER_DATA_UPDATA, ([server]) => this.SetChooseServer(server));
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { Stage, Role, PetData } = APP.DATA;
    const character = PetData.GetCharacter();
    if (character) ui.figure.ShowRole(character.skinId, character.wpSkinId);
    // Without a character the power reads 0, and the figure is left as it is.
    ui.cap.text = String(character?.power ?? 0);
    ui.roleName.text = Role.name;
    ui.head.Show(Role.head, Role.frame, Role.level);
    this.showLevel();
    // After a sign-in, the won stages arrive later than the other data.
    Stage.GetProgressRewardAvailableStages(() => {
      // The callback may run after the pop-up has closed, when its label must no longer be
      // touched. With no stage won, the chapter name is looked up for 0.
      if (ui.isOpen) ui.chapter.text = GetChapterName(Stage.GetPassedMaxStage() ?? 0);
    });
  }

  private showLevel(): void {
    const { ui } = this;
    const { level, exp } = APP.DATA.Role;
    // The table row of a level holds the experience needed to leave it. No row, or a need of 0,
    // counts as the top level: the bar is then full and a text replaces the numbers. With 50 of
    // 200 the label reads "50/200" and the bar stands at 0.25.
    const need = ResTablesConfig.Ins.getTableByName('TableExp')[level]?.exp;
    ui.level.text = `${textOf(LEVEL)}:  ${level}`;
    ui.exp.text = need ? `${exp}/${need}` : textOf(TOP_LEVEL);
    ui.expProgress.progress = need ? exp / need : 1;
  }

  private showRed(): void {
    this.ui.newFrame.active = APP.Helper.RedPointHelper.GetHeadFrameRed();
  }

  private redeem(): void {
    const { cdkInput } = this.ui;
    if (!cdkInput.text) {
      toast(NO_CODE, 1);
      return;
    }
    // Runs on success only, so a refused code stays in the field.
    askOnce(C2S_GetAwardsCode, { awards_code: cdkInput.text }, (reply) => {
      showAwards(reply.awards);
      cdkInput.text = '';
    });
  }

  private pickServer(): void {
    // Loading the server list can take a while, and `ifStaying` keeps the list from opening over
    // another screen if the player has left meanwhile.
    const open = ifStaying(() => this.Additive('BIZPickServer'));
    // Opens at once if the list is already there; otherwise it is fetched first and `open` runs as
    // its callback.
    if (SDKHandle.getLogData(0)) open();
    else void SDKHandle.GetALLServerList(open);
  }

  /** Signs out, since the player has another character on the other server. */
  private SetChooseServer(server: serverVo3): void {
    if (server.serverId === SDKHandle.curServer?.serverId) {
      toast(SAME_SERVER, 1);
      return;
    }
    // The order matters: the connection and the screens that show the old character's data go
    // first, then the data itself. Only then does the sign-in open, with the chosen server handed
    // over.
    GameSocket.Ins.closeSocket();
    closeMainLayer();
    APP.DATA.Clear();
    APP.BIZ.Active('BIZLogin', [server]);
  }
}

registerController('BIZSettings', BIZSettings);

declare module '../core/screens.ts' {
  interface Screens {
    BIZSettings: BIZSettings;
  }
}
