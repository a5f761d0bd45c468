import { fields } from '@/base/fields';
import { User } from '@/models/User';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

/** The members who lead a station's check-in ranking; `undefined` until they have come. */
export const useTopThree = (topicType: string) =>
  useLoaded(
    () => Api.checkTop3List({ check_type: topicType }),
    (data) => fields(data).list('user_list', User.parseJson),
  ).value;
