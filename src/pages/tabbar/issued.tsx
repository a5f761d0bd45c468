import { View } from 'react-native';

import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { CircleListType } from '@/models/CircleStation';
import { PostsTabItem } from '@/models/PostsTabItem';
import { PostType } from '@/models/PostType';
import { back, open, usePage } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useRows } from '@/utils/loading/useRows';
import { chooseMediumAndCompose } from '@/utils/posts/chooseMedium';

import { useMessagesBadge } from './badge/useMessagesBadge';
import { chooseCircle, chooseKindThenCircle, EXPERIENCE, QUESTION } from './publishing/choices';
import { EntryCard, EntryTile } from './publishing/entries';
import { PostsTabs, useDepartmentCircles, useKinds } from './publishing/lists';

const ANSWER_TILE = 1;
const CLOSE_TOP = 50;

/** The large entries are only asked for once the server has answered for the member's own departments. */
async function askForEntries() {
  const own = await Api.queryCircleConfig({ type: CircleListType.ownDepartments });
  return succeeded(own) ? Api.postsTabs({ type: PostsTabs.main }) : own;
}

/** The publish hub: one large entry for each thing that a member can publish. */
export default function IssuedPage() {
  const page = usePage();
  const [checkCertified] = useCardGuide({ guide: 'hosted' });
  const safeArea = useSafeArea();
  const entries = useRows(askForEntries, PostsTabItem.parseJson, { everyShow: true });
  const tiles = useRows(() => Api.postsTabs({ type: PostsTabs.tiles }), PostsTabItem.parseJson);
  const experienceKinds = useKinds(PostsTabs.experience);
  const questionKinds = useKinds(PostsTabs.question);
  const departments = useDepartmentCircles();
  useMessagesBadge();

  async function writeCase() {
    const circle = await chooseCircle(page, departments);
    if (circle) open('/pages/create/add-case2', { id: circle.id, type: PostType.illnessCase });
  }

  function followEntry(entry: PostsTabItem) {
    const type = Number(entry.type);
    if (type === PostType.illnessCase) void writeCase();
    if (type === PostType.experience)
      void chooseKindThenCircle(page, EXPERIENCE, experienceKinds, departments);
    if (type === PostType.todaysWork) void chooseMediumAndCompose({ isNewToDayWorkType: 1, inHome: 1 });
  }

  function followTile(position: number) {
    if (position === ANSWER_TILE) open('/pages/circle/invite-answer');
    else void chooseKindThenCircle(page, QUESTION, questionKinds, departments);
  }

  // A tall status bar pushes the close icon down, and all that stands under it.
  const paddingTop = Math.max(px(CLOSE_TOP), safeArea.top);

  return (
    <View style={{ paddingTop, paddingBottom: safeArea.bottom }}>
      <Tap label="关闭" onPress={() => back()} style={styles.close}>
        <Icon name="x" size={20} />
      </Tap>
      <Text role="heading" variant="page" style={styles.title}>
        把今天的所见写下来
      </Text>
      <View style={styles.entries}>
        {entries.map((entry, position) => (
          <EntryCard key={position} entry={entry} onPress={() => checkCertified() && followEntry(entry)} />
        ))}
        <View style={styles.tiles}>
          {tiles.map((tile, position) => (
            <EntryTile key={position} entry={tile} onPress={() => checkCertified() && followTile(position)} />
          ))}
        </View>
      </View>
    </View>
  );
}

const styles = createStyles({
  close: {
    width: 44,
    height: 44,
    marginTop: -12,
    marginLeft: 18,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { marginTop: 12, marginBottom: 21, textAlign: 'center' },
  entries: { width: 334, alignSelf: 'center', gap: 14, paddingBottom: 24 },
  tiles: { flexDirection: 'row', gap: 16 },
});
