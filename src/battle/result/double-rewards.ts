import { C2S_StageDoubleReward } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { afterAd, needsNoAd } from '../../ui/toolbox/advertisement.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { request } from '../core/request.ts';
import { battleInfo } from '../enemies/level.ts';
import type { AwardList } from './award-list.ts';

const PARTS = { doubleRewards: Node, getDouble: Button, ad: Node, rewardTimes: Label, confirm: Node };

/** A few times a day, what a battle of the main line has brought can be had twice. */
export class DoubleRewards {
  /** The goods are being doubled before the player's eyes. */
  isPlaying = false;
  private isClaimed = false;
  private readonly ui: Bound<typeof PARTS>;
  /** Where the confirm button leaves room for this. */
  private readonly besideX: number;

  constructor(
    view: Node,
    private readonly awards: AwardList,
  ) {
    this.ui = bindParts(view, PARTS);
    this.ui.doubleRewards.active = false;
    this.besideX = this.ui.confirm.x;
  }

  /** `isWithGoods`: only when there is something to double. */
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
    const onReply = () => {
      // After midnight or a lost link the server has sent the count before the reply.
      if (record() === before) APP.DATA.Stage?.SetGetDoubleRewards();
      onAlreadyDone();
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
