// The least that an app with a list can be.
import { FlashList } from '@shopify/flash-list';
import { registerRootComponent } from 'expo';
import { Text, View } from 'react-native';

const rows = Array.from({ length: 20 }, (_, index) => `第${index + 1}条`);

registerRootComponent(() => (
  <View testID="page:bare" style={{ flex: 1 }}>
    <FlashList data={rows} renderItem={({ item }) => <Text style={{ padding: 16 }}>{item}</Text>} />
  </View>
));
