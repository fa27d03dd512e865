import type { Guild, Plain } from '../codec/index.ts';
import {
  type Bound,
  bindParts,
  GetGuildIcon,
  Label,
  type Node,
  type Report,
  ResTablesConfig,
  RichText,
  Sprite,
  StateButton,
  textOf,
} from '../ui/index.ts';

const PARTS = {
  qizhi: Sprite,
  guildName: Label,
  level: Label,
  bz_name: Label,
  num: Label,
  limit_txt: RichText,
  foward_btn: StateButton,
};

const LEVEL = 1000849;
const LEADER = 1000910;

/** A guild in a list. */
export class GuildCard {
  static make(node: Node, report: Report): GuildCard {
    return new GuildCard(bindParts(node, PARTS, report));
  }

  private constructor(readonly ui: Bound<typeof PARTS>) {}

  Show({ icon = 0, name = '', level = 1, leader_name = '', member_num = 0 }: Plain<Guild>): void {
    const { ui } = this;
    GetGuildIcon(icon, ui.qizhi);
    ui.guildName.text = name;
    ui.level.text = level + textOf(LEVEL);
    ui.bz_name.text = `${textOf(LEADER)}:${leader_name}`;
    ui.num.text = `${member_num}/${roomOf(level)}`;
    ui.limit_txt.text = '';
    ui.foward_btn.node.active = false;
  }
}

/** Members that a guild of the level may have. */
export const roomOf = (level = 1): number => ResTablesConfig.Ins.getTableGangById(level)?.maxPeople ?? 0;
