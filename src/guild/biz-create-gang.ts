/*
 * Lets the player fill in a new guild's name, texts, badge and joining rule, and sends them to the
 * server. Choosing a badge only changes local state; the button runs the checks, and the request
 * goes out once they all pass. When it succeeds, the popup and the join screen below it close and
 * the guild's base opens.
 */
import { C2S_CreateGuild } from '../codec/index.ts';
import { GangManager } from '../data/index.ts';
import {
  APP,
  askOnce,
  Button,
  canPay,
  EditBox,
  ItemIDEnum,
  Label,
  MaskWordManager,
  Node,
  onClick,
  Parameter,
  parameter,
  ResTablesConfig,
  registerController,
  resourceManager,
  Sprite,
  Toggle,
  toast,
  withPopUp,
} from '../ui/index.ts';
import { openGuildBase } from './joining.ts';

const NO_NAME = 1000126;
const NO_DECLARATION = 1000107;
const BAD_NAME = 1000127;
const BAD_TEXT = 1000128;
const TOAST_SECONDS = 0.6;
/** Scale of badges that aren't selected. */
const UNSELECTED_SCALE = 0.7;

/**
 * Founds a guild. The price is `Parameter.GuildFoundingPrice`; the server checks name and texts. Their lengths:
 * `maxLength` in `content/views/guild`. From which level: `content/tables/system/functions.ts`.
 */
class BIZCreateGang extends withPopUp({
  name: 'UIGangCreate',
  load: () => resourceManager.resGuild.loadUICreateGang(),
  close: 'content/CommonPopupBoarder/btnClose',
  ui: {
    qizhi_scroll: Node,
    name_edit: EditBox,
    xuanyan_edit: EditBox,
    gonggao_edit: EditBox,
    is_kuaisu: Toggle,
    create_price: Label,
    get_btn: Button,
  },
}) {
  private badge = 0;

  override OnOpen(): void {
    const { ui } = this;
    ui.create_price.text = ResTablesConfig.Ins.getTableParaById(Parameter.GuildFoundingPrice);
    // A badge's place among the children is its number, and that number is sent as the icon.
    // Reordering the children in the view would change which badge a number means.
    ui.qizhi_scroll.children.forEach((node, badge) => onClick(node, () => this.choose(badge)));
    onClick(ui.get_btn, () => this.found());
    // Draws the initial selection, so that the pictures agree with the badge field before the
    // first tap.
    this.choose(0);
  }

  private choose(badge: number): void {
    this.badge = badge;
    this.ui.qizhi_scroll.children.forEach((node, i) => {
      const picture = node.getChild('flag')!;
      picture.setScale(i === badge ? 1 : UNSELECTED_SCALE);
      picture.getComponent(Sprite)!.isGrey = i !== badge;
    });
  }

  private found(): void {
    // The right to found a guild and the price are checked before the texts. The first check that
    // fails ends the attempt, and nothing is sent.
    if (!GangManager.getInstance().getUserGuildInfo().isCanCreateGang()) return;
    if (!canPay(ItemIDEnum.DIAMOND, parameter(Parameter.GuildFoundingPrice))) return;
    const { name_edit, xuanyan_edit, gonggao_edit, is_kuaisu } = this.ui;
    const problem = problemOf(name_edit.text, xuanyan_edit.text, gonggao_edit.text);
    if (problem) {
      toast(problem, TOAST_SECONDS);
      return;
    }
    const wanted = {
      guild_name: name_edit.text,
      declaration: xuanyan_edit.text,
      announcement: gonggao_edit.text,
      isCheck: is_kuaisu.isChecked,
      icon: this.badge,
    };
    // Runs after the server has accepted the guild. The join screen need not be open, hence the
    // optional call.
    askOnce(C2S_CreateGuild, wanted, () => {
      this.Leave();
      APP.BIZ.GetBranch('BIZJoinGang')?.Leave();
      openGuildBase();
    });
  }
}

/**
 * Returns the text id of the first problem, or null. Name and declaration must not be empty; the
 * announcement may be. Nothing is trimmed, so a single space counts as filled in. The caller tests
 * the result for truthiness, which works because no id here is 0.
 */
function problemOf(name: string, declaration: string, announcement: string): number | null {
  const forbidden = MaskWordManager.getInstance();
  if (!name) return NO_NAME;
  if (!declaration) return NO_DECLARATION;
  if (forbidden.checkMaskWordToBool(name)) return BAD_NAME;
  const isBad = [declaration, announcement].some((text) => forbidden.checkMaskWordToBool2(text));
  return isBad ? BAD_TEXT : null;
}

registerController('BIZCreateGang', BIZCreateGang);

declare module '../core/screens.ts' {
  interface Screens {
    BIZCreateGang: BIZCreateGang;
  }
}
