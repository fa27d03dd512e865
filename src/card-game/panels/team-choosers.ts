/** Screens on which the player chooses who fights. The way back from a fight leads past them. */
const CHOOSERS = ['BIZNewCommonBattle', 'BIZAbysmTeam', 'BIZTeamRounds'];

export const isTeamChooser = (screen: string): boolean => CHOOSERS.includes(screen);
