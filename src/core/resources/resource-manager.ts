import type { Figure, Picture } from '../../engine/assets/asset.ts';
import { assets } from '../../engine/assets/assets.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { assetLoader, type ProgressObserver } from './asset-loader.ts';
import { Bundle_Name } from './bundle-name.ts';
import { ResAct } from './registries/res-act.ts';
import { ResArena } from './registries/res-arena.ts';
import { ResBases } from './registries/res-bases.ts';
import { ResCore } from './registries/res-core.ts';
import { ResGuild } from './registries/res-guild.ts';
import { ResPrefabBag } from './registries/res-prefab-bag.ts';
import { ResPrefabCommon } from './registries/res-prefab-common.ts';
import { ResPrefabGem } from './registries/res-prefab-gem.ts';
import { ResPrefabHome } from './registries/res-prefab-home.ts';
import { ResPrefabLogin } from './registries/res-prefab-login.ts';
import { ResPrefabOther } from './registries/res-prefab-other.ts';
import { ResPrefabShop } from './registries/res-prefab-shop.ts';
import { resourceLoader } from './resource-loader.ts';

/** Folders with pictures of goods, players and icons, which nearly every screen shows. */
const COMMON_PICTURES = [
  'Quality',
  'Textures/ItemIcon',
  'Textures/HeadIcon',
  'Textures/FrameIcon',
  'Textures/ActivityIcon',
];

/**
 * Figures of the first battle: character, partner, wall, the effect below the character, an enemy, and one for each
 * texture page of bullets.
 */
const FIRST_BATTLE = [
  'Role/9001_Mage',
  'Role/Weapon/4001_Mage',
  'Pet/2101_Robot',
  'Wall/1901_Fence',
  'Effect/rage',
  'Animal/2001_Zombie',
  'Bullet/roleBullet',
  'Bullet/track',
];

/**
 * Pictures and figures that the home screen shows to nearly every player, beside those of its view. The last
 * two enemies load the texture pages of all enemies.
 */
const HOME_PICTURES = [
  [
    'Textures/HeadIcon/905010',
    'Textures/FrameIcon/4800000',
    'Textures/ItemIcon/999997',
    'Textures/ItemIcon/999998',
    'Textures/ItemIcon/999999',
  ],
  ['Role/9001_Mage', 'Role/Weapon/4001_Mage', 'Pet/2101_Robot'],
  ['Animal/2001_Zombie', 'Animal/2002_Wolf'],
];

/** Path of the last picture requested for each sprite: an earlier one that loads later is ignored. */
const requestedPaths = new WeakMap<Sprite, string>();

type OnLoaded<T> = ((loaded: T) => void) | null;

/**
 * Owns the prefab registries, and creates nodes with pictures, prefabs and figures by path. Methods that end in "$"
 * return a promise, of null if loading fails. The others return a node at once, whose content appears later.
 */
export class ResourceManager {
  readonly resPrefabCommon = new ResPrefabCommon();
  readonly resPrefabLogin = new ResPrefabLogin();
  readonly resPrefabHome = new ResPrefabHome();
  readonly resBases = new ResBases();
  readonly resCore = new ResCore();
  readonly resPrefabBag = new ResPrefabBag();
  readonly resPregabGem = new ResPrefabGem();
  readonly resPrefabShop = new ResPrefabShop();
  readonly resGuild = new ResGuild();
  readonly resArena = new ResArena();
  readonly resAct = new ResAct();
  readonly resOther = new ResPrefabOther();

  /** Called at start-up: loads the views of the sign-in and of waiting. */
  async initPrefabs(progress?: ProgressObserver): Promise<void> {
    const { loadUISmallLoading, loadUILostLink } = this.resPrefabCommon;
    await Promise.all([loadUISmallLoading(), loadUILostLink(), this.resPrefabLogin.load(progress)]);
  }

  /** Called after the sign-in: loads the main screen's views. */
  async loadPrefabsInLogin(progress?: ProgressObserver): Promise<void> {
    await this.resPrefabHome.load(progress);
  }

  /** The same for new players, who start with a battle: the home screen loads when that has begun. */
  async loadMainBar(progress?: ProgressObserver): Promise<void> {
    await this.resPrefabHome.loadUIBottom(progress);
  }

  /**
   * Preloads the views of the main tabs, then pictures for other screens, while `isCalm`. One after the other, so that
   * screens opened meanwhile needn't wait.
   */
  async loadAhead(isCalm: () => boolean): Promise<void> {
    const views = [this.resPrefabBag, this.resCore, this.resPrefabShop, this.resBases];
    const steps = [
      ...views.map((registry) => () => registry.load()),
      ...COMMON_PICTURES.map((folder) => () => assetLoader.loadResDir(folder)),
    ];
    for (const step of steps) if (isCalm()) await step();
  }

  /** Called during the sign-in: preloads the home screen's pictures for returning players. */
  async preloadHomePictures(): Promise<void> {
    await assetLoader.loadResDir('Textures/ActivityIcon');
    for (const paths of HOME_PICTURES) await assetLoader.loadResArray(paths);
  }

