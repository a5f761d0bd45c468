/*
 * Draws a full-screen form with one e-mail field and has a document sent to the address typed
 * there. The address and the visibility belong to the opener: the form reads them as props and
 * reports changes through the two setters. The button runs the `send` of `useSendForm`, which
 * checks the address and picks one of three requests. Once a mail is accepted, the address may be
 * stored, the form is hidden and a toast confirms it.
 */
import { StyleSheet, View } from 'react-native';

import { emailFault } from '@/base/email';
import { color } from '@/base/tokens';
import { toastSuccess } from '@/platform/dialogs';
import { AboveKeyboard, FormScrollView } from '@/platform/keyboard';
import { AbovePage, useBackKey } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import type { ApiResponse } from '@/services/response';
import { Button } from '@/ui/Button';
import { TextInput } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useSendForm } from '@/utils/forms/useSendForm';

const FIELD_TOP = 275;
/**
 * Added to the safe area unscaled, whereas `FIELD_TOP` goes through `px`: an inset of 47 gives 67.
 */
const HEADER_TOP_POINTS = 20;

interface SendProps {
  isShowPostModel: boolean;
  setIsShowPostModel: (isShown: boolean) => void;
  emailString: string;
  setEmailString: (email: string) => void;
  guideDetails: { id: string | number; title?: string };
  /** The book of wrong questions is sent, and `guideDetails.id` is the address of its PDF. */
  isFaultBook?: boolean;
  /** The request in place of the usual one, once the address has passed the checks. */
  handleSend?: () => Promise<ApiResponse>;
}

/** The full-screen form that has a document sent to an e-mail address. */
export function Send(props: SendProps) {
  // The hooks live in `Form`, so the back key is handled only while the form is shown. Hiding it
  // unmounts it, but the typed address survives with the opener.
  return props.isShowPostModel && <Form {...props} />;
}

function Form(props: SendProps) {
  const { setIsShowPostModel, emailString: email, setEmailString, guideDetails } = props;
  const { isFaultBook, handleSend } = props;
  const headerTop = useSafeArea().top + HEADER_TOP_POINTS;
  // Serves the back key, the close icon and the accessibility escape, as well as a successful
  // sending.
  const hide = () => setIsShowPostModel(false);
  useBackKey(hide);

  const [send] = useSendForm({
    content: email,
    overlay: '发送中',
    refusalText: '交互异常',
    // Returns either a text, which ends the attempt and is shown, or the promise of a request. The
    // check comes first, so 'lin@example' reaches no request, not even the page's own.
    // `handleSend` takes precedence over `isFaultBook` and gets no argument: the page knows the
    // address from its own state.
    send() {
      const fault = emailFault(email);
      if (fault) return fault;
      if (handleSend) return handleSend();
      return isFaultBook
        ? Api.faultEmailPost({ url: guideDetails.id, email })
        : Api.datumEmailsPost({ guide_id: guideDetails.id, email });
    },
    // With `handleSend` the `||` stops at once and nothing is stored; only the two usual requests
    // keep the address.
    onAccepted: () => handleSend || VE.setStorageSync('sendEmailAddress', email),
    // Hiding only tells the opener, which has to pass `isShowPostModel` as false for the form to
    // go.
    leave() {
      hide();
      toastSuccess('已发送到邮箱');
    },
  });

  return (
    <AbovePage>
      <View role="dialog" onAccessibilityEscape={hide} style={styles.screen}>
        <AboveKeyboard>
          <FormScrollView contentContainerStyle={styles.form}>
            <View style={{ minHeight: px(FIELD_TOP), paddingTop: headerTop }}>
              <Tap label="关闭" onPress={hide} style={styles.close}>
                <Icon name="x-bold" size={14} />
              </Tap>
              <Text role="heading" numberOfLines={2} style={styles.title}>
                {guideDetails.title}
              </Text>
              <Text variant="name" weight="400" color="meta">
                填写邮箱地址
              </Text>
            </View>
            <TextInput
              autoFocus
              placeholder="填写邮箱地址"
              inputMode="email"
              autoCapitalize="none"
              autoCorrect={false}
              value={email}
              onChangeText={setEmailString}
              style={styles.field}
            />
            <Button title="发送邮件" kind="outline" size={34} onPress={send} style={styles.button} />
          </FormScrollView>
        </AboveKeyboard>
      </View>
    </AbovePage>
  );
}

/**
 * The title's least height is two lines of 26, so a short title leaves the field where a long one
 * does. The close icon's margin of -15 cancels its padding, which keeps it in line with the text
 * while enlarging the area to tap.
 */
const styles = createStyles({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: color.white },
  form: { paddingHorizontal: 28, paddingBottom: 20 },
  close: { alignSelf: 'flex-start', marginTop: 5, marginLeft: -15, padding: 15 },
  title: {
    minHeight: 52,
    marginTop: 19.5,
    marginBottom: 21,
    fontSize: 18,
    lineHeight: 26,
    fontWeight: '600',
  },
  field: { height: 40, borderBottomWidth: 1, borderBottomColor: color.border },
  button: { width: 140, alignSelf: 'center', marginTop: 127 },
});
