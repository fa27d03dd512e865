/*
 * Builds a small battlefield in which tests can run real enemies without the rest of the game.
 * `openField` loads made-up resources and table rows, sets the shared `MyTS`, builds the screen's
 * nodes and returns a `Field` when the enemy manager has loaded. A test then adds enemies, runs
 * frames and reads events, texts or sent messages. It must call `close` at the end, because
 * listeners and mocks are global.
 */
import { vi } from 'vitest';
import type { RowOf } from '../../config/tables/index.ts';
import { loadRows } from '../../config/testing.ts';
import type { NodeData } from '../../engine/assets/node-data.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { resetEngine, until } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { type BattleEvents, EventString, GameEvent } from '../core/game-event.ts';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { PetAttriStru } from '../core/pet-attri-stru.ts';
import { beginBattle } from '../core/testing.ts';
import type { Animal } from './animal.ts';
import { AnimalManager } from './animal-manager.ts';

/** Attacks and deaths take 0.65 seconds, which are 24 battle frames. */
const figure = {
  width: 100,
  height: 100,
  parts: [],
  animations: Object.fromEntries(
    ['idle', 'walk', 'atk1', 'dead'].map((name) => [name, { length: 0.65, tracks: [] }]),
  ),
  points: {},
  skins: {},
};

/**
 * The prefab named by `prefabName` of the default kind; its skeleton uses the figure above.
 */
const view: NodeData = {
  name: 'sheep',
  components: [['Skeleton', { figure: { asset: 'resources:figure' } }]],
  children: [
    { name: 'box', y: 50, width: 60, height: 100 },
    { name: 'mark', y: 120 },
    { name: 'attackPosition', x: 10, y: 40 },
    { name: 'leftCounts', components: [['Label']] },
  ],
};

const EFFECTS = ['frost', 'vertigo', 'paralysis', 'combustiono', 'damageShield', 'iceShield', 'fireWheel'];

type Kind = Partial<RowOf<'animalTable'>>;
type Wave = Partial<RowOf<'battleAnimalTable'>>;

/** Walks down to the wall by one unit per frame, and attacks it every 50 frames. */
const plain: Kind = {
  id: 1,
  animalType: 1,
  animalName: 'sheep',
  blood: 100,
  damage: 10,
  energy: 12,
  speedY: 1000,
  attackFrame: 50,
  damageFrame: 20,
  prefabName: 'sheep',
};

/**
 * Frame 1,000,000 is far beyond what the tests run, so enemies come only from `add`.
 */
const LATE: Wave = { startFrame: 1e6, endFrame: 1e6 };

/** A field with the waves of a level, and the messages that are sent to the server. */
export class Field {
  readonly manager = new AnimalManager();
  /** Numbers and words that flew off enemies. */
  readonly flown: (string | number)[] = [];
  /**
   * Functions that each remove one listener of `collect`; `close` calls them.
   */
  private readonly listeners: (() => void)[] = [];

  constructor(
    readonly sent: ReturnType<typeof beginBattle>,
    readonly view: Node,
  ) {
    // Stands in for the flying numbers: it keeps the text and drops the position.
    const setAttri = (_x: number, _y: number, text: string | number) => this.flown.push(text);
    vi.spyOn(ObjectPond, 'getHitDamage').mockReturnValue({ setAttri } as never);
  }

  /** Runs battle frames for the enemies, as the game's loop does. */
  run(frames = 1): void {
    // The manager runs before `MyTS` in each frame, so enemies act before the shared battle state
    // moves on.
    for (let i = 0; i < frames; i++) {
      this.manager.run();
      MyTS.run();
    }
  }

  get animals(): Animal[] {
    return this.manager.animalHandleArr.flatMap(({ animalArr }) => animalArr);
  }

  /** Adds an enemy of this kind at once. */
  add(kind = 1): Animal {
    // Goes through the same event as spawns in the game. `kind` must be the `id` of a row given to
    // `openField`. All factors are 1, so the enemy has exactly the values of its row.
    const spawn = { id: kind, levAnimalId: 7, ups: EVEN, skillSelectTabel: null, posX: 0, posY: 0 };
    GameEvent.dispathEvent(EventString.TriggerAddAnimal, 1, spawn);
    // Relies on the new enemy being the last one in the manager's lists.
    return this.animals.at(-1)!;
  }

