import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { useSafeArea } from '@/platform/safeArea';
import { SearchField } from '@/ui/SearchField';

/** The search field of a page without a navigation bar, just below the status bar. */
export function SearchRow(field: ComponentProps<typeof SearchField>) {
  return (
    <View style={{ paddingTop: useSafeArea().top }}>
      <SearchField keepsClearMark {...field} />
    </View>
  );
}
