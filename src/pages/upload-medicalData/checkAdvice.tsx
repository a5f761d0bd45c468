import { ScrollView } from 'react-native';

import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

export default function ReviewCommentPage() {
  const { reason } = useQuery<'/pages/upload-medicalData/checkAdvice'>();
  return (
    <>
      <NavigationBar title="审核意见" />
      <ScrollView contentContainerStyle={{ paddingBottom: useSafeArea().bottom }}>
        <Text variant="reading" style={styles.comment}>
          {reason}
        </Text>
      </ScrollView>
    </>
  );
}

const styles = createStyles({
  comment: { padding: space.form },
});
