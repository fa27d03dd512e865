import { GangPosition } from '../../core/enums/social.ts';
import { textOf } from '../../ui/toolbox/texts.ts';
import { GangManager } from './gang-manager.ts';

/** Text ids, by `GangPosition` - 1. */
const POSITION_NAMES = [1000910, 1001998, 1001999, 1002000, 1002001, 1002002];
/** The lowest `GangPosition` for each action, by its number - 1. */
const ABILITIES = [6, 2, 3, 3, 2, 2, 2, 2, 1, 1, 1, 2];

const methods = {
  /** The number of members in each position between the leader's and that of ordinary members. */
  checkPositionNum(this: GangManager): Record<number, number> {
    const { fuHuiZhang, liShi, duCha, weiYuan, jingYing } = GangPosition;
    const counts = [fuHuiZhang, liShi, duCha, weiYuan, jingYing].map((at) => [at, this.countAt(at)]);
    return Object.fromEntries(counts);
  },

  getGangPosName(position: GangPosition): string {
    return textOf(POSITION_NAMES[position - 1] ?? 1002003); // 成员
  },

  /** Whether the player's position allows an action, from 1 to 12. */
  checkOwnAbility(this: GangManager, action: number): boolean {
    const lowest = ABILITIES[action - 1] ?? 0;
    return this.myGuildPos > 0 && this.myGuildPos <= lowest;
  },
};

Object.assign(GangManager.prototype, methods);

type Methods = typeof methods;

declare module './gang-manager.ts' {
  interface GangManager extends Methods {}
}
