import type { Barrage } from '../../data/camp/camp-boss.ts';
import { cardView, cell, Label, registerController, tween, withView, word } from '../../toolbox/index.ts';
import type { BossHurt } from '../../wire/camp.ts';

/** Half the way of a line, from beyond one edge of the screen to beyond the other. */
const HALF_WAY = 640;
const SECONDS = 6;

/** Damage by other members: lines of text that fly across the boss screen and let taps through. */
class BIZBossBarrage
  extends withView({
    name: 'UIBossBarrage',
    load: cardView('camp/UIBossBarrage'),
    layer: 3,
    ui: { lane: [cell({ text: Label })] },
  })
  implements Barrage
{
  private isPlaying = false;
  private next = 0;

  override OnOpen(): void {
    this.ClearAll();
  }

  Play(): void {
    this.isPlaying = true;
  }

  Pause(): void {
    this.isPlaying = false;
    this.ClearAll();
  }

  AnalysData({ name, hurt }: BossHurt): void {
    if (!this.isPlaying || !this.ui?.isOpen) return;
    const { lane } = this.ui;
    const { node, text } = lane[this.next++ % lane.length]!;
    text.text = word('barrage_hurt', name, hurt);
    Object.assign(node, { active: true, x: HALF_WAY });
    tween(node)
      .to(SECONDS, { x: -HALF_WAY })
      .call(() => {
        node.active = false;
      })
      .start();
  }

  ClearAll(): void {
    for (const { node } of this.ui?.lane ?? []) node.active = false;
  }
}

registerController('BIZBossBarrage', BIZBossBarrage);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZBossBarrage: BIZBossBarrage;
  }
}
