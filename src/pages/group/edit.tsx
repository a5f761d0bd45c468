import { useState } from 'react';

import { fields } from '@/base/fields';
import { FormPage } from '@/components/FormPage';
import { NavigationBar } from '@/components/NavigationBar';
import { PickerSection } from '@/components/Picker/PickerPage';
import { GroupInfo } from '@/models/GroupInfo';
import { back, replace, useExitQuestion, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { fieldsOf, rowsIn } from '@/services/response';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Field } from '@/ui/Field';
import { NOT_SENT, useSendForm } from '@/utils/forms/useSendForm';
import { useLoaded } from '@/utils/loading/useLoaded';
import { usePictureField } from '@/utils/media/usePictureField';

import { GroupAvatarPicker, type GroupType, GroupTypePicker } from './form/pickers';

const NO_TYPES: readonly GroupType[] = [];

const readType = (json: unknown): GroupType => ({
  id: fields(json).text('id'),
  title: fields(json).text('name'),
});

/** Creates a group, or edits the one that the query names. */
export default function GroupFormPage() {
  const { topicType: editedId } = useQuery<'/pages/group/edit'>();
  const [circleId, setCircleId] = useState(editedId);
  const { value: types = NO_TYPES, need: needTypes } = useLoaded(Api.circleCates, (data) =>
    rowsIn(data).map(readType),
  );
  const { value: group, need: needGroup } = useLoaded(
    () => (editedId ? Api.requestTestRelatedConfig({ check_type: editedId }) : undefined),
    GroupInfo.parseJson,
  );

  // What the member has entered stands before the group's own values, however late those come.
  const [typedName, setTypedName] = useState<string>();
  const [tappedType, setTappedType] = useState<GroupType>();
  const name = typedName ?? group?.name ?? '';
  const avatar = usePictureField(group?.logo.id ? group.logo : undefined);
  const type = tappedType ?? types.find(({ id }) => id === group?.groupCateId) ?? types[0];

  const entered = [typedName, avatar.choices, tappedType?.id];
  const [save, isSaving, isSaved] = useSendForm({
    content: entered,
    send: () => async (awaitFiles) => {
      // What comes only now is for the member to see before it is sent.
      if (editedId && !group) {
        await needGroup();
        return NOT_SENT;
      }
      if (!name.trim()) return '请输入小组名称';
      const logo = await awaitFiles(avatar.uploaded());
      if (typeof logo !== 'object') return logo ?? '请上传小组头像';
      if (!type) return (await needTypes()) ? '请选择小组类型' : NOT_SENT;
      const form = { name, avatarId: logo.id, cateId: type.id };
      return circleId ? Api.circleUpdate({ ...form, circleId }) : Api.circleCreate(form);
    },
    unansweredText: circleId ? undefined : '网络异常，小组可能已创建，请稍后重试',
    onAccepted(response) {
      if (!circleId) setCircleId(fieldsOf(response).text('id'));
    },
    leave(_, response) {
      if (editedId) back();
      else replace('/pages/circle/index', { topicType: circleId ?? fieldsOf(response).text('id') });
    },
  });
  useExitQuestion(entered.some(Boolean) && !isSaved);

  return (
    <>
      <NavigationBar title={editedId ? '编辑小组' : '创建小组'} />
      <Hairline />
      <FormPage buttons={<Button title="完成" busy={isSaving} onPress={save} />}>
        <PickerSection>
          <Field
            placeholder="设置小组名称 10字以内"
            returnKeyType="done"
            value={name}
            onChangeText={(text) => setTypedName(text === group?.name ? undefined : text)}
          />
        </PickerSection>
        <GroupAvatarPicker avatar={avatar.picture} onPress={avatar.pick} />
        <GroupTypePicker types={types} selected={type} onSelectCate={setTappedType} />
      </FormPage>
    </>
  );
}
