import { useState } from 'react';

import { color, space } from '@/base/tokens';
import { host } from '@/platform/host';
import { List } from '@/platform/List';
import { useOpen, useQuery } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openUrl } from '@/utils/links/openUrl';

import { filesOfDay, logFilePath } from './parts/logFiles';
import { LogFrame } from './parts/LogFrame';

export default function LogListPage() {
  const { date = '' } = useQuery<'/pages/edit/log/list'>();
  const [names, setNames] = useState<string[]>([]);
  useOpen(() => filesOfDay(date).then(setNames));

  function show(name: string) {
    const path = logFilePath(date, name);
    if (phone.isIos) openUrl(path);
    else host.openDocument({ tempFilePath: path, type: '1' });
  }

  return (
    <LogFrame>
      <List
        data={names}
        renderItem={({ item: name }) => (
          <Tap feedback="ground" onPress={() => show(name)} style={styles.file}>
            <Text variant="small">{name}</Text>
          </Tap>
        )}
      />
    </LogFrame>
  );
}

const styles = createStyles({
  file: { padding: space.form, borderBottomWidth: space.hair, borderBottomColor: color.line },
});
