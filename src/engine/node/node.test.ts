/*
 * Tests nodes on the real stage, with frames advanced by hand through `clock.step`. Witness
 * components write their lifecycle calls to one shared list, which `taken` empties, so an
 * expectation sees only what happened since the last call. The other tests cover timers, moves
 * within the tree, events and the change of scenes. All tests share the stage and the clock, so
 * the stage is cleared after each.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { clock } from '../clock/clock.ts';
import { Component } from './component.ts';
import { Node } from './node.ts';
import { clearStage, persist, runScene, stage } from './scene.ts';

const steps: string[] = [];

class Witness extends Component {
  note(step: string): void {
    steps.push(`${step} ${this.node.name}`);
  }
  override onLoad(): void {
    this.note('load');
  }
  override onEnable(): void {
    this.note('enable');
  }
  override start(): void {
    this.note('start');
  }
  override update(): void {
    this.note('update');
  }
  override onDisable(): void {
    this.note('disable');
  }
  override onDestroy(): void {
    this.note('destroy');
  }
}

/**
 * Builds the pair off the stage, so that nothing loads until a test adds `top` to it.
 */
function tree(): { top: Node; inner: Node } {
  const top = new Node('top');
  const inner = new Node('inner');
  top.addComponent(Witness);
  inner.addComponent(Witness);
  top.addChild(inner);
  return { top, inner };
}

function taken(): string[] {
  return steps.splice(0);
}

// Clearing the stage notes further disable and destroy steps, so the list is emptied after it.
afterEach(() => {
  clearStage();
  taken();
});

describe('the lifecycle of a component', () => {
  it('starts when the node is added to the stage, parents first, with start before the first update', () => {
    const { top } = tree();
    expect(taken()).toEqual([]);
    stage.addChild(top);
    expect(taken()).toEqual(['load top', 'enable top', 'load inner', 'enable inner']);
    clock.step(0.02);
    // The clock's update starts all waiting components before it updates the first one, so both
    // starts come before both updates.
    expect(taken()).toEqual(['start top', 'start inner', 'update top', 'update inner']);
  });

  it('pauses with its node, and loads only once', () => {
    const { top, inner } = tree();
    inner.active = false;
    stage.addChild(top);
    clock.step(0.02);
    expect(taken()).toEqual(['load top', 'enable top', 'start top', 'update top']);
    // Loads `inner` at once, since `top` is on the stage. The removal and return that follow
    // disable and enable both nodes, but a component that is loaded isn't loaded again.
    inner.active = true;
    top.removeFromParent();
    stage.addChild(top);
    expect(taken().filter((step) => step.startsWith('load'))).toEqual(['load inner']);
  });

  it('ends at the end of the frame in which its node is destroyed', () => {
    const { top, inner } = tree();
    stage.addChild(top);
    clock.step(0.02);
    taken();
    top.destroy();
    // `destroy` only marks the node and queues it; it keeps its parent until the queue is worked
    // off at the end of the frame.
    expect([top.isValid, top.parent]).toEqual([false, stage]);
    expect(taken()).toEqual([]);
    clock.step(0.02);
    // The last update still runs. Leaving the stage then disables the whole subtree before the
    // first `onDestroy` is called.
    expect(taken()).toEqual([
      'update top',
      'update inner',
      'disable top',
      'disable inner',
      'destroy top',
      'destroy inner',
    ]);
    expect([inner.isValid, stage.children.length]).toEqual([false, 0]);
  });

  it('ends once if its node is destroyed both by itself and with its parent', () => {
    const { top, inner } = tree();
    stage.addChild(top);
    top.destroy();
    // Both nodes are now queued. `top` ends `inner` along with itself, and when `inner` has its
    // own turn, its component is no longer valid and is skipped.
    inner.destroy();
    taken();
    clock.step(0.02);
    expect(taken().filter((step) => step.startsWith('destroy'))).toEqual(['destroy top', 'destroy inner']);
  });

  it('continues while its node moves to another parent on the stage', () => {
    const { top, inner } = tree();
    stage.addChild(top);
    taken();
    // The node is active before and after the move, so its running component is left alone. The
    // new parent below isn't on the stage, which disables it.
    inner.setParent(stage);
    expect(taken()).toEqual([]);
    inner.setParent(new Node());
    expect(taken()).toEqual(['disable inner']);
  });

  it('includes a component whose predecessor removes itself', () => {
    const node = new Node('node');
    node.addComponent(
      class extends Component {
        override onLoad(): void {
          this.destroy();
        }
        override update(): void {
          steps.push('update of one that is gone');
        }
      },
    );
    // `activate` is iterating the components when the first one goes. Removal replaces the array
    // instead of changing it, so the loop doesn't skip this one.
    node.addComponent(Witness);
    stage.addChild(node);
    clock.step(0.02);
    expect(taken()).toEqual(['load node', 'enable node', 'start node', 'update node']);
  });

  it('continues for other components if one throws', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const broken = new Node('broken');
    broken.addComponent(
      class extends Component {
        override update(): void {
          throw new Error('oops');
        }
      },
    );
    stage.addChild(broken);
    const { top } = tree();
    stage.addChild(top);
    clock.step(0.02);
    expect(taken()).toContain('update top');
    expect(error).toHaveBeenCalledOnce();
    broken.on('node-destroyed', () => {
      throw new Error('oops');
    });
    broken.destroy();
    top.destroy();
    clock.run(0.1);
    expect(taken()).toContain('destroy top');
    // One error from the first frame, one from the update in the frame in which `broken` leaves,
    // and one from its listener. `top` is queued behind it and must still be destroyed.
    expect(error).toHaveBeenCalledTimes(3);
    error.mockRestore();
  });
});

