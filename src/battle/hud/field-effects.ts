import { Node } from '../../engine/node/node.ts';
import { bindParts } from '../../ui/view/parts.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { PlaySoundManager } from '../core/play-sound-manager.ts';
import { SpineMovie } from '../core/spine-movie.ts';
import { Animal } from '../enemies/animal.ts';

const PUFF = 'Effect/puff';
const BANG = 'Effect/bang';
const GLASS = 'Effect/glass';
const DUST = 'Effect/dust';

/** Half the height of an enemy at which the effects have scale 1. */
const NORMAL_HALF_HEIGHT = 45;

/** Least battle frames between two equal sounds: dozens of enemies may die in a second. */
const SOUND_GAP = 20;

/** Effects and sounds where enemies die and where they hit the wall. They don't influence the battle. */
export class FieldEffects {
  private readonly scene: Node;
  private readonly sounds = new PlaySoundManager();

  constructor(view: Node) {
    this.scene = bindParts(view, { bulletScene: Node }).bulletScene;
    for (const path of [PUFF, BANG, GLASS, DUST]) ObjectPond.readyLoad(path);
    GameEvent.addEventListener(EventString.AnimalDestroy, this.animalDestroy, this);
    GameEvent.addEventListener(EventString.AnimalAttackWall, this.animalAttackWall, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
  }

  private animalDestroy(animal: Animal): void {
    const { animalTabel: kind } = animal;
    const size = animal.getCollisionHarfHeight() / NORMAL_HALF_HEIGHT;
    const [x, y] = [animal.getCollisionPosX(), animal.getCollisionPosY()];
    if (kind.isBottle()) this.show(GLASS, 'breakGlass', x, y);
    else if (kind.isBoss()) this.show(BANG, 'bossDown', x, y, size / 2);
    else this.show(PUFF, 'enemyDown', x, y, size);
  }

  private animalAttackWall(unitId: number): void {
    const attacker = attackerOf(unitId);
    if (attacker) this.show(DUST, 'wallHit', attacker.x, MyTS.minPosY);
  }

  private show(path: string, sound: string, x: number, y: number, scale = 1): void {
    const effect = new SpineMovie(this.scene);
    effect.setPosition(x, y);
    effect.setScale(scale);
    effect.init(path, 'effect', 'idle');
    this.sounds.play(sound, { sound }, SOUND_GAP);
  }
}

/** Null if the enemy has left the field. */
function attackerOf(unitId: number): Animal | null {
  for (const layer of [MyTS.animalSceneGround, MyTS.animalSceneFly]) {
    for (const node of layer.children) {
      if (node instanceof Animal && node.serverId === unitId) return node;
    }
  }
  return null;
}
