import { useState } from 'react';
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { color, radius, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { actionSheet, toast, toastSuccess } from '@/platform/dialogs';
import { AboveKeyboard, dismissKeyboard, FormScrollView } from '@/platform/keyboard';
import { back, useExitQuestion, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Button } from '@/ui/Button';
import { Field } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Row } from '@/ui/Row';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { NOT_SENT, useSendForm } from '@/utils/forms/useSendForm';
import { useLoaded } from '@/utils/loading/useLoaded';
import { usePictureField } from '@/utils/media/usePictureField';

const HINT_SHOWS_MS = 3000;
const BACK_AFTER_MS = 1500;

const readReason = (json: unknown) => ({ id: fields(json).text('id'), label: fields(json).text('title') });

/** Shows the words by itself, since they stay longer than others. */
function hint(text: string) {
  toast(text, { duration: HINT_SHOWS_MS });
  return NOT_SENT;
}

/** Reports the member whom `userId` names. */
export default function ReportPage() {
  const { userId = '' } = useQuery<'/pages/feedback/index'>();
  const reasons = useLoaded(Api.reportUserReasonList, rowsAs(readReason));
  useLoadingOverlay(reasons.isLoading);
  const [reason, setReason] = useState<ReturnType<typeof readReason>>();
  const [content, setContent] = useState('');
  const screenshot = usePictureField();

  async function chooseReason() {
    dismissKeyboard();
    const choices = await reasons.need();
    const chosen = choices && (await actionSheet(choices));
    if (chosen) setReason(chosen);
  }

  const entered = [reason?.id, content, screenshot.choices];
  const [submit, isSubmitting, isSubmitted] = useSendForm({
    content: entered,
    send: () => async (awaitFiles) => {
      if (!reason) return hint('请选择原因');
      if (!content) return hint('请输入说明文字');
      const image = await awaitFiles(screenshot.uploaded());
      if (typeof image !== 'object') return hint(image ?? '请上传截图');
      return Api.reportUserSubmit({ reasonId: reason.id, content, imageIds: [image.id], userId });
    },
    async leave(stay) {
      toastSuccess('提交成功');
      await stay(BACK_AFTER_MS);
      back();
    },
  });
  useExitQuestion(entered.some(Boolean) && !isSubmitted);

  return (
    <>
      <NavigationBar
        title="投诉/举报"
        customRightComponent={
          <Button size={28} title="提交" busy={isSubmitting} onPress={submit} style={styles.submit} />
        }
      />
      <AboveKeyboard>
        <FormScrollView bounces={false}>
          <Row form label="举报原因" value={reason?.label} onPress={chooseReason} />
          <View style={styles.sections}>
            <Text style={styles.label}>补充说明</Text>
            <Field
              multiline
              height={124}
              placeholder="请输入补充说明文字"
              value={content}
              onChangeText={setContent}
            />
            <Text style={styles.label}>补充截图</Text>
            <Tap
              label={screenshot.picture ? '更换截图' : '添加截图'}
              onPress={screenshot.pick}
              style={styles.box}
            >
              {screenshot.picture ? (
                <Picture src={screenshot.picture.url} style={styles.box} />
              ) : (
                <Icon name="plus" size={26} color="ink2" />
              )}
            </Tap>
            <Text variant="small" color="meta" style={styles.note}>
              注：您的举报将在3个工作日内受理，请尽量提交完整的举报描述与材料，无需重复举报，感谢您的配合。
            </Text>
          </View>
        </FormScrollView>
      </AboveKeyboard>
    </>
  );
}

const styles = createStyles({
  submit: { marginRight: space.form },
  sections: { paddingHorizontal: space.form },
  label: { marginTop: 18, marginBottom: 10, fontSize: 16 },
  box: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.image,
    backgroundColor: color.fill,
  },
  note: { marginVertical: 20 },
});
