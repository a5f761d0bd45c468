import { space } from '@/base/tokens';
import { PageScroll } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { agreementParagraphs } from './terms/agreementText';
import { TermsBar } from './terms/TermsBar';

export default function AgreementPage() {
  const { bottom } = useSafeArea();
  return (
    <>
      <TermsBar title="用户协议" screen="LoginAgreement" />
      <PageScroll contentContainerStyle={[styles.content, { paddingBottom: bottom }]}>
        {agreementParagraphs.map((paragraph) => (
          <Text key={paragraph} variant="small" style={styles.paragraph}>
            {paragraph}
          </Text>
        ))}
      </PageScroll>
    </>
  );
}

const styles = createStyles({
  content: { paddingTop: 12, paddingHorizontal: space.gutter },
  paragraph: { marginBottom: 15, lineHeight: 20 },
});
