/** Base64 with padding. Binary texts contain one character per byte. */
export const Base64 = {
  btoa(binary = ''): string {
    for (let i = 0; i < binary.length; i++) {
      if (binary.charCodeAt(i) > 255) {
        throw new Error(
          "'btoa' failed: The string to be encoded contains characters outside of the Latin1 range.",
        );
      }
    }
    // The bare name refers to the global function, not to this method, so nothing recurses.
    return btoa(binary);
  },

  /** Ignores characters that aren't Base64 digits. */
  atob(text = ''): string {
    const digits = text.replace(/=+$/, '');
    // One leftover digit holds only 6 bits, too few for a byte: "AQIDA" fails, while "AP8=" leaves
    // three digits and passes.
    if (digits.length % 4 === 1) {
      throw new Error("'atob' failed: The string to be decoded is not correctly encoded.");
    }
    return atob(digits.replace(/[^A-Za-z0-9+/]/g, ''));
  },

  encode(bytes: ArrayLike<number>): string {
    let binary = '';
    // Each element must be 0 to 255, since `btoa` throws on larger character codes.
    for (let i = 0; i < bytes.length; i++) binary += String.fromCharCode(bytes[i]!);
    return btoa(binary);
  },
};
