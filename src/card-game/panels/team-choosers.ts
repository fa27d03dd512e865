/** Screens that choose a team for a fight. Going back from the fight skips them. */
const CHOOSERS = ['BIZNewCommonBattle', 'BIZAbysmTeam', 'BIZTeamRounds'];

export const isTeamChooser = (screen: string): boolean => CHOOSERS.includes(screen);
