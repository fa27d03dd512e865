/** A member's rank, the highest first. The last one is everybody's. */
export enum GangPosition {
  huiZhang = 1,
  fuHuiZhang = 2,
  liShi = 3,
  duCha = 4,
  weiYuan = 5,
  jingYing = 6,
  chengYuan = 7,
}
