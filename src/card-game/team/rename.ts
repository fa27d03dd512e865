/*
 * Opens the common rename screen with the team's present name and a limit of five letters, and
 * passes the entered text to `Team.ChangeName`.
 */
import { APP, word } from '../toolbox/index.ts';

/** The longest name that fits on the ribbon. */
const MOST_LETTERS = 5;

export function renameTeam(type: number, teamId: number, name: string, done: () => void): void {
  APP.BIZ.Additive(
    'BIZCommonRename',
    word('rename_team_name_title'),
    word('rename_team_name_tips', MOST_LETTERS),
    name,
    MOST_LETTERS,
    (text: string) => APP.DATA.Team.ChangeName(text, type, teamId, done),
  );
}
