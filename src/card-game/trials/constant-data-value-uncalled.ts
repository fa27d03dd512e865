export const ConstantDataValue = {
  /** Storage key of whether the player has accepted the terms. */
  ToggleAgreeSaveKey: 'toggleAgree',
  /** Types of role reports to the channel SDK. */
  SDKReportEmum: { CreateRole: 1, LoginRole: 2, LevelUp: 3 },
} as const;
