/** Groups of activities. Each group has an icon on the home screen and a screen. */
export enum Act_BigType {
  Act_FuLiHuoDong = 1,
  Act_XianShiHuoDong = 2,
  Act_DayOrWeekHuodong = 3,
  Act_QiRiShengDian = 4,
  Act_ZuanPan = 5,
  Act_FanPai = 6,
  Act_XianShiTiaoZhan = 7,
  Act_QiRiDengLu = 8,
  Act_PerfectClear = 10,
  Act_FirstPay = 11,
  /** Has its own button on the home screen instead of an icon. */
  Act_LimitAct = 12,
}

/** Ids of activities that screens refer to. */
export enum Act_Id {
  Act_SeventDay = 100006,
  Act_DayGift = 20001,
  Act_WeekGift = 20002,
  Act_MeiRiChongZhi = 10002,
  Act_LeiJiChongZhi = 10003,
  Act_LevelFund = 10004,
  Act_WarPlan = 10005,
  Act_ZhanZhengShiZhe = 10006,
  Act_PerfectClear = 10010,
  Act_FanPai = 30001,
}
