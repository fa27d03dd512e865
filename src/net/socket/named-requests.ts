/** A reply of the earlier design: its fields by name, `ret` 1 for success. */
interface NamedReply {
  ret?: number;
  // biome-ignore lint/suspicious/noExplicitAny: no table tells the fields of these messages
  [field: string]: any;
}

export type NamedCallback = (reply: NamedReply) => void;

/** No server knows the earlier design's messages ("abysm.C2S_AbysmGetData"). */
export function refuseNamed(name: string, onFail?: NamedCallback | null): void {
  console.log('nobody answers', name);
  onFail?.({ ret: 0 });
}
