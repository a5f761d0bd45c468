let underWay = 0;

/** Counts `exchange`, a request or a transfer of a file, for as long as it is under way. */
export function whileServerAsked<T>(exchange: Promise<T>): Promise<T> {
  underWay++;
  return exchange.finally(() => underWay--);
}

export const isServerAsked = () => underWay > 0;
