// The game as the phone's app shows it: the shell comes first.
import './shell.ts';
import '../../main.ts';
