interface Spot {
  from: number;
  height: number;
}

/** Stacks the floating labels of each fighter, so that they don't overlap. */
export class HudWorkerQueue {
  private readonly spots = new Map<object, Spot[]>();

  /** Reserves the lowest free spot with room for the height. */
  Record(place: object, height: number): Spot {
    const taken = this.spots.get(place) ?? [];
    let from = 0;
    for (const spot of taken) {
      if (spot.from - from >= height) break;
      from = spot.from + spot.height;
    }
    const spot = { from, height };
    this.spots.set(
      place,
      [...taken, spot].sort((a, b) => a.from - b.from),
    );
    return spot;
  }

  Cancel(place: object, spot: Spot): void {
    const left = (this.spots.get(place) ?? []).filter((each) => each !== spot);
    if (left.length) this.spots.set(place, left);
    else this.spots.delete(place);
  }
}
