import { radius } from '@/base/tokens';
import type { ProfessionInfo } from '@/models/ProfessionInfo';
import { RecruitDetail } from '@/models/RecruitDetail';
import { sourceLine } from '@/models/RecruitDoctor';
import { useCurrentUser, type User } from '@/models/User';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Card } from '@/ui/Card';
import { Counts } from '@/ui/Counts';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { useLoaded } from '@/utils/loading/useLoaded';

import { workplaceNames } from './professionWords';
import { Tile, TileRow } from './Tile';

/** The way into the recruitment for clinical trials: a banner, or a recruiting doctor's counts; and an operator's. */
export function RecruitCards({ user, profession }: { user: User; profession: ProfessionInfo | undefined }) {
  const { value: record } = useLoaded(() => Api.recruitDetail(), RecruitDetail.parseJson, {
    everyShow: true,
  });
  const mayOperate = useCurrentUser()?.allowVirturlAccount;
  if (!record || record.isEmpty) return null;

  const openAssistant = () =>
    open('/pages/recruit/helper', {
      avatar: user.avatarUrl,
      userSource: profession && sourceLine(workplaceNames(profession)),
      nickName: user.nickName,
    });

  return (
    <>
      {record.isRecruiting ? (
        <Card title="临床试验招募工具" note={`${record.project_count}个项目招募中`} onPress={openAssistant}>
          <Counts counts={record.screeningCounts} />
        </Card>
      ) : (
        <RecruitBanner record={record} />
      )}
      {record.is_operator && mayOperate && (
        <Card title="招募助手" onPress={openAssistant}>
          <Counts
            counts={[
              { label: '入驻医生', value: record.doctor_count },
              { label: '推荐患者', value: record.recommend_patient_count },
              { label: '入组成功', value: record.group_success_count },
            ]}
          />
        </Card>
      )}
    </>
  );
}

function RecruitBanner({ record: { banner, is_recruit } }: { record: RecruitDetail }) {
  const openLanding = () => open('/pages/recruit/open', { isRecruit: is_recruit });
  return (
    <TileRow>
      {banner ? (
        <Tap role="link" label="临床试验招募" onPress={openLanding} style={styles.banner}>
          <Picture src={banner} style={styles.picture} />
        </Tap>
      ) : (
        <Tile
          icon="first-aid-kit-duotone"
          title="临床试验招募"
          caption="为患者找到合适的临床试验"
          pill="去了解"
          onPress={openLanding}
        />
      )}
    </TileRow>
  );
}

const styles = createStyles({
  banner: { flex: 1 },
  picture: { height: 80, borderRadius: radius.card },
});
