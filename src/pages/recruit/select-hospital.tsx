/*
 * Searches hospitals by name and puts the chosen one into the store before going back, so that the
 * page returned to can read it there.
 */
import { OptionSearch } from '@/components/OptionSearch';
import { back } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';

export default function HospitalSearchPage() {
  return (
    <OptionSearch
      address="/api/1.0/hospitals/search"
      placeholder="请输入医院全称"
      onChoose={(hospital) => {
        store.dispatch(professionActions.setRecruitHospital(hospital));
        back();
      }}
    />
  );
}
