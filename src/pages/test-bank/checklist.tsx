import { View } from 'react-native';

import { fields } from '@/base/fields';
import { NavigationBar } from '@/components/NavigationBar';
import { SwiperImage } from '@/components/SwiperImage';
import { Banner } from '@/models/Banner';
import { openServerPage, restart } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { px } from '@/platform/size';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

import { ListItem } from './banks/ListItem';

function readChecklist(json: unknown) {
  const from = fields(json);
  return {
    banners: from.each('banners', (banner) => {
      const page = `${banner.text('page')}?bannarUrl=${encodeURIComponent(banner.text('bg_url'))}`;
      return Banner.parseJson(banner.json).with({ page });
    }),
    list: from.each('list', (entry) => ({
      name: entry.text('name'),
      desc: entry.text('desc'),
      page: entry.text('page'),
    })),
  };
}

const enter = (page: string) => (page ? openServerPage(page) : restart('/pages/tabbar/home'));

/** The bank pages that the server recommends. */
export default function ChecklistPage() {
  const { value } = useLoaded(Api.checklist, readChecklist, { everyShow: true });
  const { bottom } = useSafeArea();

  return (
    <View style={{ paddingBottom: bottom + px(16) }}>
      <NavigationBar title="最全题库" />
      {!!value?.banners.length && <SwiperImage items={value.banners} turnsEveryMs={5000} />}
      {value?.list.map(({ name, desc, page }, position) => (
        <ListItem key={position} name={name} tip={desc} onPress={() => enter(page)} />
      ))}
    </View>
  );
}
