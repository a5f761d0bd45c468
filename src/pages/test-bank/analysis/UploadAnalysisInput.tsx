import { useState } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { TextInput } from '@/ui/Field';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';

const LONGEST = 300;

interface UploadAnalysisInputProps {
  onSubmit: (text: string) => void;
  onClose: () => void;
}

/** The sheet in which a member writes an analysis of their own. */
export function UploadAnalysisInput({ onSubmit, onClose }: UploadAnalysisInputProps) {
  const [text, setText] = useState('');
  return (
    <Sheet fades onClose={onClose}>
      <View style={styles.panel}>
        <TextInput
          autoFocus
          multiline
          maxLength={LONGEST}
          placeholder="请输入题目解析"
          value={text}
          onChangeText={setText}
          style={styles.field}
        />
        <View style={styles.foot}>
          <Text variant="small" color="meta">{`${text.length}/${LONGEST}`}</Text>
          <Button title="提交" size={32} onPress={() => text !== '' && onSubmit(text)} />
        </View>
      </View>
    </Sheet>
  );
}

const styles = createStyles({
  panel: { height: 150, paddingTop: 13.5, paddingHorizontal: space.form },
  field: { height: 88.5, padding: 10, borderRadius: radius.box, backgroundColor: color.fill },
  foot: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 12 },
});
