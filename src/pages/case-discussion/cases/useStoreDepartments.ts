import type { Departments } from '@/components/DepartmentChooser';
import { usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';

/** Stores the case discussion's departments on the server, and then leaves. A refusal says nothing. */
export function useStoreDepartments(leave: () => void) {
  const page = usePage();
  return useSubmitOnce(async (chosen: Departments) => {
    const response = await Api.storeCircle({ list: chosen.map(({ id }) => id) });
    if (succeeded(response) && page.isOnTop()) leave();
  });
}
