import { MedicalDataTabs } from '@/components/MedicalDataTabs';
import { NavigationBar } from '@/components/NavigationBar';
import { useQuery } from '@/platform/navigation';

export default function DocumentClassPage() {
  const { type, title } = useQuery<'/pages/clinic/class-data'>();
  return (
    <>
      <NavigationBar title={title || '资料'} />
      <MedicalDataTabs item={type || '1'} />
    </>
  );
}
