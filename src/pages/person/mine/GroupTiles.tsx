import { fields } from '@/base/fields';
import { User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { open, openServerPage } from '@/platform/navigation';
import { deviceDescription } from '@/platform/systemInfo';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { Tile, TileRow } from './Tile';

/** The server's `second_banners` lead to these, in this order. */
const STUDY_GROUPS = ['执医/助理备考群', '考研备考群'];

/** The member's groups, the square of all groups, and the two study groups. */
export function GroupTiles({ userId }: { userId: string }) {
  const ownGroups = useLoaded(
    () => (userId ? Api.myCircleList({ userId }) : undefined),
    (data) => rowsIn(data).length,
    { everyShow: true, key: userId },
  );
  const studyPages = useLoaded(
    () => Api.globalConfig({ device: deviceDescription(), scene: '', isSpider: '1' }),
    (data) => fields(data).each('second_banners', (banner) => banner.text('page')),
  );

  async function openOwnGroups() {
    const count = await ownGroups.need();
    if (count === 0) toast('未加入小组');
    else if (count) open('/pages/group/userGroup', { userId: User.currentUser?.id });
  }

  async function openStudyGroup(index: number) {
    const pages = await studyPages.need();
    if (pages) openServerPage(pages[index] ?? '');
  }

  return (
    <>
      <TileRow>
        <Tile
          title="我的小组"
          caption={ownGroups.value === undefined ? '\u00A0' : `已加入${ownGroups.value}个小组`}
          pill="加入"
          onPress={openOwnGroups}
        />
        <Tile
          title="小组广场"
          caption="欢迎加入小组打卡"
          pill="加入"
          onPress={() => open('/pages/tabbar/group', { defaultPage: 1 })}
        />
      </TileRow>
      <TileRow>
        {STUDY_GROUPS.map((title, index) => (
          <Tile
            key={title}
            title={title}
            icon={index === 0 ? 'exam-duotone' : 'graduation-cap-duotone'}
            onPress={() => openStudyGroup(index)}
          />
        ))}
      </TileRow>
    </>
  );
}
