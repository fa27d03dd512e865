import type { ArenaTeamInfo } from '../data/index.ts';
import {
  APP,
  at,
  copies,
  FigurePlace,
  GetItemIcon$,
  ImageChange,
  Label,
  madeOf,
  onClick,
  Sprite,
  textOf,
} from '../ui/index.ts';

const UNRANKED = 10825;
/** The first places show a medal instead of a number. */
const MEDALS = 3;

/** Parts that show the idle reward per hour. */
export const incomeParts = copies({ icon: Sprite, num: Label });

export function showIncome(awards: ReturnType<typeof incomeParts.make>, place: number): void {
  awards.show(APP.DATA.Arena.GetRankAward(place), ({ icon, num }, [, itemId, amount]) => {
    GetItemIcon$(itemId, null, icon);
    num.text = `${amount}/h`;
  });
}

type Holder = Pick<ArenaTeamInfo, 'rankId' | 'name' | 'power' | 'skinId' | 'weaponSkin'>;

/** A player's figure, name, power and place in the arena, with the idle reward of that place. */
export class ArenaPlace extends madeOf({
  spine: FigurePlace,
  rank: Label,
  rankImg: ImageChange,
  playerName: Label,
  power: at('cap/text', Label),
  awards: incomeParts,
}) {
  Show({ rankId, name, power, skinId, weaponSkin }: Holder, onTap?: () => void): void {
    const { spine, rank, rankImg, playerName, awards } = this.ui;
    const hasMedal = rankId > 0 && rankId <= MEDALS;
    rankImg.node.active = hasMedal;
    if (hasMedal) rankImg.ShowImage(rankId - 1);
    rank.text = hasMedal ? '' : String(rankId || textOf(UNRANKED));
    playerName.text = name;
    this.ui.power.text = String(power);
    spine.ShowRole(skinId, weaponSkin);
    showIncome(awards, rankId);
    if (onTap) onClick(spine.node, onTap);
  }
}
