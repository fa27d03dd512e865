/** What was paid in all. The card game kept it: the server tells nothing of it any more. */
export class RechargeShop {
  GetAllRecharge(): number {
    return 0;
  }
  Clear(): void {}
}
