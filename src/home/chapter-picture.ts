import {
  Animation,
  AnimationTools,
  at,
  type Color,
  GetMonsterSpineAdditional,
  GetMonstersInLevel,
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
    AnimationTools.playToEnd(motion, 'unlock', done);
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
