/**
 * Moves a run of tests into the time zone in which it is noon now. Check-ins, daily tests and "today" end at
 * midnight, and would otherwise end in the middle of a test. These zones have no summer time either.
 */
export default function moveToMidday() {
  // The names count westwards: "Etc/GMT+5" is five hours behind UTC.
  const hoursBehind = new Date().getUTCHours() - 12;
  process.env.TZ = `Etc/GMT${hoursBehind < 0 ? '' : '+'}${hoursBehind}`;
}
