/** The asset bundles. */
export const Bundle_Name = {
  /** The two scenes. */
  MAIN: 'main',
  SCRIPT: 'Script',
  COMMON: 'common',
  CONFIG: 'config',
  MUSIC: 'music',
  LOGIN: 'login',
  /** Screens. */
  UI: 'ui',
  /** Pictures and figures. */
  RESOURCES: 'resources',
} as const;
