import { Button } from '../../engine/controls/button.ts';
import type { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { textOf } from '../toolbox/texts.ts';
import { at, type Bound, bindParts, type Report } from '../view/parts.ts';
import { FigurePlace } from './figure-place.ts';

const FREE = 10782;

const PARTS = {
  root: at('', Button),
  spineShow: FigurePlace,
  coreSpine: FigurePlace,
  roleName: at('nameBg/roleName', Label),
  rankValue: Label,
};

export interface TopLook {
  name: string;
  skinId: number;
  weaponSkin: number;
  coreSkin?: number;
  /** What the ranking goes by. */
  value?: string;
  press?: () => void;
}

/** One of the first three of a ranking, on his step, or the step that nobody has reached. */
export class TopPlayer {
  static make(node: Node, report: Report): TopPlayer {
    return new TopPlayer(bindParts(node, PARTS, report));
  }

  private constructor(private readonly ui: Bound<typeof PARTS>) {}

  Show(player: TopLook | undefined): void {
    const { root, spineShow, coreSpine, roleName, rankValue } = this.ui;
    roleName.text = player?.name ?? textOf(FREE);
    rankValue.text = player?.value ?? '';
    onClick(root, () => player?.press?.());
    root.interactable = player?.press !== undefined;
    if (player) spineShow.ShowRole(player.skinId, player.weaponSkin);
    else spineShow.Clear();
    if (player?.coreSkin) coreSpine.ShowCore(player.coreSkin);
    else coreSpine.Clear();
  }
}
