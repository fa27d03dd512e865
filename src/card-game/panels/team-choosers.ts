/** Screens that choose a team for a fight. Going back from the fight skips them, and the interlude between its rounds. */
const CHOOSERS = ['BIZNewCommonBattle', 'BIZAbysmTeam', 'BIZTeamRounds', 'BIZTeamArenaBattleLoading'];

export const isTeamChooser = (screen: string): boolean => CHOOSERS.includes(screen);
