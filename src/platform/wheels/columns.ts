/** The texts that one wheel offers, given what stands in the wheels to its left. */
export type Column = (chosenToTheLeft: readonly string[]) => readonly string[];

export interface SettledColumn {
  options: readonly string[];
  /** 0 in a column without options. */
  row: number;
}

/**
 * Every wheel's options and chosen row. Where a wheel has become too short for the wanted row, as the days
 * do when the month turns to February, it stands on its last.
 */
export function settle(columns: readonly Column[], wantedRows: readonly number[]): SettledColumn[] {
  const settled: SettledColumn[] = [];
  for (const [place, column] of columns.entries()) {
    const options = column(chosenTexts(settled));
    settled.push({ options, row: nearestRow(wantedRows[place] ?? 0, options.length) });
  }
  return settled;
}

/** The empty text for a column without options. */
export const chosenTexts = (settled: readonly SettledColumn[]) =>
  settled.map(({ options, row }) => options[row] ?? '');

export const nearestRow = (position: number, count: number) =>
  Math.max(0, Math.min(count - 1, Math.round(position)));
