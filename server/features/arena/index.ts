// Others' defence teams are fought for their places.
import './fight.ts';
import './record.ts';
import './requests.ts';
