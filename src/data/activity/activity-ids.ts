/** Groups of activities: each has one icon on the home screen, and one screen. */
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
  /** Has a button of its own in place of an icon. */
  Act_LimitAct = 12,
}

/** Activities that screens know by their ids. */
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
