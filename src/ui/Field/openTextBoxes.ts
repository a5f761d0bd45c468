import { useEffect } from 'react';

let count = 0;

/** Whether an open page, also one below the front, has a box into which the member may have typed. */
export const hasOpenTextBox = () => count > 0;

export function useAsOpenTextBox() {
  useEffect(() => {
    count++;
    return () => {
      count--;
    };
  }, []);
}
