/** Where players' pasts are kept for one run of the tests: the server may have changed by the next one. */
export const PASTS = 'build/pasts';
