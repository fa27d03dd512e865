import type { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Widget } from '../../engine/layout/widget.ts';
import { Component } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { screen } from '../../engine/platform/screen.ts';

/**
 * How far the lower part may move down for each unit of additional height. Above 1, it also gives up free height that it
 * has on a short phone.
 */
const MAX_SHIFT = 1.3;
/** The scene's largest scale. A larger one would push people at its sides off the screen. */
const MAX_SCALE = 1.25;

/**
 * Fits a screen with a scene above a list to tall phones: where the rows don't need the additional height, the lower
 * part moves down, and the scene grows. Short phones show the view as it is drawn.
 */
export class GrowingScene extends Component {
  static override readonly saved = ['area', 'lists', 'lower', 'room', 'figures', 'floor'];

  /** The area without notches and round corners that contains the lists. */
  area: Node | null = null;
  /** The lists of the lower part. The longest one decides. */
  lists: ScrollView[] = [];
  /** Nodes that the scene pushes down when it grows. Each has a `Widget` with a distance from the upper edge. */
  lower: Node[] = [];
  /** The scene's picture, with its anchor at the upper edge and more of its wall above. */
  room: Node | null = null;
  figures: Node[] = [];
  /** Distance from the scene's upper edge to the figures' feet. */
  floor = 0;

  private added = 0;
  private roomTop = 0;

  override onEnable(): void {
    for (const { node, content } of this.lists) {
      node.on('size-changed', this.fit, this);
      content?.on('size-changed', this.fit, this);
    }
    this.fit();
  }

  override onDisable(): void {
    for (const { node, content } of this.lists) {
      node.off('size-changed', this.fit, this);
      content?.off('size-changed', this.fit, this);
    }
  }

  private fit(): void {
    const free = this.lists.map(({ node, content }) => node.height - (content?.height ?? 0));
    const most = ((this.area?.height ?? 0) - screen.designHeight) * MAX_SHIFT;
    const added = Math.max(0, Math.min(most, this.added + Math.min(...free)));
    if (added === this.added) return;
    const step = added - this.added;
    this.added = added;
    for (const node of this.lower) lowerBy(step, node);
    const { room, floor } = this;
    const scale = Math.min(1 + added / floor, MAX_SCALE);
    for (const node of [room, ...this.figures]) node?.setScale(scale);
    const roomTop = added - floor * (scale - 1);
    if (room) lowerBy(roomTop - this.roomTop, room);
    this.roomTop = roomTop;
  }
}

function lowerBy(distance: number, node: Node): void {
  const widget = node.getComponent(Widget);
  if (typeof widget?.top !== 'number') return;
  widget.top += distance;
  widget.updateAlignment();
}

registerComponent('GrowingScene', GrowingScene);
