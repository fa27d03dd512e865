import { askLoginServer, type LoginReply, LoginRet } from './login-server.ts';

/** Milliseconds for each answer: a payment may take longer than other questions. */
const PATIENCE = 10_000;

/** Has the login server take the money for an order. Null: nobody knows whether it has. */
export async function settlePayment(orderId: string | number, appId = ''): Promise<LoginReply | null> {
  const values = { orderId, ...(appId && { appId }), payWay: 1 };
  const settle = () => askLoginServer('payOrder', values, PATIENCE).catch(() => null);
  // An answer that got lost would let the player pay again for what he has.
  const reply = (await settle()) ?? (await settle());
  return reply?.ret === LoginRet.PAID_BEFORE ? { ...reply, ret: LoginRet.SUCCESS } : reply;
}
