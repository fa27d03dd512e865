/** Rich text "owned/needed". The owned amount is coloured by whether it is enough. */
export function GetRequireItemEnoughString(
  have: number,
  need: number,
  needFirst = false,
  baseColor = '#c5c2d3',
  lackColor = '#da4e38',
  enoughColor = '#78BB76',
): string {
  const owned = `<color=${have >= need ? enoughColor : lackColor}>${have}</color>`;
  return needFirst
    ? `<color=${baseColor}>${need}/</color>${owned}`
    : `${owned}<color=${baseColor}>/${need}</color>`;
}
