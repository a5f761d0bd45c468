import type { Departments } from '@/components/DepartmentChooser';
import { useExitQuestion } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useSendForm } from '@/utils/forms/useSendForm';

const idsOf = (departments: Departments) => departments.map(({ id }) => id);

/** Stores these as the case discussion's departments on the server in place of those `saved`, and then leaves. */
export function useStoreDepartments(chosen: Departments, saved: Departments, leave: () => void) {
  const list = idsOf(chosen);
  const [save, isSaving, isSaved] = useSendForm({
    content: list,
    send: () => Api.storeCircle({ list }),
    leave: () => leave(),
  });

  const isChanged = [...list].sort().join() !== idsOf(saved).sort().join();
  useExitQuestion(isChanged && !isSaved, { ownWays: 'never' });
  return [save, isSaving] as const;
}
