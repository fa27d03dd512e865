// Loads what completes the helpers and records while the card game is open, though no screen calls it.
import './data/events/lottery-machine-uncalled.ts';
import './data/events/mission-content-uncalled.ts';
import './data/events/operation-uncalled.ts';
import './data/events/seven-login-content-uncalled.ts';
import './draws/draw-card-uncalled.ts';
import './toolbox/helper-ui-uncalled.ts';
