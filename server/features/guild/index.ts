// Players who do things together.
import './boss.ts';
import './buying.ts';
import './donations.ts';
import './experience.ts';
import './joining.ts';
import './life.ts';
import './members.ts';
import './told.ts';
