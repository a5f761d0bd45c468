import { useState } from 'react';

import { fields, type Id } from '@/base/fields';
import { FormPage } from '@/components/FormPage';
import { NavigationBar } from '@/components/NavigationBar';
import { PickerSection } from '@/components/Picker/PickerPage';
import { GroupInfo } from '@/models/GroupInfo';
import type { Media } from '@/models/Media';
import { toast } from '@/platform/dialogs';
import { back, type Page, replace, usePage, useQuery } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { fieldsOf, succeeded } from '@/services/response';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Field } from '@/ui/Field';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

import { GroupAvatarPicker, type GroupType, GroupTypePicker } from './form/pickers';
import { circleCreated, circleUpdated } from './tab/events';

type Form = { name: string; avatarId: Id; cateId: string };

const readType = (json: unknown): GroupType => ({
  id: fields(json).text('id'),
  title: fields(json).text('name'),
});

async function createGroup(page: Page, form: Form) {
  const response = await Api.circleCreate(form);
  if (!succeeded(response)) return;
  if (page.isOnTop()) replace('/pages/circle/index', { topicType: fieldsOf(response).text('id') });
  circleCreated.tell();
}

async function updateGroup(page: Page, form: Form, circleId: string) {
  if (!succeeded(await Api.circleUpdate({ ...form, circleId }))) return;
  if (page.isOnTop()) back();
  circleUpdated.tell();
}

/** Creates a group, or edits the one that the query names. A refusal says nothing and keeps the form. */
export default function GroupFormPage() {
  const page = usePage();
  const { topicType: circleId } = useQuery<'/pages/group/edit'>();
  const types = useRows(Api.circleCates, readType);
  const { value: group } = useLoaded(
    () => (circleId ? Api.requestTestRelatedConfig({ check_type: circleId }) : undefined),
    GroupInfo.parseJson,
  );

  // What the member has entered stands before the group's own values, however late those come.
  const [typedName, setTypedName] = useState<string>();
  const [uploadedAvatar, setUploadedAvatar] = useState<Media>();
  const [tappedType, setTappedType] = useState<GroupType>();
  const name = typedName ?? group?.name ?? '';
  const avatar = uploadedAvatar ?? (group?.logo.id ? group.logo : undefined);
  const type = tappedType ?? types.find(({ id }) => id === group?.groupCateId) ?? types[0];

  const [save, isSaving] = useSubmitOnce(async () => {
    if (!name.trim()) return toast('请输入小组名称');
    if (!avatar) return toast('请上传小组头像');
    if (!type) return toast('请选择小组类型');
    const form = { name, avatarId: avatar.id, cateId: type.id };
    return circleId ? updateGroup(page, form, circleId) : createGroup(page, form);
  });

  return (
    <>
      <NavigationBar title={circleId ? '编辑小组' : '创建小组'} />
      <Hairline />
      <FormPage buttons={<Button title="完成" busy={isSaving} onPress={save} />}>
        <PickerSection>
          <Field
            placeholder="设置小组名称 10字以内"
            returnKeyType="done"
            value={name}
            onChangeText={setTypedName}
          />
        </PickerSection>
        <GroupAvatarPicker avatar={avatar} onAvatarSuc={setUploadedAvatar} />
        <GroupTypePicker types={types} selected={type} onSelectCate={setTappedType} />
      </FormPage>
    </>
  );
}
