import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { store, useAppSelector } from '@/store';
import { createActions } from '@/store/create';
import { Text } from '@/ui/Text';

import { ComposerSection } from '../ComposerFrame';
import { LONGEST_TEXT, TextBox, TitleBox } from '../textBoxes';
import type { Mode } from './mode';

function writeContent(text: string) {
  store.dispatch(text ? createActions.hidePlaceholder() : createActions.showPlaceholder());
  store.dispatch(createActions.updateContent(text));
}

function writeTitle(text: string) {
  store.dispatch(createActions.updateTitle(text));
}

/** Each box follows the draft by itself, so that a keystroke redraws nothing else. */
export function DraftFields({ mode }: { mode: Mode }) {
  return (
    <>
      {mode.isQuestion && <DraftTitle />}
      {mode.kind === 'answer' ? (
        <>
          <ComposerSection title="写回答" />
          <DraftContent placeholder="写一个回答" />
          <Text variant="meta" color="meta" style={styles.note}>
            回答尽可能详细，回答被推荐有机会得到赞赏红包
          </Text>
        </>
      ) : (
        <DraftContent placeholder={mode.kind === 'notice' ? '发布一个公告' : '发布一个动态'} />
      )}
    </>
  );
}

function DraftTitle() {
  const title = useAppSelector((state) => state.create.title);
  return <TitleBox placeholder="输入问题并以问号结尾" value={title} onChangeText={writeTitle} />;
}

function DraftContent({ placeholder }: { placeholder: string }) {
  const content = useAppSelector((state) => state.create.content);
  return (
    <TextBox placeholder={placeholder} maxLength={LONGEST_TEXT} value={content} onChangeText={writeContent} />
  );
}

const styles = createStyles({
  note: { marginTop: 8, marginHorizontal: space.card },
});
