/*
 * Offers the share targets in a sheet and passes the options to WeChat or QQ, or asks for a
 * poster. A press lets the sheet leave, then `choose` runs the target's act and closes the frame.
 * Inside a page the outcome goes to the callbacks; as a hosted screen it goes back as a reply.
 * Watches started with a send go on after the sheet has closed.
 */
import { View } from 'react-native';

import { fromJsonText, isRecord } from '@/base/fields';
import { radius } from '@/base/tokens';
import { screenFrame } from '@/components/HostedScreen';
import { ShareTarget, type ShareTargetName } from '@/components/ShareTarget';
import { host, type ShareOptions } from '@/platform/host';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Sheet } from '@/ui/Sheet';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { watchQQShare, watchWechatShare } from './shareResults';

type Target = Exclude<ShareTargetName, 'mail'>;

const NAME = 'MoreShareButsModel';
/**
 * Compared letter by letter with `largeTitle`, so a change of wording here changes which returns
 * from WeChat count.
 */
const UNLOCKING_TITLE = '分享一下解锁资料';

interface MoreShareButsModelProps {
  options?: ShareOptions;
  /** The same as JSON text; it replaces `options`. */
  optionsStr?: string;
  /** "1" offers WeChat moments. */
  showTimeline?: string;
  /** "1" offers the poster. */
  showPoster?: string;
  largeTitle?: string;
  /** Given inside a page, and called after every choice too. Without it the sheet is a hosted screen. */
  onClose?: () => void;
  /**
   * Where it is missing inside a page, the poster's tap merely closes the sheet.
   */
  onClickPoster?: () => void;
}

/** The sheet of share targets. */
export default function MoreShareButsModel(props: MoreShareButsModelProps) {
  const { showTimeline, showPoster, largeTitle, onClose, onClickPoster } = props;
  const frame = screenFrame(NAME, { onClose });
  const options = optionsToSend(props);
  // The order here is the order on screen. The flags are compared with the text "1", so a number
  // or `true` offers nothing.
  const targets: Target[] = [
    'friend',
    ...(showTimeline === '1' ? (['moments'] as const) : []),
    ...(showPoster === '1' ? (['poster'] as const) : []),
    ...(host.offers('qqShareWebpage') ? (['qq', 'qzone'] as const) : []),
  ];

  function sendToWechat(scene: number) {
    host.wechatShareWebpage({ ...options, scene });
    watchWechatShare({ anyReturnCounts: largeTitle === UNLOCKING_TITLE });
  }

  // The watch comes first, so that an early answer finds it listening.
  function sendToQQ(scene: number) {
    watchQQShare();
    host.qqShareWebpage({ ...options, scene });
  }

  function askForPoster() {
    // Either callback means a page is there to deal with it. The host calls below are for the
    // hosted screen alone.
    if (onClickPoster || onClose) return onClickPoster?.();
    host.closeModal(NAME);
    frame.reply('onClickPoster');
  }

  // The friend's act goes by `type`: "1" sends a web page, anything else a mini app card. Scene 0
  // is a friend, 1 the moments or QQ zone.
  const acts: Record<Target, () => void> = {
    friend: () => (options.type === '1' ? sendToWechat(0) : host.wechatShareMiniApp(options)),
    moments: () => sendToWechat(1),
    poster: askForPoster,
    qq: () => sendToQQ(0),
    qzone: () => sendToQQ(1),
  };

  function choose(target: Target) {
    acts[target]();
    frame.close();
  }

  // The whole sheet is one tap area, so a tap on the heading closes it as well.
  return (
    <Sheet shade={0.38} takesBackKey={!!onClose} onClose={frame.close} style={styles.sheet}>
      {(leave) => (
        <Tap role="none" accessible={false} tabIndex={-1} feedback="none" onPress={() => leave(frame.close)}>
          <Text role="heading" variant="name" numberOfLines={1} style={styles.title}>
            {largeTitle || '分享到'}
          </Text>
          <View style={styles.targets}>
            {targets.map((target) => (
              <ShareTarget key={target} name={target} onPress={() => leave(() => choose(target))} />
            ))}
          </View>
          <View style={styles.foot}>
            <Hairline />
            <Tap onPress={() => leave(frame.close)} style={styles.cancel}>
              <Text>取消</Text>
            </Tap>
          </View>
        </Tap>
      )}
    </Sheet>
  );
}

/** The host wants a missing thumbnail absent, not empty. */
function optionsToSend({ options = {}, optionsStr }: MoreShareButsModelProps): ShareOptions {
  // An empty text, or one that does not parse to a record, leaves `options` in force.
  const parsed = optionsStr && fromJsonText(optionsStr);
  // `rest` is a new object, so the caller's options stay unchanged and an empty `thumbImageUrl`
  // leaves no key behind.
  const { thumbImageUrl, ...rest }: ShareOptions = isRecord(parsed) ? parsed : options;
  return thumbImageUrl ? { ...rest, thumbImageUrl } : rest;
}

const styles = createStyles({
  sheet: { borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card },
  title: { marginTop: 17, marginHorizontal: 16, textAlign: 'center' },
  targets: { flexDirection: 'row', justifyContent: 'space-around', marginVertical: 27, marginHorizontal: 8 },
  foot: { width: 351, alignSelf: 'center' },
  cancel: { height: 44.5, alignItems: 'center', justifyContent: 'center' },
});
