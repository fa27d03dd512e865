import {
  Animation,
  AnimationTools,
  at,
  audioManager,
  type Color,
  GetMonsterSpineAdditional,
  GetMonstersInLevel,
  hop,
  madeOf,
  Node,
  ResTablesConfig,
  type RowOf,
  resourceManager,
  Skeleton,
  Sprite,
  WHITE,
} from '../ui/index.ts';

export type Chapter = RowOf<'battleInfoTable'>;

export const CHAPTER_PICTURES = 'Textures/Chapter/BattleSceneMini/';
/** Tint of the monsters in a locked chapter. */
const SHADOW: Color = 0x2a1d4d;
/** Seconds of the unlocking animation until the lock falls off. */
const LOCK_OPENS = 2;

/** A chapter's monsters, the strongest first. */
export function monstersOf(stageId: number): number[] {
  const kinds = ResTablesConfig.Ins.getTableByName('animalTable');
  const rank = (id: number) => kinds[id]?.animalType ?? 0;
  return [...GetMonstersInLevel(stageId)].sort((a, b) => rank(b) - rank(a));
}

/** A chapter's picture with some of its monsters. */
export class ChapterPicture extends madeOf({
  motion: at('', Animation),
  content: Sprite,
  actPreContent: Sprite,
  lock: Node,
  dweller: [Node],
  burst: Node,
  confetti: at('content/burst/gain', Skeleton),
}) {
  private shown: Chapter | null = null;
  private tint = WHITE;

  show(chapter: Chapter, isLocked: boolean): void {
    const { content, lock } = this.ui;
    content.isGrey = isLocked;
    lock.active = isLocked;
    lock.opacity = 255;
    lock.angle = lock.y = 0;
    if (chapter.icon !== this.shown?.icon) this.loadPicture(content, chapter);
    if (chapter.id !== this.shown?.id) this.showMonsters(chapter);
    this.shown = chapter;
    this.tint = isLocked ? SHADOW : WHITE;
    for (const place of this.ui.dweller) this.applyTint(place);
  }

  /** Animates the unlocking of a chapter. `before` is the chapter that was won. */
  unlock(chapter: Chapter, before: Chapter | undefined, done: () => void): void {
    const { motion, actPreContent } = this.ui;
    this.show(chapter, true);
    actPreContent.node.active = false;
    if (before) this.loadPicture(actPreContent, before);
    motion.scheduleOnce(() => this.wake(), LOCK_OPENS);
    AnimationTools.playToEnd(motion, 'unlock', done);
  }

  /** The lock falls off: the chapter gets its colours, and its monsters jump out of the shadow. */
  private wake(): void {
    const { content, burst, confetti, dweller } = this.ui;
    content.isGrey = false;
    this.tint = WHITE;
    for (const place of dweller) this.applyTint(place);
    audioManager.playEffect('rewardOpen');
    burst.active = true;
    confetti.onComplete = () => {
      burst.active = false;
    };
    confetti.setAnimation(0, 'VFX_UI_Congratulation_Gain');
    dweller.forEach((place, i) => hop(place, { delay: 0.1 * i, height: 50 }));
  }

  private loadPicture(sprite: Sprite, { icon }: Chapter): void {
    sprite.picture = null;
    resourceManager.loadSprite$(CHAPTER_PICTURES + icon, sprite);
  }

  private showMonsters({ id }: Chapter): void {
    const monsters = monstersOf(id);
    this.ui.dweller.forEach((place, i) => {
      place.destroyAllChildren();
      if (monsters[i]) GetMonsterSpineAdditional(monsters[i], place, (figure) => this.applyTint(figure));
    });
  }

  private applyTint(node: Node): void {
    for (const skeleton of node.getComponentsInChildren(Skeleton)) skeleton.color = this.tint;
  }
}
