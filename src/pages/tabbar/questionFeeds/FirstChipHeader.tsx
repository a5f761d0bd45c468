import { useState } from 'react';
import { ScrollView } from 'react-native';

import { space } from '@/base/tokens';
import { InviteAnswer } from '@/components/InviteAnswer';
import { GridEntry } from '@/models/GridEntry';
import { asAddress, open, useOpen } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';
import { useRows } from '@/utils/loading/useRows';
import { createPostFeed } from '@/utils/posts/postFeed';

import { QuestionCategoryItem } from './QuestionCategoryItem';

/** What stands above the first chip's posts. It is loaded once: a pull-down leaves it as it is. */
export function FirstChipHeader() {
  return (
    <>
      <Invitation />
      <Categories />
    </>
  );
}

function Invitation() {
  const [invitations] = useState(() => createPostFeed((page) => Api.questionsInvitation({ page })));
  const [position, setPosition] = useState(0);
  const questions = useObserved(invitations.posts);
  useOpen(invitations.loadFirst);

  const [passOver] = useSubmitOnce(async (id: string) => {
    if (!succeeded(await Api.questionsInvitationNext({ id }))) return;
    const next = position + 1;
    if (next < questions.length || (await invitations.loadNext())) setPosition(next);
  });

  const question = questions[position];
  if (!question) return null;
  return (
    <InviteAnswer
      item={question}
      moreQuestion={() => open('/pages/circle/invite-answer')}
      answer={() => open('/pages/post/user-question', { postId: question.id })}
      next={() => passOver(question.id)}
    />
  );
}

const openCategory = ({ page }: GridEntry) => open(asAddress(page));

function Categories() {
  const tiles = useRows(Api.qaIndex, GridEntry.parseJson);

  if (tiles.length === 0) return null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
      {tiles.map((tile, index) => (
        <QuestionCategoryItem key={index} item={tile} index={index} onPress={openCategory} />
      ))}
    </ScrollView>
  );
}

const styles = createStyles({
  // The first tile brings an indent of 4, and a scroller cuts off shadows that leave it.
  tiles: { paddingHorizontal: space.gutter - 4, paddingVertical: 12 },
});
