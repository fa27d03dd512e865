/*
 * Tests the lifecycle with random changes to the tree, some made from inside the lifecycle methods
 * that earlier changes set off. A `Witness` tracks its own state and reports its calls to the
 * `Storm`, which collects those out of order as faults. Between changes, `check` compares the
 * components that run with those that should. All choices come from one generator state, so a seed
 * replays the same run.
 */
import { afterEach, expect, it } from 'vitest';
import { clock } from '../clock/clock.ts';
import { Component } from './component.ts';
import { Node } from './node.ts';
import { clearStage, stage } from './scene.ts';

/** Changes the tree at random from inside lifecycle methods. */
class Storm {
  readonly faults: string[] = [];
  private readonly nodes = [new Node('0')];
  private readonly witnesses: Witness[] = [];
  private depth = 0;

  constructor(private state: number) {
    stage.addChild(this.nodes[0]!);
  }

  /**
   * Returns 0 to limit - 1. The low bits of such a generator repeat after short periods, so 8 are
   * dropped: a state of 0 becomes 12345, 12345 >> 8 is 48, and a limit of 5 gives 3.
   */
  below(limit: number): number {
    this.state = (Math.imul(this.state, 1103515245) + 12345) & 0x7fffffff;
    return (this.state >> 8) % limit;
  }

  step(witness: Witness, isRight: boolean, step: string): void {
    if (!isRight) this.faults.push(`${step} of ${witness.node.name}`);
    // A change may set off steps that change the tree again; the depth limit stops this at four
    // nested changes.
    if (this.depth < 4 && this.below(12) === 0) this.change();
  }

  change(): void {
    this.depth++;
    const node = this.any();
    const component = node.components[0];
    const flip = (thing: { active?: boolean; enabled?: boolean }, key: 'active' | 'enabled') => {
      thing[key] = !thing[key];
    };
    const changes = [
      () => flip(node, 'active'),
      () => node.removeFromParent(),
      () => this.move(node, this.any()),
      () => this.below(3) || node.destroy(),
      () => this.add(new Node(`${this.nodes.length}`)),
      () => this.witness(node),
      () => component && flip(component, 'enabled'),
      () => component?.destroy(),
    ];
    changes[this.below(changes.length)]!();
    this.depth--;
  }

  /** Checks that exactly the enabled components on active nodes are running. */
  check(): void {
    for (const witness of this.witnesses) {
      const { node, enabled, isValid, isRunning } = witness;
      // A destroyed node is invalid at once, but its components may run until the end of the
      // frame, so it and its descendants are left out.
      const isLeaving = [node, ...outer(node)].some((each) => !each.isValid);
      const shouldRun = isValid && enabled && node.activeInHierarchy;
      if (!isLeaving && isRunning !== shouldRun) this.faults.push(`${node.name} runs: ${isRunning}`);
    }
  }

  private any(): Node {
    return this.nodes[this.below(this.nodes.length)]!;
  }

  private add(node: Node): void {
    this.nodes.push(node);
    // The node is already in the list, so `any` may pick the node itself; `move` then leaves it
    // without a parent.
    this.move(node, this.below(2) ? stage : this.any());
  }

  private move(node: Node, parent: Node): void {
    if (node !== parent && !outer(parent).includes(node)) parent.insertChild(node, this.below(5));
  }

  private witness(node: Node): void {
    const witness = new Witness();
    witness.storm = this;
    this.witnesses.push(witness);
    node.attach(witness);
    witness.begin();
  }
}

function outer({ parent }: Node): Node[] {
  return parent ? [parent, ...outer(parent)] : [];
}

class Witness extends Component {
  storm!: Storm;
  private life = 'new';

  private go(from: string, to: string, step: string): void {
    const isRight = from.split(' ').includes(this.life);
    // Set before `step`, which may change the tree and so call the next lifecycle method of this
    // same witness.
    this.life = to;
    this.storm.step(this, isRight, step);
  }

  override onLoad(): void {
    this.go('new', 'loaded', 'onLoad');
  }
  override onEnable(): void {
    this.go('loaded', 'awake', 'onEnable');
  }
  override update(): void {
    this.go('awake', 'awake', 'update');
  }
  override onDisable(): void {
    this.go('awake', 'loaded', 'onDisable');
  }
  override onDestroy(): void {
    this.go('loaded', 'gone', 'onDestroy');
  }
}

afterEach(clearStage);

it('keeps the order of lifecycle methods, whatever they do to the tree', () => {
  for (let seed = 1; seed <= 2000; seed++) {
    const storm = new Storm(seed * 7919);
    for (let i = 0; i < 60; i++) {
      storm.change();
      storm.check();
      if (storm.below(4) === 0) clock.step(0.02);
    }
    // Runs before the assertion, so that faults during the teardown count too.
    clearStage();
    expect([seed, storm.faults]).toEqual([seed, []]);
  }
});
