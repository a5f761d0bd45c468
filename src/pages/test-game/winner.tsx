import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { NavigationBar, useBarHeight } from '@/components/NavigationBar';
import { usePagedListLoader } from '@/components/PagedList';
import { PageScroll, useQuery, useReachBottom, useShow } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { ColouredTop } from '@/ui/ColouredTop';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { AwardTable, readAward } from './activity/AwardTable';
import { OwnAwards, readOwnAwards } from './activity/OwnAwards';
import { POSTGRADUATE_THEME } from './ranking/choice';

const POSTGRADUATE_RULES = [
  '考研西综闯关送抱枕活动规则：',
  '即日起至12月24日，每日送出1个Vesko周边抱枕；',
  '活动期间每人最多得2个抱枕；',
  '每日排行榜中，去掉已获奖2次用户，排名最高者获奖；',
  '活动最终解释权由Vesko所有。',
];

const LICENCE_RULES = [
  '执医/助理闯关送抱枕活动规则：',
  '即日起至11月12日，每日执医/助理各送出2个Vesko周边抱枕；',
  '活动期间每人最多得1个抱枕；',
  '每日排行榜中，去掉已获奖1次用户，前2名获奖；',
  '活动最终解释权由Vesko所有。',
];

export default function WinnersPage() {
  const type = useQuery<'/pages/test-game/winner'>().themeType || '1';
  const barHeight = useBarHeight();
  const { bottom } = useSafeArea();
  const { value: own } = useLoaded(() => Api.rimUser({ type }), readOwnAwards, { everyShow: true });
  const awards = usePagedListLoader({
    requestMethod: Api.rimRank,
    requestData: { type },
    handleData: rowsAs(readAward),
    endless: true,
    isHandleRefresh: false,
  });
  useShow(() => awards.getData('refresh'));
  useReachBottom(() => awards.getData('more'));

  return (
    <ColouredTop style={[styles.page, { paddingTop: barHeight }]}>
      <NavigationBar title="获奖名单" titleColor={color.white} barStyle="transparent" />
      <PageScroll contentContainerStyle={[styles.content, { paddingBottom: bottom + px(24) }]}>
        {own && (
          <View style={styles.card}>
            <OwnAwards {...own} themeType={type} />
          </View>
        )}
        {(awards.data.length > 0 || awards.isEmpty) && (
          <View style={styles.card}>
            <AwardTable awards={awards.data} />
          </View>
        )}
        <View style={styles.rules}>
          {(type === POSTGRADUATE_THEME ? POSTGRADUATE_RULES : LICENCE_RULES).map((line, position) => (
            <Text key={line} variant={position === 0 ? 'bar' : 'small'} color="white">
              {line}
            </Text>
          ))}
        </View>
      </PageScroll>
    </ColouredTop>
  );
}

const styles = createStyles({
  page: { flex: 1 },
  content: { gap: space.card, padding: space.card },
  card: { gap: 12, padding: 14, borderRadius: radius.card, backgroundColor: color.white },
  rules: { gap: 8, padding: 14 },
});
