/** Copies a text out of a web page, which can only copy what is selected. Says whether it worked. */
export function copyText(text: string): boolean {
  if (!globalThis.document) return false;
  const selection = document.getSelection();
  const before = selection?.rangeCount ? selection.getRangeAt(0) : null;
  const area = document.createElement('textarea');
  area.value = text;
  area.readOnly = true;
  // Below 12 points phones zoom in on it.
  Object.assign(area.style, { position: 'absolute', left: '-9999px', fontSize: '12pt' });
  document.body.append(area);
  area.select();
  try {
    return document.execCommand('copy');
  } catch {
    return false;
  } finally {
    area.remove();
    if (before) {
      selection!.removeAllRanges();
      selection!.addRange(before);
    }
  }
}
