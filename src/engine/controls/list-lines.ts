/** Positions of a list's lines. A line has its measured length, or the template's until it is measured. */
export class ListLines {
  private lengths: number[] = [];
  /** Start of each line, and of one more after the last. */
  private starts: number[] = [0];
  private spacing = 0;

  get count(): number {
    return this.starts.length - 1;
  }

  /** Total length of all lines. */
  get length(): number {
    return this.count ? this.starts[this.count]! - this.spacing : this.starts[0]!;
  }

  /** `first` is the start of the first line. */
  arrange(count: number, usual: number, spacing: number, first = 0): void {
    this.spacing = spacing;
    this.starts[0] = first;
    this.starts.length = count + 1;
    for (let line = 0; line < count; line++) this.lengths[line] ??= usual;
    this.place(0);
  }

  start(line: number): number {
    return this.starts[line]!;
  }

  end(line: number): number {
    return this.starts[line]! + this.lengths[line]!;
  }

  /** The first line that ends after a position; `count` if there is none. */
  firstEndingAfter(place: number): number {
    let low = 0;
    let high = this.count;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.end(middle) > place) high = middle;
      else low = middle + 1;
    }
    return low;
  }

  measure(line: number, length: number): void {
    if (this.lengths[line] === length) return;
    this.lengths[line] = length;
    this.place(line);
  }

  private place(from: number): void {
    for (let line = from; line < this.count; line++) this.starts[line + 1] = this.end(line) + this.spacing;
  }
}
