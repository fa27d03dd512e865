// Orders for real money. A paid order is delivered at once and only once, also if the player has left the game. If the
// reply is lost, the client asks again (`src/net/login/settle-payment.ts`).

import { randomUUID } from 'node:crypto';
import type { RowOf } from '../../src/config/tables/index.ts';
import { countPayment } from '../features/payments.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { isRole } from './accounts.ts';
import type { Ask, Login } from './actions.ts';
import { areas } from './areas.ts';

/** Something for sale for real money: a row of the recharge table. */
export type Product = RowOf<'TableVipCZ'>;

interface Sale {
  /** Refuses what the player can't buy now. */
  check?(player: Player, product: Product): void;
  /** Gives the goods that were paid for. The player may be offline. */
  deliver(player: Player, product: Product): void;
}

const sales = new Map<number, Sale>();

/** Registers how products of one `czType` are sold: `sell(CARD, { deliver: (player, product) => … })`. */
export function sell(kind: number, sale: Sale): void {
  if (sales.has(kind)) throw new Error(`two features sell products of kind ${kind}`);
  sales.set(kind, sale);
}

const tasks = new Map<number, Sale>();

/** Registers other goods for sale at the products' prices. Orders name them by `task`. */
export function sellTask(task: number, sale: Sale): void {
  if (tasks.has(task)) throw new Error(`two features sell task ${task}`);
  tasks.set(task, sale);
}

interface Order {
  player: number;
  product: number;
  task?: number;
  isPaid: boolean;
}

const orders = part<Record<string, Order>, World>('orders', () => ({}));

function saleOf(id: number, task = 0): { product: Product; sale: Sale } {
  const product = tables.TableVipCZ[id] ?? refuse(Code.NOT_FOUND);
  const sale = task ? tasks.get(task) : sales.get(product.czType);
  if (!sale) console.log('login server: nothing sells product', id);
  return { product, sale: sale ?? refuse(Code.NOT_BUILT) };
}

/** The product, or a refusal if the player can't buy it now. */
function offer(player: Player, id: number, task = 0): Product {
  const { product, sale } = saleOf(id, task);
  sale.check?.(player, product);
  return product;
}

/** Stores an order, which the player is about to pay. */
export function newOrder({ world }: Login, ask: Ask): { orderId: string; info: number } {
  const area = areas.find(({ Id }) => Id === Number(ask('serverId')));
  const player = Number(ask('uId'));
  if (!area || !isRole(world, player, area.ServerId)) refuse(Code.NOT_FOUND);
  const task = Number(ask('task_id')) || 0;
  const product = offer(world.player(player), Number(ask('itemId')), task);
  const orderId = randomUUID();
  orders.of(world)[orderId] = { player, product: product.id, task, isPaid: false };
  return { orderId, info: product.czCost };
}

/** Marks an order as paid and delivers it, once. Checks the offer again, since another order may have used it up. */
export function payOrder({ world }: Login, ask: Ask): null {
  const order = Object.entries(orders.of(world)).find(([id]) => id === ask('orderId'))?.[1];
  if (!order) refuse(Code.NOT_FOUND);
  if (order.isPaid) refuse(Code.ORDER_REPEATED);
  const player = world.player(order.player);
  const product = offer(player, order.product, order.task);
  order.isPaid = true;
  if (order.task) tasks.get(order.task)!.deliver(player, product);
  else deliver(player, order.product);
  return null;
}

/** Delivers a paid product, and counts the payment. */
export function deliver(player: Player, id: number): void {
  const { product, sale } = saleOf(id);
  sale.deliver(player, product);
  countPayment(player, product);
}
