/*
 * Stacks a heading, whatever the caller puts under it, the text and the pictures, leaving out the
 * parts that are absent. CaseText is exported as well, so that text outside a passage looks the
 * same.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { ImageGrid } from '@/components/PostItem/media/ImageGrid';
import type { Media } from '@/models/Media';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

interface PassageProps {
  heading: string;
  /** What stands between the heading and the text. */
  children?: ReactNode;
  /**
   * Missing and empty are treated alike. The `!!` below keeps an empty string from becoming a
   * child of the View, as React Native takes strings only inside a Text.
   */
  text?: string;
  pictures?: readonly Media[];
}

/** One named part of a case's text. Its heading shows even when the text is empty. */
export function Passage({ heading, children, text, pictures = [] }: PassageProps) {
  return (
    <View style={styles.passage}>
      <Text role="heading" variant="bar">
        {heading}
      </Text>
      {children}
      {!!text && <CaseText>{text}</CaseText>}
      {pictures.length > 0 && (
        <View style={styles.pictures}>
          <ImageGrid medias={pictures} isHiddenMarginLfet />
        </View>
      )}
    </View>
  );
}

export function CaseText({ children }: { children: string }) {
  return (
    <Text color="ink2" selectable style={styles.text}>
      {children}
    </Text>
  );
}

const styles = createStyles({
  passage: { gap: 4, marginBottom: 16, marginHorizontal: space.gutter },
  text: { lineHeight: 25 },
  pictures: { marginTop: 4 },
});
