import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { BarPill, NavigationBar } from '@/components/NavigationBar';
import { EmptyView } from '@/components/PagedList';
import { CircleListType } from '@/models/CircleStation';
import { type Department, readDepartments } from '@/models/Department';
import { withLoading } from '@/platform/dialogs';
import { open, PageScroll, useOpen, usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

const TITLE = '临床问答';
const VISITED_KEY = 'choose-answer-first';

const openChooser = () => open('/pages/clinic/choose-desk');

const askForJoined = () =>
  withLoading(Api.queryCircleConfig({ type: CircleListType.ownDepartments }), { text: '加载中...' });

/** The member's departments, each of which leads to its questions and answers. */
export default function ClinicAnswerPage() {
  const page = usePage();
  const { value: departments } = useLoaded(askForJoined, readDepartments, { everyShow: true });

  useOpen(async () => {
    if (await VE.getStorage(VISITED_KEY)) return;
    VE.setStorageSync(VISITED_KEY, { init: true });
    if (page.isOnTop()) openChooser();
  });

  return (
    <>
      <NavigationBar
        title={TITLE}
        customRightComponent={<BarPill title="选择科室" onPress={openChooser} />}
      />
      <PageScroll>
        <View style={styles.grid}>
          {departments?.map((department) => (
            <ClinicCircleTile key={department.id} department={department} />
          ))}
        </View>
        {departments?.length === 0 && <EmptyView />}
      </PageScroll>
    </>
  );
}

function ClinicCircleTile({ department: { id, title } }: { department: Department }) {
  return (
    <Tap onPress={() => open('/pages/circle/question-answer', { id, pageTitle: TITLE })} style={styles.tile}>
      <Icon name="stethoscope-duotone" size={30} />
      <Text variant="title" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <Icon name="caret-right-bold" size={12} color="idle" />
    </Tap>
  );
}

const styles = createStyles({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 10,
    paddingTop: 12,
    paddingBottom: 40,
    paddingLeft: space.gutter,
  },
  tile: {
    width: 168,
    height: 76,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 14,
    borderRadius: radius.card,
    backgroundColor: color.fill,
  },
  title: { flex: 1, minWidth: 0, textAlign: 'right' },
});
