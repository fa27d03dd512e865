import type { Guild, Plain } from '../codec/index.ts';
import {
  GetGuildIcon,
  Label,
  madeOf,
  onClick,
  ResTablesConfig,
  RichText,
  Sprite,
  StateButton,
  textOf,
} from '../ui/index.ts';

const LEVEL = 1000849;
const LEADER = 1000910;

/** A guild in a list. */
export class GuildCard extends madeOf({
  qizhi: Sprite,
  guildName: Label,
  level: Label,
  bz_name: Label,
  num: Label,
  limit_txt: RichText,
  foward_btn: StateButton,
}) {
  Show({ icon = 0, name = '', level = 1, leader_name = '', member_num = 0 }: Plain<Guild>): void {
    const { ui } = this;
    GetGuildIcon(icon, ui.qizhi);
    ui.guildName.text = name;
    ui.level.text = level + textOf(LEVEL);
    ui.bz_name.text = `${textOf(LEADER)}:${leader_name}`;
    ui.num.text = `${member_num}/${memberLimit(level)}`;
    ui.limit_txt.text = '';
    ui.foward_btn.node.active = false;
  }

  /** Shows the join button. `limit` names the level needed, if the player's is too low. */
  ShowJoinButton(limit: string, text: string, isOpen: boolean, enter: () => void): void {
    const { limit_txt, foward_btn } = this.ui;
    limit_txt.text = limit;
    foward_btn.node.active = true;
    onClick(foward_btn.node, enter);
    foward_btn.Show(text, isOpen);
  }
}

/** Most members of a guild at this level. */
export const memberLimit = (level = 1): number => ResTablesConfig.Ins.getTableGangById(level)?.maxPeople ?? 0;
