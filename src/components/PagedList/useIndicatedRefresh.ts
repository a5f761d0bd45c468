import { useState } from 'react';

interface Refreshable {
  refreshLoading: boolean;
  getData: (kind: 'refresh') => void;
}

/** A refresh that the member asked for: `isIndicated` holds until it has ended, and never for another refresh. */
export function useIndicatedRefresh({ refreshLoading, getData }: Refreshable) {
  const [isIndicated, setIndicated] = useState(false);
  if (isIndicated && !refreshLoading) setIndicated(false);

  function refresh() {
    getData('refresh');
    setIndicated(true);
  }
  return { isIndicated, refresh };
}
