/*
 * Draws the building blocks of a case form: the title, the titled text boxes and the picture
 * pickers. They share one `Draft`, from which each input reads its own key and into which it
 * writes back, so the blocks pass no values among themselves. `TextSections` turns a table of
 * `TextRow` into sections, each with a text box and, where the row names a picture key, a picker.
 * The inputs sit inside `Required` under their draft key, the same kind of name that a form lists
 * as required.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { ComposerSection } from '@/components/Composer';
import { TypedMediaPicker } from '@/components/MediaPicker';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Field, TextInput, type TextInputProps } from '@/ui/Field';
import { Text } from '@/ui/Text';

import { type Draft, type PicturesKey, type TextKey, useDraftText, useDraftValue } from './draft';
import { Required } from './Required';
import { ROW_INSET } from './rows';

/**
 * The block already has a side margin of `space.card`, so `Required` gets just the rest of
 * `ROW_INSET` as its inset. The hint stays outside `Required`, and an empty one draws nothing.
 */
export function TitleField({ draft, hint }: { draft: Draft; hint?: string }) {
  const title = useDraftText(draft, 'title');
  return (
    <View testID="case-field" style={styles.titleBlock}>
      <Required name="title" insetX={ROW_INSET - space.card}>
        <TextInput placeholder="病例标题" {...title} style={styles.title} />
        <Hairline />
      </Required>
      {!!hint && (
        <Text variant="meta" color="meta" style={styles.titleHint}>
          {hint}
        </Text>
      )}
    </View>
  );
}

interface SectionProps {
  title: string;
  hint?: string;
  children?: ReactNode;
}

/**
 * Title and hint share an inner `View` so that the section's gap of 8 falls between them and the
 * children, not between the two texts, which stand 2 apart.
 */
export function Section({ title, hint, children }: SectionProps) {
  return (
    <ComposerSection style={styles.section}>
      <View>
        <Text role="heading" weight="600">
          {title}
        </Text>
        {!!hint && (
          <Text variant="meta" color="meta" style={styles.hint}>
            {hint}
          </Text>
        )}
      </View>
      {children}
    </ComposerSection>
  );
}

interface CaseTextBoxProps extends Pick<
  TextInputProps,
  'value' | 'defaultValue' | 'onChangeText' | 'maxLength'
> {
  /** Every box has the same placeholder, so a screen reader needs its title. */
  label: string;
  /** Without it the box has room for two lines and grows with its text. */
  height?: number;
}

/**
 * `label` is taken out of the props because it goes to `aria-label`; the rest, `height` included,
 * is passed on to `Field` as it came.
 */
export function CaseTextBox({ label, ...field }: CaseTextBoxProps) {
  return (
    <Field multiline aria-label={label} placeholder="请输入内容：" inputStyle={styles.text} {...field} />
  );
}

/** A row of a form's table of texts. */
export interface TextRow {
  /**
   * Serves as draft key, as name for `Required` and as React key, so it must not occur twice in
   * one table.
   */
  name: TextKey;
  title: string;
  hint?: string;
  height?: number;
  /** The pictures that are added under it. */
  pictures?: PicturesKey;
}

/**
 * Keeps the order of the table. `useCaseForm` tells the member of the first missing name in its
 * `required` list, so names put there in this order are told from top to bottom.
 */
export const namesOf = (rows: readonly TextRow[]) => rows.map(({ name }) => name);

/**
 * The draft hooks are called in `DraftText` and `Pictures`, not in this loop, so tables of
 * different lengths don't change the number of hooks in one component.
 */
export function TextSections({ draft, rows }: { draft: Draft; rows: readonly TextRow[] }) {
  return rows.map((row) => (
    <Section key={row.name} title={row.title} hint={row.hint}>
      <DraftText draft={draft} row={row} />
      {row.pictures && <Pictures draft={draft} name={row.pictures} />}
    </Section>
  ));
}

function DraftText({ draft, row }: { draft: Draft; row: TextRow }) {
  const text = useDraftText(draft, row.name);
  return (
    <View testID="case-field">
      <Required name={row.name}>
        <CaseTextBox label={row.title} height={row.height} {...text} />
      </Required>
    </View>
  );
}

/**
 * A change that comes without `images` leaves the draft alone. An empty list is truthy and is
 * stored, so removing the last picture works.
 */
export function Pictures({ draft, name }: { draft: Draft; name: PicturesKey }) {
  const [pictures, setPictures] = useDraftValue(draft, name);
  return (
    <CheckedPictures name={name}>
      <TypedMediaPicker
        isHideSubText
        itemMarginRight={9}
        images={pictures}
        onChange={({ images }) => images && setPictures(images)}
        wrapStyle={styles.pictures}
      />
    </CheckedPictures>
  );
}

/** A picker's place in the form. A failed picture is shown there like a missing field. */
export function CheckedPictures(picker: { name: PicturesKey; children: ReactNode }) {
  // The words speak of failed pictures because `isMissing` in `useCaseForm` lets an empty picture
  // list pass: `some` on an empty array is false, and one failed picture makes it true.
  return <Required {...picker} words="请删除上传失败的图片" insetX={-8} insetY={-4} />;
}

/**
 * In `text`, two lines of 24 take 48 of the minimum height of 68.
 */
const styles = createStyles({
  titleBlock: { marginHorizontal: space.card },
  title: { height: 46, fontSize: 17, fontWeight: '600' },
  titleHint: { marginTop: 7, marginBottom: 4 },
  section: { gap: 8, paddingTop: 12 },
  hint: { marginTop: 2 },
  text: { minHeight: 68, fontSize: 15, lineHeight: 24 },
  pictures: { marginTop: 4 },
});
