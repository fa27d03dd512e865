// PixiJS usually generates code at run time to fill its buffers. Mini-games forbid that, and so do web servers with a
// Content-Security-Policy. This import replaces it.
import 'pixi.js/unsafe-eval';
