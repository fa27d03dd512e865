/** How high the numbers over each place are stacked, so that none hides another. */
export class HudWorkerQueue {
  private readonly heights = new Map<object, number>();

  /** Where the next one begins. */
  Record(place: object, height: number): number {
    const below = this.heights.get(place) ?? 0;
    this.heights.set(place, below + height);
    return below;
  }

  Cancel(place: object, height: number): void {
    const left = (this.heights.get(place) ?? 0) - height;
    if (left > 0) this.heights.set(place, left);
    else this.heights.delete(place);
  }
}
