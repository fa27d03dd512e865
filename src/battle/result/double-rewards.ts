import { C2S_StageDoubleReward, plain, type S2C_StageDoubleReward } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { request } from '../../net/request.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { afterAd, needsNoAd } from '../../ui/toolbox/advertisement.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { battleInfo } from '../enemies/level.ts';
import type { AwardList } from './award-list.ts';

const PARTS = { doubleRewards: Node, getDouble: Button, ad: Node, rewardTimes: Label, confirm: Node };

/**
 * The button that doubles the rewards of a main stage for an advertisement, `Parameter.RewardDoublingsPerDay` times a
 * day. The count starts again at midnight.
 */
export class DoubleRewards {
  /** The animation of the doubling is playing. */
  isPlaying = false;
  private isClaimed = false;
  private readonly ui: Bound<typeof PARTS>;
  /** x of the confirm button beside this one. */
  private readonly besideX: number;

  constructor(
    view: Node,
    private readonly awards: AwardList,
  ) {
    this.ui = bindParts(view, PARTS);
    this.ui.doubleRewards.active = false;
    this.besideX = this.ui.confirm.x;
  }

  /** Shows the button if rewards can be doubled. `isWithGoods`: only if there are any. */
  offer(isWithGoods = false): void {
    const { Stage } = APP.DATA;
    const isMain = battleInfo().functionId === BattleType.Main;
    if (!isMain || !Stage?.IsCanGetDoubleRewards() || (isWithGoods && this.awards.length === 0)) {
      this.ui.confirm.x = 0;
      return;
    }
    this.ui.confirm.x = this.besideX;
    this.ui.doubleRewards.active = true;
    this.ui.ad.active = !needsNoAd();
    this.ui.rewardTimes.text = Stage.GetDoubleRewardsTipString();
    onClick(this.ui.getDouble, () => this.ask());
  }

  private ask(): void {
    afterAd(() => this.claim());
  }

  private claim(): void {
    if (this.isClaimed) return;
    this.isClaimed = true;
    const { doubleRewards, confirm } = this.ui;
    doubleRewards.destroy();
    confirm.x = 0;
    const onAlreadyDone = () => {
      if (confirm.isValid) this.play();
    };
    const record = () => APP.DATA.Stage?.Stage.get(BattleType.Main);
    const before = record();
    const onReply = ({ awards = [] }: S2C_StageDoubleReward) => {
      // After midnight or a lost link, the server has already sent the new count.
      if (record() === before) APP.DATA.Stage?.SetGetDoubleRewards();
      if (confirm.isValid) this.play();
      // The player has closed the panel before the reply.
      else showAwards(plain(awards));
    };
    request(C2S_StageDoubleReward, { tp: 1 }, onReply, { onAlreadyDone });
  }

  private play(): void {
    this.isPlaying = true;
    TimeUtil.setTimeout(this.awards.double(), () => {
      this.isPlaying = false;
    });
  }
}