describe('timers', () => {
  it('fire in time, pause while their node is inactive and end with it', () => {
    const node = new Node();
    stage.addChild(node);
    const witness = node.addComponent(Witness);
    const calls: string[] = [];
    witness.schedule(() => calls.push('each'), 0.1);
    witness.scheduleOnce(() => calls.push('next frame'));
    expect(calls).toEqual([]);
    clock.step(0.05);
    expect(calls).toEqual(['next frame']);
    node.active = false;
    clock.step(0.5);
    node.active = true;
    clock.step(0.05);
    // Two active steps of 0.05 reach the interval of 0.1; the 0.5 that passed while the node was
    // inactive doesn't count.
    expect(calls).toEqual(['next frame', 'each']);
    node.destroy();
    clock.run(1);
    expect(calls).toHaveLength(2);
  });
});

describe('the tree', () => {
  it("keeps a node's place on the screen when it moves to another parent", () => {
    const from = new Node();
    from.setPosition(100, 50);
    from.angle = 90;
    from.setScale(2);
    const to = new Node();
    to.setPosition(-30, 7);
    to.setScale(-1, 1);
    const node = new Node();
    node.setParent(from);
    node.setPosition(10, 0);
    // The parent's scale turns 10 into 20 and its rotation points that upwards: (100, 50 + 20).
    expect(node.worldPosition.x).toBeCloseTo(100);
    expect(node.worldPosition.y).toBeCloseTo(70);
    // A point away from the anchor, here (92, 76) on the stage, also shows errors in rotation and
    // scale, which the position alone would hide.
    const before = node.toWorld(3, 4);
    node.setParent(to, true);
    const after = node.toWorld(3, 4);
    expect(after.x).toBeCloseTo(before.x);
    expect(after.y).toBeCloseTo(before.y);
  });

  it('keeps a node mirrored when it moves to another parent', () => {
    const parent = new Node();
    const node = new Node();
    node.setParent(parent);
    node.setScale(-2, 2);
    node.setParent(new Node(), true);
    // A scale of (2, -2) turned by 180 degrees would give the same matrix, so this checks which of
    // the two forms is chosen.
    expect([node.scaleX, node.scaleY, Math.abs(node.angle)]).toEqual([-2, 2, 0]);
  });

  it('inserts at any index, or at the end', () => {
    const parent = new Node();
    for (const [name, index] of [
      ['c', 9],
      ['a', 0],
      ['b', 1],
    ] as const) {
      parent.insertChild(new Node(name), index);
    }
    // The node is taken out before it is inserted again: "abc" becomes "bc", and an index beyond
    // the end gives "bca".
    parent.getChild('a')!.siblingIndex = 99;
    expect(parent.children.map((child) => child.name).join('')).toBe('bca');
  });
});

it("doesn't call listeners that were removed during an event", () => {
  const node = new Node();
  const heard: string[] = [];
  const second = () => heard.push('second');
  node.on('event', () => {
    heard.push('first');
    // The event is already under way here, so calling the listeners from a plain copy of the list
    // would still reach `second`.
    node.off('event', second);
  });
  node.on('event', second);
  node.emit('event');
  expect(heard).toEqual(['first']);
});

it('keeps persistent nodes when the scene changes', () => {
  const first = new Node('first');
  const kept = new Node('kept');
  runScene(first);
  first.addChild(kept);
  persist(kept);
  runScene(new Node('second'));
  // Lets the old scene end with its children; `kept` survives because `persist` has moved it out
  // of that scene.
  clock.step(0.02);
  expect([first.isValid, kept.isValid]).toEqual([false, true]);
  expect(stage.children.map((child) => child.name)).toEqual(['second', 'kept']);
});
