/** Where the lines of a list lie, one after the other, each as long as it was measured or as is usual. */
export class ListLines {
  private lengths: number[] = [];
  /** Of each line, and where one more would begin. */
  private starts: number[] = [0];
  private spacing = 0;

  get count(): number {
    return this.starts.length - 1;
  }

  /** Of all lines together. */
  get length(): number {
    return this.count ? this.starts[this.count]! - this.spacing : 0;
  }

  arrange(count: number, usual: number, spacing: number): void {
    this.spacing = spacing;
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

  /** The first line that reaches beyond a place; `count` when none does. */
  after(place: number): number {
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
