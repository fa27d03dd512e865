/*
 * Turns a login message into Base64 text and back. `encodeLogin` goes from message to bytes to
 * text, and `decodeLogin` takes the same steps in reverse. Importing the module also makes both
 * objects global.
 */
import { decodeC2S_Login, encodeC2S_Login, type Plain, plain } from '../../codec/index.ts';
import { Base64 } from '../../core/text/base64.ts';

type LoginMessage = Parameters<typeof encodeC2S_Login>[0];

/** Converts between Base64 and texts in which each character is one byte. */
export const binaryStrToBase64 = (binary: string): string => Base64.btoa(binary);
export const base64ToBinaryStr = (text: string): string => Base64.atob(text);

export const encoder = {
  encodeLogin: (message: LoginMessage): string => encoder.encodeBase64(encodeC2S_Login(message)),
  encodeBase64: (bytes: Uint8Array): string => Base64.encode(bytes),
};

export class Decoder {
  decodeLogin(text: string): Plain<ReturnType<typeof decodeC2S_Login>> {
    // Each character stands for one byte, so its code is the byte's value.
    const bytes = Uint8Array.from(base64ToBinaryStr(text), (character) => character.charCodeAt(0));
    return plain(decodeC2S_Login(bytes));
  }
}

export const decoder = new Decoder();
Object.assign(globalThis, { encoder, decoder });
