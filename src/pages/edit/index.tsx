import { answerText } from '@/models/formAnswer';
import { ProfessionInputType } from '@/models/ProfessionFormItem';
import type { ProfessionInfo } from '@/models/ProfessionInfo';
import { User, useCurrentUser } from '@/models/User';
import { open } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';
import { store } from '@/store';
import { AfterCertification, professionActions } from '@/store/profession';
import { Avatar } from '@/ui/Avatar';
import { Icon } from '@/ui/Icon';
import { Row } from '@/ui/Row';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { GenderRow } from './parts/GenderRow';
import { GroupHeader } from './parts/GroupHeader';
import { useOwnProfession } from './parts/useOwnProfession';

function certifyAnew() {
  store.dispatch(professionActions.inputActionAfterCard(AfterCertification.backToProfile));
  open('/pages/profession/index');
}

export default function EditProfilePage() {
  const user = useCurrentUser() ?? new User();
  const profession = useOwnProfession();
  const { nickName, gender, intro } = user.profile;

  return (
    <>
      <GroupHeader title="基本资料" />
      <Row compact label="头像" onPress={() => open('/pages/edit/edit-avatar/index')}>
        <Avatar src={user.avatarUrl} size={33} />
      </Row>
      <Row compact label="名称" value={nickName} onPress={() => open('/pages/edit/edit-name/index')} />
      <GenderRow gender={gender} />
      <Row compact label="签名" value={intro} onPress={() => open('/pages/edit/edit-intro/index')} />
      {user.allowVirturlAccount && (
        <>
          <Row compact label="多账号管理" onPress={() => open('/pages/edit/multi-account/index')} />
          {user.hasFullAccountRight && (
            <Row compact label="搜索用户" onPress={() => open('/pages/edit/search-user/index')} />
          )}
          <Row compact label="日志" onPress={() => open('/pages/edit/log/index')} />
        </>
      )}
      {user.hasProfession && (
        <>
          <GroupHeader title="职业信息">
            <Tap onPress={certifyAnew} hitSlop={px(13)} style={styles.change}>
              <Icon name="note-pencil" size={15} color="actText" />
              <Text variant="small" color="actText">
                修改资料
              </Text>
            </Tap>
          </GroupHeader>
          {profession && <ProfessionRows info={profession} />}
        </>
      )}
    </>
  );
}

function ProfessionRows({ info }: { info: ProfessionInfo }) {
  const items = info.formItemList.filter(({ inputType }) => inputType !== ProfessionInputType.mobile);
  return (
    <>
      <Row compact label="身份" value={info.professionName} />
      {items.map(({ id, label, inputType }) => (
        <Row
          key={id}
          compact
          label={label}
          value={answerText(info.inputData[id])}
          placeholder={inputType === ProfessionInputType.text ? `请输入${label}` : ''}
        />
      ))}
    </>
  );
}

const styles = createStyles({
  change: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
