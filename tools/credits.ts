/** Files that every build contains, as the licences require it. */

/** Authors of pictures, sounds and word lists. */
export const CREDITS = 'CREDITS.md';
/** Licences of the libraries in the code, written by the bundler. */
export const LICENSES = { fileName: 'LICENSES.md' };
