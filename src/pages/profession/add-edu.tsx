/*
 * Opens the shared history form for an education entry, under a student profession made once for
 * all renders.
 */
import { ProfessionItem, STUDENT_PROFESSION_ID } from '@/models/ProfessionItem';

import { EDUCATION } from './history/entryType';
import { ExperiencePage } from './history/ExperiencePage';

const STUDENT = new ProfessionItem().with({ id: STUDENT_PROFESSION_ID });

export default function AddEducationPage() {
  return <ExperiencePage type={EDUCATION} profession={STUDENT} />;
}
