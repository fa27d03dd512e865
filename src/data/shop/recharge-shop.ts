/** The sum of all payments. The server doesn't send it, so it is always 0. */
export class RechargeShop {
  GetAllRecharge(): number {
    return 0;
  }
  Clear(): void {}
}
