import { useEffect } from 'react';
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { parseUrl } from '@/base/query';
import { color, radius, shadow } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { usePostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { withLoading } from '@/platform/dialogs';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { store } from '@/store';
import { skillActions } from '@/store/skill';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

import { readVideoTag, VideoGrid } from './videos/VideoGrid';

function readSkill(json: unknown) {
  const from = fields(json);
  return {
    title: from.text('title'),
    icon: from.text('icon'),
    skillPage: from.text('skill_page'),
    /** The type of the skill's question bank. */
    testType: parseUrl(from.text('page')).query?.testType,
  };
}

type Skill = ReturnType<typeof readSkill>;

/** The skills also go into the store, from which their question bank makes its tabs. */
function useSkills() {
  const { value: skills } = useLoaded(() => Api.querySkillBannar(), rowsAs(readSkill));
  useEffect(() => {
    if (skills)
      store.dispatch(skillActions.setSkills(skills.map(({ title, testType }) => ({ title, testType }))));
  }, [skills]);
  return skills;
}

export default function PracticalSkillsPage() {
  const skills = useSkills();
  const tags = useRows(() => withLoading(Api.publicClassTab(), { text: '加载中...' }), readVideoTag, {
    // They are the same for every member, and the overlay would come at a return.
    followsChanges: false,
  });

  return (
    <>
      <NavigationBar title="实践技能" />
      {tags.length > 0 && (
        <TitledTabs
          titles={tags.map(({ name }) => name)}
          header={
            <View style={styles.cards}>
              {skills?.map((skill, position) => (
                <DynamicItem key={position} item={skill} onPress={() => openServerPage(skill.skillPage)} />
              ))}
            </View>
          }
          renderPage={(index) => <Classes tagId={tags[index]?.id ?? ''} />}
        />
      )}
    </>
  );
}

function Classes({ tagId }: { tagId: string }) {
  const videos = usePostList({ requestMethod: Api.getPublicClassData, requestData: { tag_id: tagId } });
  return <VideoGrid loader={videos} />;
}

function DynamicItem({ item, onPress }: { item: Skill; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.card}>
      <Picture src={item.icon} fit="contain" missing={false} style={styles.icon} />
      <Text weight="700" numberOfLines={1} style={styles.title}>
        {item.title}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  cards: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 11,
    paddingVertical: 10,
    paddingHorizontal: 12,
    backgroundColor: color.white,
  },
  card: {
    width: 170,
    height: 75,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 10,
    borderRadius: radius.card,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  icon: { width: 22, height: 23 },
  title: { flexShrink: 1 },
});
