/*
 * Draws the application form: an introduction of the provider, rows for the patient's details, a
 * description with attachments, and a consent tick. The page itself holds no state. Gender, images
 * and consent each live in the small component that draws them, so a change there redraws that
 * part and leaves the rest alone. A maintainer who needs these values together has to lift them
 * into the page first.
 */
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { settings } from '@/base/settings';
import { color, radius, space } from '@/base/tokens';
import { FormPage } from '@/components/FormPage';
import { InputRow } from '@/components/FormPage/InputRow';
import { AddTile, type PickedMedia, TypedMediaPicker } from '@/components/MediaPicker';
import { NavigationBar } from '@/components/NavigationBar';
import { User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { createStyles, px } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { TextInput } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { Row } from '@/ui/Row';
import { SectionHeading } from '@/ui/SectionHeading';
import { SelectionMark } from '@/ui/SelectionMark';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useOwnProfile } from '@/utils/account/useOwnProfile';

/**
 * Passed as a placeholder, so it disappears once something is typed and never counts as part of
 * the patient's own description.
 */
const DESCRIPTION_HINT =
  '请简要描述您的病情和治疗情况:一般包含患者确诊病种的病理和分期，确诊时间，既往接受的检测，接受过的治疗四大类。·准确的描述有利于更快的匹配合适的临床试验项目。';

/** An age is required and no control sets one, so the form is never complete. The server has no operation for it yet. */
function submit() {
  // The optional chaining covers a visitor who is not signed in: without a current user, or with
  // one who has no profession, the tap ends here without a message.
  if (User.currentUser?.hasProfession) toast('缺少字段未填写');
}

/** A patient's application for free medication. No page leads here, only an address from outside. */
export default function ApplicationPage() {
  // Called for its effect alone; nothing it returns is used by the page.
  useOwnProfile();

  return (
    <>
      <NavigationBar title="免费用药申请" />
      <FormPage intro={<Provider />} buttons={<Button title="提交申请" onPress={submit} />}>
        <InputRow required label="姓名" placeholder="请输入姓名" />
        <GenderRow />
        <Row form required arrow label="年龄  (大于18岁)" placeholder="请选择" />
        <InputRow required label="手机号" placeholder="便于联系您提供医学服务" inputMode="tel" />
        <Row form required arrow label="确诊疾病" placeholder="请选择" />
        <Row form arrow last label="所在地区" placeholder="请选择" />
        <Band />
        <View style={styles.condition}>
          <SectionHeading title="病情描述">
            <View style={styles.inline}>
              <Icon name="warning-circle" size={14} color="meta" />
              <Text variant="meta" color="meta">
                填写示例
              </Text>
            </View>
          </SectionHeading>
          <TextInput multiline placeholder={DESCRIPTION_HINT} style={styles.description} />
          <Attachments />
          <Consent />
        </View>
      </FormPage>
    </>
  );
}

/**
 * The name is read from the settings once and used in both texts, so they cannot differ. The
 * second text is a template string in braces because `\n` breaks the line there, whereas in plain
 * JSX text it would be shown as a backslash and an n.
 */
function Provider() {
  const { providerName } = settings.recruitment;
  return (
    <View style={styles.provider}>
      <View style={styles.inline}>
        <Text>
          服务方：
          <Text color="tealText" weight="700">
            {providerName}
          </Text>
        </Text>
        <Icon name="caret-right-bold" size={11} color="tealText" />
      </View>
      <Text variant="small" color="ink2">
        {`提交资料后，由${providerName}帮助寻找合适的临床试验项目协助\n患者从报名到陪同检查、入组的整个过程。`}
      </Text>
    </View>
  );
}

/**
 * The state is the label itself, so both options compare with the same string and choosing one
 * releases the other. It starts as 女, and a tap can only set another label, so there is no state
 * in which neither is chosen.
 */
function GenderRow() {
  const [chosen, setChosen] = useState('女');
  return (
    <Row form required label="性别">
      {['男', '女'].map((gender) => (
        <Tap
          key={gender}
          role="radio"
          aria-checked={gender === chosen}
          onPress={() => setChosen(gender)}
          style={[styles.inline, styles.gender]}
        >
          <SelectionMark isSelected={gender === chosen} />
          <Text variant="reading">{gender}</Text>
        </Tap>
      ))}
    </Row>
  );
}

function Attachments() {
  // The picker's change replaces the whole list. One that carries no `images` empties it, which
  // keeps the state an array and never `undefined`.
  const [images, setImages] = useState<readonly PickedMedia[]>([]);
  // Read through the hook and not once at start, so the tiles are measured again when the window
  // changes its width. Three tiles share what is left after two margins of `px(25)` and a further
  // 20. With a width of 375 and `px(25)` equal to 25 that is 305 / 3, rounded down to 101;
  // rounding up could make three tiles wider than their row.
  const { width } = useWindowDimensions();
  return (
    <TypedMediaPicker
      images={images}
      onChange={(change) => setImages(change.images ?? [])}
      itemMarginRight={px(9)}
      imgSize={Math.floor((width - 2 * px(25) - 20) / 3)}
      furtherTile={<AddTile icon="file-text" title="添加文件" />}
    />
  );
}

/**
 * The box and 我同意 share one `Tap`, so either of them toggles the tick. The titles of the
 * agreements stand outside it, so that a tap on them does not change the consent. The box measures
 * 16, which is small for a finger, hence the `hitSlop`.
 */
function Consent() {
  const [agrees, setAgrees] = useState(false);
  return (
    <View style={[styles.inline, styles.consent]}>
      <Tap
        role="checkbox"
        aria-checked={agrees}
        hitSlop={px(14)}
        onPress={() => setAgrees(!agrees)}
        style={styles.inline}
      >
        <View style={[styles.box, agrees && styles.ticked]}>
          {agrees && (
            <Text variant="micro" color="white">
              ✓
            </Text>
          )}
        </View>
        <Text variant="meta" color="meta">
          我同意
        </Text>
      </Tap>
      <Text variant="meta" color="actText">
        《用户信息保护与服务协议》《免责声明》
      </Text>
    </View>
  );
}

/**
 * `ticked` has to follow `box` in the style array, since the later border colour wins. `minHeight`
 * lets the description grow with its text, and `flexWrap` in `consent` moves the agreements'
 * titles to a second line where the width is short.
 */
const styles = createStyles({
  inline: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  provider: { gap: 4, paddingVertical: 12, paddingHorizontal: space.form, backgroundColor: color.tealTint },
  gender: { height: 44, paddingLeft: 20 },
  condition: { gap: 12, padding: space.form },
  description: { minHeight: 96, fontSize: 14, lineHeight: 22 },
  consent: { flexWrap: 'wrap', marginTop: 8 },
  box: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.idle,
    borderRadius: radius.image,
  },
  ticked: { borderColor: color.teal, backgroundColor: color.teal },
});
