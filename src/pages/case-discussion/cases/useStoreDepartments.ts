import type { Departments } from '@/components/DepartmentChooser';
import { Api } from '@/services/api';
import { useSendForm } from '@/utils/forms/useSendForm';

/** Stores these as the case discussion's departments on the server, and then leaves. */
export function useStoreDepartments(chosen: Departments, leave: () => void) {
  const list = chosen.map(({ id }) => id);
  return useSendForm({ content: list, send: () => Api.storeCircle({ list }), leave: () => leave() });
}
