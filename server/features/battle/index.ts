// The stages of all modes, from the fight's start to its rewards.
import './challenges.ts';
import './finish.ts';
import './first-pass.ts';
import './idle.ts';
import './reports.ts';
import './results.ts';
import './start.ts';
