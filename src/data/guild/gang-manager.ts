export class GangManager {
  private static instance: GangManager | undefined;

  static getInstance(): GangManager {
    GangManager.instance ??= new GangManager();
    return GangManager.instance;
  }

  SetListener(): void {}
  clear(): void {}
}
