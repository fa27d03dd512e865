import { askLoginServer, type LoginReply, LoginRet } from './login-server.ts';

/** Timeout in milliseconds, longer than for other requests. */
const PATIENCE = 10_000;

/** Asks the login server to charge an order. Null means that it is unknown whether the money was taken. */
export async function settlePayment(orderId: string | number, appId = ''): Promise<LoginReply | null> {
  const values = { orderId, ...(appId && { appId }), payWay: 1 };
  const settle = () => askLoginServer('payOrder', values, PATIENCE).catch(() => null);
  // A lost reply is requested once more, as the player would otherwise pay twice.
  const reply = (await settle()) ?? (await settle());
  return reply?.ret === LoginRet.PAID_BEFORE ? { ...reply, ret: LoginRet.SUCCESS } : reply;
}
