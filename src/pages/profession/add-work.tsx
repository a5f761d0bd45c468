/*
 * Opens the shared history form for a work entry under the profession held in the store, and
 * clears that part of the store on closing, so nothing is carried into the next entry.
 */
import { useClose } from '@/platform/navigation';
import { store, useAppSelector } from '@/store';
import { professionActions } from '@/store/profession';

import { WORK } from './history/entryType';
import { ExperiencePage } from './history/ExperiencePage';

export default function AddWorkPage() {
  const profession = useAppSelector((state) => state.profession.profession);
  useClose(() => store.dispatch(professionActions.clear()));
  return <ExperiencePage type={WORK} profession={profession} />;
}
