/** The question composer's `pid`: the first circle has labels of its own. */
export const labelGroupOf = (circleId: string) => (circleId === '1' ? 5 : 4);
