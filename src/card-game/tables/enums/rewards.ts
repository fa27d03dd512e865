/** Groups of rewards (`ItemGroupConfig`) that several modes give. */
export enum RewardGroup {
  Small = 540001,
  Good = 540002,
  Great = 540003,
}
