function rank(part = '') {
  const number = Number(part);
  return Number.isNaN(number) ? part.charCodeAt(0) : number;
}

/** -1 when the dotted version `a` is older than `b`, 1 when it is newer. "1.0" equals "1.0.0". */
export function versionStringCompare(a = '', b = ''): -1 | 0 | 1 {
  const left = a.split('.');
  const right = b.split('.');
  for (let at = 0; at < Math.max(left.length, right.length); at++) {
    const difference = rank(left[at]) - rank(right[at]);
    if (difference !== 0) return difference < 0 ? -1 : 1;
  }
  return 0;
}
