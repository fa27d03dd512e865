// Not called in this client
export const ConstantDataValue = {
  /** Under which the device keeps whether the player has agreed to the terms. */
  ToggleAgreeSaveKey: 'toggleAgree',
  /** What the channel is told of a role. */
  SDKReportEmum: { CreateRole: 1, LoginRole: 2, LevelUp: 3 },
} as const;
