import { fields } from '@/base/fields';
import { Api } from '@/services/api';
import { type LoadOptions, useLoaded } from '@/utils/loading/useLoaded';

/** The personal mark of a well-known member: its seal is gold. */
export const STAR_MARK = 2;

const readShow = (data: unknown) => fields(data).count('show');

/** A member's two certification marks, as the `level` of one seal; 0 for none. An empty `userId` is the signed-in member. */
export function useMarks(userId: string, options?: LoadOptions) {
  const enterprise = useLoaded(() => Api.enterpriseAuthStatus({ userId }), readShow, options);
  const personal = useLoaded(() => Api.internetStarAuthStatus({ userId }), readShow, options);
  return {
    level: Math.max(personal.value ?? 0, enterprise.value === 1 ? 1 : 0),
    reload: () => Promise.all([enterprise.reload(), personal.reload()]),
  };
}
