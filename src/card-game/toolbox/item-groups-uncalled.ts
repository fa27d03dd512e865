import { GetAwardsByDropId } from './item-groups.ts';
import type { Goods } from './widgets/goods-cell.ts';

/** `GetAwardsByDropId` of several groups, in their order. */
export const GetAwardsByMutDropIds = (groupIds: readonly number[]): Goods[] =>
  groupIds.flatMap(GetAwardsByDropId);
