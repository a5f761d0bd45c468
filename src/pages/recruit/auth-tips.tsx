/*
 * Tells the doctor that the verification is still running and offers two ways on: contacting the
 * operator, or restarting the app at one of its tabs. The page asks for no state itself, so a
 * finished review becomes visible only through that restart.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { withLoading } from '@/platform/dialogs';
import { restart, usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { accepted } from '@/services/response';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

import { ADD_OPERATOR, openOperatorContact } from './authentication/operatorContact';

/** Shown while the operators review the doctor's authentication. */
export default function ReviewPendingPage() {
  const page = usePage();
  // Wrapped so that a second tap does not ask for the contact again while the first is still under
  // way. The result of `accepted` is dropped on purpose: nothing on this page depends on whether
  // the contact could be opened.
  const [addOperator] = useSubmitOnce(async () => {
    accepted(await withLoading(openOperatorContact(page), { text: '' }));
  });

  return (
    <View style={styles.page}>
      <View style={styles.picture}>
        <Icon name="hourglass-medium-duotone" size={60} />
      </View>
      <Text role="heading" variant="headline" style={styles.title}>
        身份验证中
      </Text>
      <Button title={ADD_OPERATOR} onPress={addOperator} />
      <Button kind="quiet" title="已完成刷新页面" onPress={() => restart('/pages/tabbar/minefather')} />
    </View>
  );
}

const styles = createStyles({
  page: { gap: 12, paddingTop: 88, paddingHorizontal: space.form },
  picture: { alignSelf: 'center', padding: 28, borderRadius: radius.pill, backgroundColor: color.fill },
  title: { marginTop: 8, marginBottom: 36, textAlign: 'center' },
});
