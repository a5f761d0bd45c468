/** The list without `item` if it holds it, else with it at the end. */
export const toggled = <T>(list: readonly T[], item: T) =>
  list.includes(item) ? list.filter((other) => other !== item) : [...list, item];
