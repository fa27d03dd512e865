import { ProgressBar } from '../../../engine/controls/progress-bar.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { GetEnemyHeadIcon } from '../../../ui/toolbox/icons.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';
import { APP } from '../../ground/app.ts';
import { HeroFrameConfig } from '../../tables/goods.ts';
import { ExpConfig } from '../../tables/stages.ts';
import { itemPath, put } from './pictures.ts';

/** The player's face, name, level and experience. Its screen calls `Show` again after a change. */
export class PlayerPlate extends madeOf({
  name: Label,
  exp: ProgressBar,
  face: Sprite,
  frame: Sprite,
  level: at('level/text', Label),
}) {
  Show(): void {
    const { ui } = this;
    const { level, exp } = APP.DATA.Player;
    const need = ExpConfig.Get(level)?.Exp;
    ui.name.text = APP.DATA.Role.name;
    ui.exp.progress = need ? exp / need : 1;
    ui.level.text = String(level);
    onClick(this.node, () => APP.BIZ.Additive('BIZSettings'));
    GetEnemyHeadIcon(APP.DATA.Role.head, ui.face);
    // The last frame of the table that the player owns is the best one
    const frame = HeroFrameConfig.rows().findLast(({ ID }) => APP.DATA.ItemBag.GetCount(ID) > 0);
    put(ui.frame, frame ? itemPath(frame.ID) : '');
  }
}
