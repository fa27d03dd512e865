/*
 * Fills a place on the podium from a player's look, or resets it to the empty state. `Show` sets
 * each part on every call, so nothing of an earlier player remains when a place is used again.
 */
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { textOf } from '../toolbox/texts.ts';
import { at, madeOf } from '../view/parts.ts';
import { FigurePlace } from './figure-place.ts';

const FREE = 10782; // 虚位以待

export interface TopLook {
  name: string;
  skinId: number;
  weaponSkin: number;
  coreSkin?: number;
  /** The value by which the ranking is sorted, as text. */
  value?: string;
  press?: () => void;
}

/** One of the first three players of a ranking, or the empty place. */
export class TopPlayer extends madeOf({
  root: at('', Button),
  spineShow: FigurePlace,
  coreSpine: FigurePlace,
  medal: Node,
  roleName: at('nameBg/roleName', Label),
  rankValue: Label,
}) {
  Show(player: TopLook | undefined): void {
    const { root, spineShow, coreSpine, medal, roleName, rankValue } = this.ui;
    medal.active = player !== undefined;
    // Only an absent player gets the placeholder. An empty name stays empty.
    roleName.text = player?.name ?? textOf(FREE);
    rankValue.text = player?.value ?? '';
    onClick(root, () => player?.press?.());
    // A place without a `press` callback can't be tapped, even if it has a player.
    root.interactable = player?.press !== undefined;
    if (player) spineShow.ShowRole(player.skinId, player.weaponSkin);
    else spineShow.Clear();
    // A core skin of 0 counts as none, just like an absent one.
    if (player?.coreSkin) coreSpine.ShowCore(player.coreSkin);
    else coreSpine.Clear();
  }
}
