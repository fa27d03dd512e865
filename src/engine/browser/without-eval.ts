// Some homes forbid code that is made while the game runs, which is how PixiJS fills its buffers faster.
import 'pixi.js/unsafe-eval';
