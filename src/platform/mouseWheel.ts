/** The props that let a view hear a mouse wheel. A phone has none. */
export const hearsWheel = (_scrollBy: (distance: number) => void): object => ({});
