// How the player grows stronger between battles. What comes of it in them: battle/growth.ts.
import './arcane-skills.ts';
import './core-skills.ts';
import './equipment.ts';
import './gems.ts';
import './line-up.ts';
import './merging.ts';
import './partners.ts';
import './power.ts';
import './runes.ts';
import './skin-skills.ts';
import './skins.ts';
import './weapon.ts';
