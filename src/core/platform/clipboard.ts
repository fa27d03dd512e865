/** Copies a text in a web page, by selecting it in a temporary text area. Returns whether it worked. */
export function copyText(text: string): boolean {
  if (!globalThis.document) return false;
  const selection = document.getSelection();
  const before = selection?.rangeCount ? selection.getRangeAt(0) : null;
  const area = document.createElement('textarea');
  area.value = text;
  area.readOnly = true;
  // Phones zoom in on inputs with a font below 12 points.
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
