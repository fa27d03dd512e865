import type { Guild, Plain } from '../codec/index.ts';
import {
  Button,
  CopyToClipboard,
  GetGuildIcon,
  GetLvString,
  Label,
  madeOf,
  onClick,
  ProgressBar,
  ResTablesConfig,
  Sprite,
} from '../ui/index.ts';

/** A guild's badge, name, level and number, with its progress to the next level. */
export class GuildHeader extends madeOf({
  flag: Sprite,
  guildName: Label,
  lv_txt: Label,
  id_txt: Label,
  exp_txt: Label,
  progress: ProgressBar,
  copy_btn: Button,
}) {
  /** `experience`: points towards the next level. */
  Show({ icon = 0, name = '', level = 1, id = 0 }: Plain<Guild>, experience = 0): void {
    const { ui } = this;
    // The highest level has no next one: show a full bar.
    const need = ResTablesConfig.Ins.getGuildLevelUpNeedExp(level) ?? experience;
    GetGuildIcon(icon, ui.flag);
    ui.guildName.text = name;
    ui.lv_txt.text = GetLvString(level);
    ui.id_txt.text = String(id);
    ui.exp_txt.text = `${experience}/${need}`;
    ui.progress.progress = need ? experience / need : 1;
    onClick(ui.copy_btn, () => CopyToClipboard(ui.id_txt.text));
  }
}
