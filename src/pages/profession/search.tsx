/*
 * Shows a search over the address of the form item held in the store, and hands the option chosen
 * there to `returnWith`.
 */
import { OptionSearch } from '@/components/OptionSearch';
import { useAppSelector } from '@/store';

import { returnWith } from './pickers/useItemPicker';

export default function OptionSearchPage() {
  const item = useAppSelector((state) => state.profession.fillingItem);
  return (
    <OptionSearch
      address={item?.api ?? ''}
      placeholder={item?.id === 'hospital_id' ? '请输入医院全称' : '搜索关键字'}
      onChoose={(option) => returnWith(option, 1)}
    />
  );
}
