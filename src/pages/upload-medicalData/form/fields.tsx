import { View } from 'react-native';

import type { Id } from '@/base/fields';
import { formatBytes } from '@/base/number';
import { color, radius, space } from '@/base/tokens';
import { FileIcon, type FileKind } from '@/images/FileIcon';
import { Visibility } from '@/models/Datum';
import type { DocumentCategory } from '@/models/DocumentCategory';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Field, type TextInputProps } from '@/ui/Field';
import { SectionHeading } from '@/ui/SectionHeading';
import { SelectionMark } from '@/ui/SelectionMark';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import type { NamedFile } from './useUploadedFile';

/** `ext` is the ending of a picked file, or the type name that the server has registered. */
export function uploadKindOf(ext: string): FileKind {
  if (/^docx?$/i.test(ext) || ext.includes('word')) return 'word';
  if (/^pptx?$/i.test(ext) || ext.includes('powerpoint')) return 'slides';
  const isSheet =
    /^xlsx?$/i.test(ext) || /excel|vnd\.openxmlformats-officedocument\.spreadsheetml\.sheet/.test(ext);
  return isSheet ? 'sheet' : 'pdf';
}

export function FileInfo({ file, onPress }: { file: NamedFile; onPress?: () => void }) {
  return (
    <Tap disabled={!onPress} onPress={() => onPress?.()} style={styles.file}>
      <FileIcon kind={uploadKindOf(file.ext)} />
      <View style={styles.fileWords}>
        <Text variant="name" numberOfLines={1}>
          {file.filename}
        </Text>
        <Text variant="meta" color="meta">
          {formatBytes(file.size)}
        </Text>
      </View>
    </Tap>
  );
}

export function InputTitle(input: Pick<TextInputProps, 'value' | 'editable' | 'onChangeText'>) {
  const tag = (
    <View style={styles.optional}>
      <Text variant="micro" color="redText">
        非必选
      </Text>
    </View>
  );
  return (
    <Field
      {...input}
      placeholder="更改文件标题"
      right={tag}
      inputStyle={!input.editable && styles.fixedTitle}
    />
  );
}

interface ChooseCateProps {
  categories: readonly DocumentCategory[];
  chosenId: Id;
  /** Without it the choice is fixed. */
  onChoose?: (id: Id) => void;
}

export function ChooseCate({ categories, chosenId, onChoose }: ChooseCateProps) {
  return (
    <View>
      <SectionHeading title="选择分类" style={styles.heading} />
      <View style={styles.categories}>
        {categories.map(({ id, name }) => (
          <Chip
            key={id}
            outlined
            title={name}
            chosen={String(id) === String(chosenId)}
            onPress={onChoose && (() => onChoose(id))}
            style={styles.category}
          />
        ))}
      </View>
    </View>
  );
}

const VISIBILITIES = [
  { title: '公开', type: Visibility.public },
  { title: '仅自己可见', type: Visibility.private },
  { title: '付费', type: Visibility.paid },
];

interface AuthSelectProps {
  chosen: number;
  offersPrivate: boolean;
  onChoose: (securityLevel: number) => void;
}

export function AuthSelect({ chosen, offersPrivate, onChoose }: AuthSelectProps) {
  return (
    <View role="radiogroup">
      <SectionHeading title="设置权限" style={styles.heading} />
      {VISIBILITIES.filter(({ type }) => offersPrivate || type !== Visibility.private).map(
        ({ title, type }) => (
          <Tap
            key={type}
            role="radio"
            aria-checked={type === chosen}
            onPress={() => onChoose(type)}
            style={styles.visibility}
          >
            <Text>{title}</Text>
            <SelectionMark isSelected={type === chosen} />
          </Tap>
        ),
      )}
    </View>
  );
}

export function InputPrice({
  maxPrice,
  ...input
}: Pick<TextInputProps, 'value' | 'onChangeText'> & { maxPrice: number }) {
  return (
    <View style={styles.price}>
      <Field {...input} placeholder="输入金额" inputMode="numeric" />
      <Text variant="meta" color="meta">{`金额为整数，单位元，最高不超过${maxPrice}元`}</Text>
    </View>
  );
}

const styles = createStyles({
  file: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  fileWords: { flex: 1, minWidth: 0, gap: 3 },
  optional: { paddingHorizontal: 4, borderRadius: 3, borderWidth: 1, borderColor: color.red },
  fixedTitle: { color: color.meta },
  heading: { marginTop: 8, marginBottom: 4 },
  categories: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 12, marginTop: 8 },
  // Five to a row.
  category: { width: 62, justifyContent: 'center', paddingHorizontal: 2 },
  visibility: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  price: { gap: 8 },
});
