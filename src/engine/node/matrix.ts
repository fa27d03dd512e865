/** Maps a child's coordinates to its parent's: x' = a·x + c·y + x0, y' = b·x + d·y + y0, with y pointing up. */
export interface Matrix {
  a: number;
  b: number;
  c: number;
  d: number;
  x: number;
  y: number;
}

export interface Point {
  x: number;
  y: number;
}

export function multiply(m: Matrix, n: Matrix): Matrix {
  return {
    a: m.a * n.a + m.c * n.b,
    b: m.b * n.a + m.d * n.b,
    c: m.a * n.c + m.c * n.d,
    d: m.b * n.c + m.d * n.d,
    x: m.a * n.x + m.c * n.y + m.x,
    y: m.b * n.x + m.d * n.y + m.y,
  };
}

export function apply(m: Matrix, x: number, y: number): Point {
  return { x: m.a * x + m.c * y + m.x, y: m.b * x + m.d * y + m.y };
}

/** Maps a point from the outer to the inner coordinates; returns the origin if the inner ones are scaled to 0. */
export function applyInverse(m: Matrix, x: number, y: number): Point {
  const area = m.a * m.d - m.b * m.c;
  if (area === 0) return { x: 0, y: 0 };
  const dx = x - m.x;
  const dy = y - m.y;
  return { x: (m.d * dx - m.c * dy) / area, y: (m.a * dy - m.b * dx) / area };
}
