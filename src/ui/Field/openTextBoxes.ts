import { useEffect } from 'react';

let count = 0;

function open() {
  count++;
  return () => {
    count--;
  };
}

export const useAsOpenTextBox = () => useEffect(open, []);

/** Whether an open page, also one below the front, has a box into which the member may have typed. */
export const hasOpenTextBox = () => count > 0;
