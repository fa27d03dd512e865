export class RechargeShop {
  GetAllRecharge(): number {
    return 0;
  }
  Clear(): void {}
}
