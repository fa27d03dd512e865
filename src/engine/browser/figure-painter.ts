/*
 * Turns a skeleton's pose into one textured quad for each part of its figure. `paint` renews the
 * pictures and the pose buffer only when figure or skin has changed, looks for the textures at
 * each paint until all are there, then has the component write the pose and places the quads from
 * it. Pictures, quads and pose must keep the order of the figure's parts, because a part's index
 * links them.
 */
import type { Figure, Picture } from '../assets/asset.ts';
import { createPose, POSE_STRIDE, type Pose } from '../motion/pose.ts';
import type { Skeleton } from '../motion/skeleton.ts';
import { RADIANS } from '../node/transform.ts';
import { pages } from './pages.ts';
import { Painter } from './painter.ts';
import type { Quad } from './quad.ts';

/** Draws the parts of a figure, each centred on its position in the pose. */
export class FigurePainter extends Painter<Skeleton> {
  private figure: Figure | null = null;
  private skin = '';
  private pictures: Picture[] = [];
  private pose: Pose = new Float32Array();
  private isLoaded = false;

  override paint(): void {
    const { figure, skin } = this.component;
    if (!figure) {
      this.setCount(0);
      return;
    }
    if (figure !== this.figure || skin !== this.skin) this.setSkin(figure, skin);
    if (!this.isLoaded) this.loadRegions();
    this.component.writePose(this.pose);
    for (let i = 0; i < this.quads.length; i++) this.placeQuad(this.quads[i]!, i * POSE_STRIDE);
  }

  private setSkin(figure: Figure, skin: string): void {
    this.figure = figure;
    this.skin = skin;
    this.pictures = figure.parts.map((_, i) => this.component.pictureOf(i));
    this.keepPages(this.pictures);
    this.pose = createPose(figure);
    // The quads may still have the previous skin's textures, so the regions are looked up again
    // even if the figure is the same.
    this.isLoaded = false;
  }

  /** A figure is drawn only when all of its parts have loaded. */
  private loadRegions(): void {
    const regions = this.pictures.map((picture) => pages.regionOf(picture));
    // One missing region is enough to set the count to 0; the next paint tries again.
    this.isLoaded = !regions.includes(null);
    this.setCount(this.isLoaded ? regions.length : 0);
    this.quads.forEach((quad, i) => {
      const { width, height } = this.pictures[i]!;
      quad.setTexture(regions[i]!);
      quad.setBounds(-width / 2, -height / 2, width / 2, height / 2);
    });
  }

  /** `from` is the index of the part's first number in the pose: x, y, scaleX, scaleY, angle, alpha. */
  private placeQuad(quad: Quad, from: number): void {
    const { pose } = this;
    const scaleX = pose[from + 2]!;
    const scaleY = pose[from + 3]!;
    const turn = pose[from + 4]! * RADIANS;
    const cos = turn === 0 ? 1 : Math.cos(turn);
    const sin = turn === 0 ? 0 : Math.sin(turn);
    // The pose counts y upwards and the screen downwards, hence the negated sine and y. With a
    // quarter turn and scales of 1, the part's x axis becomes (0, -1), which points up on the
    // screen.
    quad.ownTransform.set(
      cos * scaleX,
      -sin * scaleX,
      sin * scaleY,
      cos * scaleY,
      pose[from]!,
      -pose[from + 1]!,
    );
    quad.overlay(this.component.color);
    quad.alpha = pose[from + 5]!;
  }
}
