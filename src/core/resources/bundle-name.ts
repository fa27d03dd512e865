/** Names of the asset bundles. */
export const Bundle_Name = {
  /** The game's scene. */
  MAIN: 'main',
  SCRIPT: 'Script',
  COMMON: 'common',
  CONFIG: 'config',
  MUSIC: 'music',
  LOGIN: 'login',
  /** Views of screens. */
  UI: 'ui',
  /** Pictures and figures. */
  RESOURCES: 'resources',
  CARD_GAME: 'card-game',
} as const;
