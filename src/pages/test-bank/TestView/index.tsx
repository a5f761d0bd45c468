import { View } from 'react-native';

import { toggled } from '@/base/toggled';
import { radius, space } from '@/base/tokens';
import { ImagePreview } from '@/components/ImagePreview';
import type { TestItem } from '@/models/TestItem';
import { createStyles } from '@/platform/size';
import { Band } from '@/ui/Divider';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { type OptionMark, OptionRow } from './OptionRow';

type TestViewProps = { testItem: TestItem } & (
  | {
      mode: 'normal';
      /** The positions of the chosen or ticked options. The page holds them. */
      chosen: readonly number[];
      onSelect: (position: number) => void;
    }
  | { mode: 'analyze' }
);

/** One question with its pictures and options: to be answered, or solved with its right and wrong marks. */
export function TestView(props: TestViewProps) {
  const { testItem } = props;
  const images = testItem.medias.map(({ url }) => url);

  function markAt(position: number): OptionMark {
    if (props.mode === 'analyze') return solvedMark(testItem, position);
    return props.chosen.includes(position) ? 'chosen' : 'none';
  }

  return (
    <>
      <View testID="question" style={styles.question}>
        <Text variant="question">{testItem.title}</Text>
        {images.length > 0 && (
          <View style={styles.images}>
            {images.map((url, index) => (
              <Tap key={index} label="查看图片" onPress={() => ImagePreview.show({ images, index })}>
                <Picture src={url} style={styles.image} />
              </Tap>
            ))}
          </View>
        )}
        <View style={styles.options}>
          {testItem.options.map((option, position) => (
            <OptionRow
              key={position}
              option={option}
              mark={markAt(position)}
              role={testItem.isMultiSelection ? 'checkbox' : 'radio'}
              onPress={props.mode === 'normal' ? () => props.onSelect(position) : undefined}
            />
          ))}
        </View>
      </View>
      {props.mode === 'analyze' && <Band />}
    </>
  );
}

function solvedMark(question: TestItem, position: number): OptionMark {
  if (question.isMultiSelection) {
    const letter = question.options[position]?.name ?? '';
    if (question.correctAnswers.includes(letter)) return 'right';
    return question.userSelections.includes(letter) ? 'wrong' : 'none';
  }
  if (position === question.rightOptionIndex) return 'right';
  return position === question.selectedOptionIndex && !question.isRight ? 'wrong' : 'none';
}

/** The chosen positions after a tap. Ticks stay in the order in which they were made. */
export function afterTap({ isMultiSelection }: TestItem, chosen: readonly number[], position: number) {
  return isMultiSelection ? toggled(chosen, position) : [position];
}

export const lettersAt = ({ options }: TestItem, positions: readonly number[]) =>
  positions.flatMap((position) => options[position]?.name ?? []);

const styles = createStyles({
  question: { gap: 16, paddingTop: 16, paddingBottom: 18, paddingHorizontal: space.gutter },
  images: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  image: { width: 107, height: 107, borderRadius: radius.image },
  options: { gap: 12 },
});
