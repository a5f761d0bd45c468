import { useState } from 'react';

import { OptionLevel } from '@/components/OptionSearch/OptionLevel';
import type { ProfessionOption } from '@/models/ProfessionOption';
import { back, replace, useQuery } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';

const DEPARTMENTS = '1';

/** One level of the departments or job titles. The next level replaces it, so that back always leads to the form. */
export default function PracticeOptionPage() {
  const type = useQuery<'/pages/recruit/select-item'>().type || DEPARTMENTS;
  const [options] = useState(() => store.getState().profession.recruitItems);

  function choose(option: ProfessionOption) {
    if (option.sons.length > 0) {
      store.dispatch(professionActions.setRecruitItems(option.sons));
      replace('/pages/recruit/select-item', { type });
      return;
    }
    const { setRecruitCircle, setRecruitJob } = professionActions;
    store.dispatch(type === DEPARTMENTS ? setRecruitCircle(option) : setRecruitJob(option));
    back();
  }

  return <OptionLevel options={options} onChoose={choose} />;
}
