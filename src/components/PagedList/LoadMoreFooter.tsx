import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';

import type { LoadingType } from './PagedListLoader';

const usualWords = { loading: '加载中', more: '上拉加载更多', nomore: '暂无更多数据' };

interface LoadMoreFooterProps {
  loadingType: LoadingType;
  /** Shows the spinner beside any words. */
  refreshing?: boolean;
  words?: Record<LoadingType, string>;
}

export function LoadMoreFooter({ loadingType, refreshing = false, words = usualWords }: LoadMoreFooterProps) {
  return (
    <View style={styles.footer}>
      {(loadingType === 'loading' || refreshing) && <Spinner silent />}
      <Text color="faint" style={styles.words}>
        {words[loadingType]}
      </Text>
    </View>
  );
}

const styles = createStyles({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingVertical: 10,
  },
  words: { fontSize: 12.5, lineHeight: 20 },
});
