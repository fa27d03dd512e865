export class Friends {
  SetData(): void {}
  clear(): void {}
}