  /** Called during the sign-in: preloads the first battle for new players. */
  async preloadBattle(): Promise<void> {
    await Promise.all([
      this.resPrefabHome.loadTDStart(),
      assetLoader.loadRes('battle/uiBattle', 'prefab', null, Bundle_Name.UI),
      assetLoader.loadResArray(FIRST_BATTLE, null, undefined, 'prefab'),
      assetLoader.loadRes('Textures/Chapter/BattleScene/meadow'),
    ]);
  }

  // --- Pictures

  loadSprite(path: string, bundle?: string): Node {
    const node = new Node();
    const sprite = node.addComponent(Sprite);
    sprite.takesPictureSize = true;
    this.loadSprite$(path, sprite, bundle);
    return node;
  }

  /** Sets a sprite's picture and activates its node. */
  async loadSprite$(path: string, sprite?: Sprite | null, bundle?: string): Promise<Picture | null> {
    const picture = await this.putSprite$(path, sprite, bundle);
    if (picture && sprite?.picture === picture && requestedPaths.get(sprite) === path)
      sprite.node.active = true;
    return picture;
  }

  /** Hides a sprite and ignores a picture that is still loading for it. */
  hideSprite(sprite: Sprite): void {
    requestedPaths.delete(sprite);
    sprite.node.active = false;
  }

  /**
   * Sets a sprite's picture without activating its node. Until the picture's page has loaded, the sprite is empty
   * rather than showing its previous picture. If the bundle isn't open yet, the picture is set later, unless another
   * was requested since.
   */
  async putSprite$(
    path: string,
    sprite?: Sprite | null,
    bundle: string = Bundle_Name.RESOURCES,
  ): Promise<Picture | null> {
    if (sprite) {
      requestedPaths.set(sprite, path);
      sprite.picture = assets.picture(`${bundle}:${path}`) ?? sprite.picture;
    }
    const picture =
      assets.get(`${bundle}:${path}`, 'picture') ??
      (await resourceLoader.loadRes(path, 'picture', null, bundle));
    if (picture && sprite?.node.isValid && requestedPaths.get(sprite) === path) sprite.picture = picture;
    return picture;
  }

  // --- Prefabs

  loadPrefab(path: string, parent?: Node | null, onLoaded?: OnLoaded<Node>, bundle?: string): Node {
    return holderFor(newPrefab(path, bundle), parent, onLoaded);
  }

  loadPrefab$(path: string, parent?: Node | null): Promise<Node | null> {
    return attachLoaded(newPrefab(path), parent);
  }

  // --- Figures

  loadSpineHumanPrefab(path: string, parent?: Node | null, onLoaded?: OnLoaded<Node>, bundle?: string): Node {
    return holderFor(newFigure(path, bundle), parent, onLoaded);
  }

  async loadSkeletonData$(
    path: string,
    onLoaded?: OnLoaded<Figure>,
    bundle?: string,
  ): Promise<Figure | null> {
    const figure = await resourceLoader.loadRes(path, 'figure', null, bundle);
    if (figure) onLoaded?.(figure);
    return figure;
  }

  // Not called in this client

  loadSpineHumanPrefab$(
    path: string,
    parent?: Node | null,
    onLoaded?: OnLoaded<Node>,
    bundle?: string,
  ): Promise<Node | null> {
    return attachLoaded(newFigure(path, bundle), parent, onLoaded);
  }

  loadSkeletonData(path: string, onLoaded?: OnLoaded<Figure>, bundle?: string): void {
    this.loadSkeletonData$(path, onLoaded, bundle);
  }
}

export const resourceManager = new ResourceManager();

async function newPrefab(path: string, bundle?: string): Promise<Node | null> {
  const prefab = await resourceLoader.loadRes(path, 'prefab', null, bundle);
  return prefab && instantiate(prefab);
}

async function newFigure(path: string, bundle?: string): Promise<Node | null> {
  const figure = await resourceLoader.loadRes(path, 'figure', null, bundle);
  if (!figure) return null;
  const node = new Node(figure.name);
  node.setSize(figure.width, figure.height);
  const skeleton = node.addComponent(Skeleton);
  skeleton.figure = figure;
  if (figure.animations.idle) skeleton.setAnimation(0, 'idle', true);
  return node;
}

/** Returns an empty node at once; the loaded node becomes its child. */
function holderFor(coming: Promise<Node | null>, parent?: Node | null, onLoaded?: OnLoaded<Node>): Node {
  const holder = new Node();
  parent?.addChild(holder);
  attachLoaded(coming, holder, onLoaded);
  return holder;
}

async function attachLoaded(
  coming: Promise<Node | null>,
  parent?: Node | null,
  onLoaded?: OnLoaded<Node>,
): Promise<Node | null> {
  const node = await coming;
  if (!node) return null;
  if (parent?.isValid) parent.addChild(node);
  onLoaded?.(node);
  return node;
}
