/** Folder with the pasts of test players. It is emptied before each run, because the server may have changed. */
export const PASTS = 'build/pasts';
