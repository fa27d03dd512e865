// Loads what completes the helpers and records while the card game is open, though no screen calls it.
import './data/cards/recomputing-uncalled.ts';
import './data/events/lottery-machine-uncalled.ts';
import './data/events/mission-content-uncalled.ts';
import './data/events/operation-uncalled.ts';
import './data/events/seven-login-content-uncalled.ts';
import './data/ignored-uncalled.ts';
import './data/player/rank-uncalled.ts';
import './data/schedule/listed-activities-uncalled.ts';
import './data/shops/shops-uncalled.ts';
import './data/worn/gem-questions-uncalled.ts';
import './draws/draw-card-uncalled.ts';
import './toolbox/helper-ui-uncalled.ts';
