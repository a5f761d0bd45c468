/*
 * Tells the buyer that the payment went through and offers two ways on: contacting the teacher or
 * opening the course list. The words it shows are fixed. The query that the page was opened with
 * feeds just the two buttons: the contact address goes to showContact, and the other two values go
 * on to the course list.
 */
import { ScrollView, View } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

import { showContact } from './intro/showContact';
import { WhereCoursesAre } from './intro/WhereCoursesAre';

export default function PaySuccessPage() {
  // None of the three is drawn here, not even the title. Leaving type or title out of the query
  // changes what '/pages/course/myCourse' is opened with, not what is seen on this page.
  const { type, title, contactTeacherUrl } = useQuery<'/pages/course/paySuccess'>();

  return (
    <>
      <NavigationBar title="支付结果" />
      <ScrollView>
        <View style={styles.block}>
          <Icon name="check-circle-fill" size={64} color="teal" />
          <Text variant="headline">支付成功</Text>
          <View style={styles.buttons}>
            <Button
              title="联系老师"
              kind="outline"
              size={36}
              onPress={() => showContact(contactTeacherUrl)}
            />
            <Button
              title="查看课程"
              kind="outline"
              size={36}
              onPress={() => open('/pages/course/myCourse', { type, title })}
            />
          </View>
        </View>
        <Hairline />
        <View style={styles.block}>
          <Text variant="small" color="meta">
            提示：您可在用户中心查看我的课程
          </Text>
          <WhereCoursesAre />
        </View>
      </ScrollView>
    </>
  );
}

const styles = createStyles({
  block: { alignItems: 'center', gap: 12, paddingVertical: 28 },
  buttons: { flexDirection: 'row', gap: 20, marginTop: 12 },
});
