// PixiJS usually generates code at run time to fill its buffers. Some platforms forbid that, such as mini-games; this
// import replaces it.
import 'pixi.js/unsafe-eval';
