import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';
import { makeStayCheck } from '../../ground/stay-check.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { LvFuncShowConfig } from '../../tables/stages.ts';
import { showGain } from '../../toolbox/gains.ts';

/** Seconds after a new level within which the reply opens the fight that has given it. */
const REPLY_FOLLOWS = 0.1;

/** The functions that a level unlocks, as a line of text. */
export function unlockedAt(level: number): string {
  const ids = LvFuncShowConfig.Get(level - 1)?.HomeFunctionID ?? [];
  return ids.length ? `新开放：${ids.map((id) => word(`function_name_${id}`)).join('、')}` : '';
}

/** Announces the player's new level, unless the result of a fight has shown it before. */
export function announceLevel(): void {
  const tell = () => {
    const { Player } = APP.DATA;
    if (!Player.hasUnseenLevel) return;
    Player.SeeLevel();
    toast([`升到${Player.level}级！`, unlockedAt(Player.level)].filter(Boolean).join('\n'), 2);
  };
  const isStaying = makeStayCheck();
  TimeUtil.setTimeout(REPLY_FOLLOWS, () => void (isStaying() && showGain(tell)));
}
