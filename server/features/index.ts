// Each feature says how its requests are answered and what a sign-in tells of it. The order is that of the telling:
// the player comes first, because the client keeps its settings by the player's number.
import './user.ts';
import './bag.ts';
import './pets.ts';
import './skins.ts';
import './wall.ts';
import './core.ts';
import './energy.ts';
import './stages.ts';
import './recharge.ts';
import './month-cards.ts';
import './privileges.ts';
import './tasks.ts';
import './activities.ts';
import './lottery.ts';
import './wheel.ts';
import './draws.ts';
import './guild.ts';
import './arena.ts';
import './guide.ts';
import './debug.ts';
import './sign-in.ts';
