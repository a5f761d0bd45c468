/**
 * For requests of which only the newest counts. Each takes a turn, and asks after its response whether it is
 * still the newest: `const isNewest = takeTurn()`. In a component: `const [takeTurn] = useState(createTurns)`.
 */
export function createTurns() {
  let newest = 0;
  return () => {
    const own = ++newest;
    return () => own === newest;
  };
}
