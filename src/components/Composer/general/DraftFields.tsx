/*
 * Draws the text boxes that `mode` asks for: a title for a question, and one content box whose
 * placeholder follows the kind. The texts belong to the caller, which passes them in as `Observed`
 * values. Each box subscribes to its own text and writes back through `set`.
 */
import { space } from '@/base/tokens';
import { type Observed, useObserved } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { ComposerSection } from '../ComposerFrame';
import { LONGEST_TEXT, TextBox, TitleBox } from '../textBoxes';
import type { Mode } from './mode';

interface DraftFieldsProps {
  mode: Mode;
  title: Observed<string>;
  content: Observed<string>;
}

/** Each box follows its text by itself, so that a keystroke redraws nothing else. */
export function DraftFields({ mode, title, content }: DraftFieldsProps) {
  // `isQuestion` is tested apart from `kind`, so the title box does not depend on which content
  // box follows.
  return (
    <>
      {mode.isQuestion && <DraftTitle title={title} />}
      {mode.kind === 'answer' ? (
        <>
          <ComposerSection title="写回答" />
          <DraftContent content={content} placeholder="写一个回答" />
          <Text variant="meta" color="meta" style={styles.note}>
            回答尽可能详细，回答被推荐有机会得到赞赏红包
          </Text>
        </>
      ) : (
        <DraftContent
          content={content}
          placeholder={mode.kind === 'notice' ? '发布一个公告' : '发布一个动态'}
        />
      )}
    </>
  );
}

/**
 * `useObserved` has to be called in here: in `DraftFields` it would redraw both boxes at every
 * change.
 */
function DraftTitle({ title }: { title: Observed<string> }) {
  return <TitleBox placeholder="输入问题并以问号结尾" value={useObserved(title)} onChangeText={title.set} />;
}

/**
 * The box shows whatever the observable holds, so text that is set from outside, such as a mention
 * appended by the form, appears here as well.
 */
function DraftContent({ content, placeholder }: { content: Observed<string>; placeholder: string }) {
  return (
    <TextBox
      placeholder={placeholder}
      maxLength={LONGEST_TEXT}
      value={useObserved(content)}
      onChangeText={content.set}
    />
  );
}

const styles = createStyles({
  note: { marginTop: 8, marginHorizontal: space.card },
});
