export class Rank {
  Clear(): void {}
}
