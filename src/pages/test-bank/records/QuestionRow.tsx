/*
 * Draws one question of a list with its options, and on request its pictures, and leaves the mark,
 * corner and tag to the caller. A tap on the body stores the caller's rows as the list for the
 * analysis, then opens the analysis page at this question. A tap on a picture shows that picture
 * alone.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { showImages } from '@/components/ImagePreview';
import type { TestItem } from '@/models/TestItem';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { AnalysisType } from '../analysis/AnalysisType';

/** The analysis page then steps through exactly these questions. */
function openAnalysis(question: TestItem, among: readonly TestItem[]) {
  // Dispatched before the page opens, because the address carries only the type and the question's
  // id, not the list.
  store.dispatch(testBankActions.setFixedAnalyzeList(among));
  open('/pages/test-bank/analyze', { type: AnalysisType.stored, testId: question.id });
}

interface QuestionRowProps {
  question: TestItem;
  /** All loaded rows. */
  among: readonly TestItem[];
  /**
   * Left out, it hides the pictures even when the question has some.
   */
  showsPictures?: boolean;
  /** Stands at the left. */
  mark?: ReactNode;
  /** Stands at the upper right. */
  corner: ReactNode;
  /** Stands under the options. */
  tag?: ReactNode;
}

/** A question in a list, which opens its analysis. */
export function QuestionRow({ question, among, showsPictures, mark, corner, tag }: QuestionRowProps) {
  // `mark` and `corner` stand outside the body's `Tap`, so they can hold controls of their own,
  // while `tag` lies within it and shares its tap.
  return (
    <View style={styles.row}>
      {mark}
      <Tap
        role="link"
        testID="question-row"
        feedback="none"
        onPress={() => openAnalysis(question, among)}
        style={styles.body}
      >
        <Text style={styles.content}>{`${question.content}（ ）`}</Text>
        {showsPictures && question.medias.length > 0 && (
          <View style={styles.pictures}>
            {question.medias.map(({ url }, position) => (
              <Tap key={position} label="查看图片" feedback="none" onPress={() => showImages([url])}>
                <Picture src={url} style={styles.picture} />
              </Tap>
            ))}
          </View>
        )}
        {question.options.map(({ name, value }, position) => (
          <Text key={position} color="ink2" style={styles.option}>{`${name} . ${value}`}</Text>
        ))}
        {tag}
      </Tap>
      <View style={styles.corner}>{corner}</View>
    </View>
  );
}

/**
 * The corner is positioned absolutely and takes no room in the row, so the right margin of
 * `content` keeps the words from running under it.
 */
const styles = createStyles({
  row: { flexDirection: 'row', borderBottomWidth: space.hair, borderBottomColor: color.line },
  body: { flex: 1, minWidth: 0, alignItems: 'flex-start', padding: space.gutter },
  content: { marginRight: 30, marginBottom: 5, fontSize: 16, lineHeight: 26 },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginBottom: 5 },
  picture: { width: 106, height: 106, borderRadius: radius.image },
  option: { fontSize: 14, lineHeight: 24 },
  corner: { position: 'absolute', top: space.gutter + 3, right: space.gutter },
});