  /** Collects the arguments of all events with this name, from now on. */
  collect<N extends keyof BattleEvents>(name: N): BattleEvents[N][] {
    // The returned array keeps growing as events arrive, so a test can fetch it first and check it
    // later.
    const events: BattleEvents[N][] = [];
    const write = (...args: BattleEvents[N]) => events.push(args);
    // Kept in a constant, because removal needs the same function that was added.
    GameEvent.addEventListener(name, write);
    this.listeners.push(() => GameEvent.removeEventListener(name, write));
    return events;
  }

  close(): void {
    this.manager.classOver();
    for (const remove of this.listeners) remove();
    // Also ends spies that a test has set itself, such as one on `fightRandom`.
    vi.restoreAllMocks();
  }

  /**
   * Finds only labels that are direct children of the screen; for another name it throws.
   */
  text(label: string): string {
    return this.view.getChild(label)!.getComponent(Label)!.text;
  }

  sentMessages(name: string): Record<string, unknown>[] {
    return this.sent.filter((each) => each.name === name).map(({ body }) => body);
  }
}

export const EVEN = { bloodUp: 1, damageUp: 1, armorUp: 1, reduceDamageUp: 1, dodgeUp: 1 };

/**
 * Every field may be left out. Kinds are laid over the plain sheep, so `{ blood: 1000 }` changes
 * nothing but the blood. A second kind needs its own `id`, or it gets 1 as well.
 */
export interface Level {
  battleType?: number;
  kinds?: Kind[];
  waves?: Wave[];
  skills?: Partial<RowOf<'skillTable'>>[];
}

/** Opens a field of 720 by 1334. By default its only enemy appears very late. */
export async function openField({
  battleType = 1,
  kinds = [{}],
  waves = [{ ...LATE, animals: `${kinds[0]?.id ?? 1}:1` }],
  skills = [],
}: Level = {}): Promise<Field> {
  // The keys must match the names in the rows: `sheep` is the `prefabName`, and the picture
  // `field` is the level's `map`.
  resetEngine({
    resources: {
      sheep: ['prefab', view],
      figure: ['figure', figure],
      'Textures/Chapter/BattleScene/field': ['picture', 10, 10],
    },
  });
  // The rows are tied together by 1010, which is also set as `battleId` below. Waves are numbered
  // from 1 in the order given, unless a wave names its own number.
  await loadRows({
    battleInfoTable: [{ id: 1010, levId: 1, nextId: 0, map: 'field' }],
    animalTable: kinds.map((kind) => ({ ...plain, ...kind })),
    battleAnimalTable: waves.map((wave, i) => ({ id: 100 + i, battleId: 1010, wave: i + 1, ...wave })),
    skillTable: skills,
  });
  const sent = beginBattle(battleType);
  // A fixed seed makes random choices, such as the side to which an enemy first walks, the same in
  // each run.
  fightRandom.seed(1);
  const bounds = { rootWidth: 720, rootHeight: 1334, minPosY: -392, maxPosY: 488 };
  // A new `PetAttriStru` for each field, so bonuses set on it do not reach the next test.
  Object.assign(MyTS, { ...bounds, battleId: 1010, isPVP: false, roleAttriStru: new PetAttriStru() });
  const root = screen();
  stage.addChild(root);
  const field = new Field(sent, root);
  field.manager.init(root);
  // Enemies can be added only when the configuration has loaded, so callers must await
  // `openField`.
  await until(field.manager.loadConfig());
  return field;
}

/** The nodes of the battle's screen that enemies need. */
function screen(): Node {
  const root = new Node('uiBattle');
  // Returns the nodes in the order of their names, on which the destructuring below relies.
  const add = (parent: Node, names: string[]) => {
    return names.map((name) => {
      const node = new Node(name);
      parent.addChild(node);
      return node;
    });
  };
  const [back, effect, specialSkill] = add(root, ['sceneBack', 'effect', 'specialSkill', 'bossAttack']);
  back!.addComponent(Sprite);
  for (const label of add(root, ['lev', 'value2', 'battleFrame'])) label.addComponent(Label);
  add(effect!, EFFECTS);
  // `SpecialSkills` binds its templates by these two names.
  add(specialSkill!, ['seckill', 'transHold']);
  const [animalSceneGround, animalSceneFly, uperNode] = add(root, ['ground', 'fly', 'upper']);
  // Enemies and effects find their layers through `MyTS`, so these must be set before the manager
  // starts.
  Object.assign(MyTS, { animalSceneGround, animalSceneFly, uperNode });
  return root;
}
