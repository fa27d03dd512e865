// Entry point of the phone app's build. The shell must be set up before the game is imported.
import './shell.ts';
import '../../main.ts';
