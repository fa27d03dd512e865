export class Shops {
  Init(): void {}
  Clear(): void {}
}
