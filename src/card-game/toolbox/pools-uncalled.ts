import { Node } from '../../engine/node/node.ts';
import { APP } from '../ground/app.ts';
import { registerService } from '../ground/records.ts';
import { GetCharacterQSpine } from './figures.ts';
import { GetEffect } from './figures-uncalled.ts';

/** Unused nodes by what they show, ready to be reused. */
class Idle<Key> {
  private readonly dict = new Map<Key, Node[]>();
  /** Parent of the unused nodes. It isn't on the stage. */
  private root: Node | null = null;

  constructor(
    private readonly name: string,
    private readonly make: (key: Key, parent: Node) => Node,
  ) {}

  /**
   * The node that has been unused longest, in the state its last user left it in, or a new one. The caller sets its
   * parent.
   */
  take(key: Key): Node {
    this.root ??= new Node(this.name);
    const node = this.dict.get(key)?.shift() ?? this.make(key, this.root);
    node.active = true;
    return node;
  }

  giveBack(key: Key, node: Node): void {
    this.root ??= new Node(this.name);
    node.active = false;
    this.root.addChild(node);
    const waiting = this.dict.get(key);
    if (waiting) waiting.push(node);
    else this.dict.set(key, [node]);
  }

  clear(): void {
    this.dict.clear();
    this.root?.destroy();
    this.root = null;
  }
}

/** Figures by the number of the card or of the skin that it wears. */
class Pool_QSpine {
  private readonly idle = new Idle<number>('Pool_QSpine', GetCharacterQSpine);

  Get(cardId: number, isDressed = false): Node {
    return this.idle.take(keyOf(cardId, isDressed));
  }

  Recycle(cardId: number, node: Node, isDressed = false): void {
    this.idle.giveBack(keyOf(cardId, isDressed), node);
  }

  GetPet(petId: number): Node {
    return this.idle.take(petId);
  }

  Clear(): void {
    this.idle.clear();
  }

  Destory(): void {
    this.Clear();
  }
}

const keyOf = (cardId: number, isDressed: boolean) =>
  isDressed ? APP.DATA.CardSkins.GetCardSkin(cardId) : cardId;

/** Effects by name. */
class Pool_Eff {
  private readonly idle = new Idle<string>('Pool_Eff', GetEffect);

  Get(name: string): Node {
    return this.idle.take(name);
  }

  Recycle(name: string, node: Node): void {
    this.idle.giveBack(name, node);
  }

  Clear(): void {
    this.idle.clear();
  }

  Destory(): void {
    this.Clear();
  }
}

/** Reuses the nodes of figures and effects, for views that change them often. */
export class Pool2 {
  readonly pool_QSpine = new Pool_QSpine();
  readonly pool_Eff = new Pool_Eff();

  Clear(): void {
    this.pool_QSpine.Clear();
    this.pool_Eff.Clear();
  }

  /** Keeps the effects. */
  Destory(): void {
    this.pool_QSpine.Destory();
  }
}

registerService('Pool', Pool2);

/** The light behind or before a fighter who has the skill of a clone. */
export const GetCloneSkillEFFName = (_cloneId: number, isBehind: boolean): string =>
  isBehind ? 'charge' : 'awaken';
export const GetCloneSkillEFF = (cloneId: number, isBehind: boolean): Node =>
  APP.Pool!.pool_Eff.Get(GetCloneSkillEFFName(cloneId, isBehind));

declare module '../ground/app.ts' {
  interface CardServices {
    Pool?: Pool2;
  }
}
