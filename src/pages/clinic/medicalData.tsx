import { RightComponent } from '@/components/BarButtons';
import { MedicalDataTabs } from '@/components/MedicalDataTabs';
import { NavigationBar } from '@/components/NavigationBar';
import { SearchKind } from '@/models/SearchKind';
import { open } from '@/platform/navigation';
import { RoundButton } from '@/ui/FloatingButton';

import { useLibraryGate } from './parts/useLibraryGate';

export default function LibraryPage() {
  const [checkCertified, guide] = useLibraryGate();
  const search = () =>
    checkCertified() && open('/pages/search/search', { type: SearchKind.documents, showHistory: 0 });
  const upload = () => checkCertified() && open('/pages/upload-medicalData/upload');

  return (
    <>
      <NavigationBar title="医学资料" customRightComponent={<RightComponent searchPress={search} />} />
      <MedicalDataTabs isShowClass />
      {/* In the middle of a place of 64 by 64, 60 above the lower edge and 9 from the right one. */}
      <RoundButton
        label="上传资料"
        icon="upload-simple-bold"
        place={{ bottom: 68, right: 17 }}
        onPress={upload}
      />
      {guide}
    </>
  );
}
