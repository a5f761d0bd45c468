/*
 * Turns the member's name, avatar and QR code into a picture file by drawing them off the screen.
 * Opening shows the overlay and asks for the code's address; the code is mounted once that
 * arrives. When both pictures are ready, a timer leaves time for drawing and then the capture
 * runs. Success, failure and removal all leave through `end`, which lets the first of them through
 * and ignores the rest.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { shortened } from '@/base/shortened';
import { color } from '@/base/tokens';
import { Bust } from '@/images/Bust';
import { User } from '@/models/User';
import { Capturable } from '@/platform/Capturable';
import { captureView } from '@/platform/capture';
import { showLoading } from '@/platform/dialogs';
import type { Undo } from '@/platform/events';
import { PlatformImage } from '@/platform/Image';
import { useClose, useOpen } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { attempt, fieldsOf } from '@/services/response';
import { Text } from '@/ui/Text';

import { PosterGround } from './PosterGround';

/** A picture that has loaded may not have been drawn yet. */
const DRAWING_MS = 5000;
/** Leaves room in the title's three lines for the words after the name. */
const LONGEST_NAME = 32;

interface InvitePosterProps {
  /** Gets the path of a temporary PNG file. */
  onPosterSuccess: (path: string) => void;
  onPosterFail: (error: unknown) => void;
}

/**
 * Draws the member's invitation outside the screen and captures it, under the loading overlay. Mount it to
 * start it and remove it in both callbacks; removed earlier, it calls neither.
 */
export function InvitePoster({ onPosterSuccess, onPosterFail }: InvitePosterProps) {
  // Taken once, so a change of the current user does not alter a poster that is under way.
  const [user] = useState(() => User.currentUser ?? User.parseJson(undefined));
  const [codeUrl, setCodeUrl] = useState('');
  // Without an avatar a drawn figure stands in, which has no load to wait for, so this half counts
  // as done from the start.
  const [hasAvatar, setHasAvatar] = useState(!user.avatarUrl);
  const [hasCode, setHasCode] = useState(false);
  const poster = useRef<View>(null);
  /** Set for as long as the caller waits. */
  const hideOverlay = useRef<Undo>(undefined);

  // The overlay's undo doubles as the mark that a run is open. It is cleared before the report, so
  // if the caller removes the poster in its callback, the closing call finds nothing left to do.
  function end(report?: () => void) {
    if (!hideOverlay.current) return;
    hideOverlay.current();
    hideOverlay.current = undefined;
    report?.();
  }
  const fail = (error: unknown) => end(() => onPosterFail(error));
  const failOnPicture = () => fail(new Error('A picture of the poster did not load'));

  // The overlay must come first: until it is set, `end` returns early and a failure would go
  // unreported.
  useOpen(async () => {
    hideOverlay.current = showLoading();
    const address = fieldsOf(await attempt(Api.invitePosterConfig())).text('code_url');
    if (address) setCodeUrl(address);
    else fail(new Error('The poster got no QR code'));
  });
  // Called without a report, `end` only takes the overlay away.
  useClose(end);

  // As an effect event it sees the latest callbacks without being a dependency, so a new render of
  // the parent does not restart the wait. `fail` is the second argument of `then`, so it hears of
  // a failed capture and not of an error thrown by `onPosterSuccess`.
  const capture = useEffectEvent(() => {
    captureView(poster.current).then((path) => end(() => onPosterSuccess(path)), fail);
  });
  const isComplete = hasAvatar && hasCode;
  // The cleanup stops the timer on removal, so no capture starts on a view that is gone.
  useEffect(() => {
    if (!isComplete) return undefined;
    const timer = setTimeout(() => capture(), DRAWING_MS);
    return () => clearTimeout(timer);
  }, [isComplete]);

  return (
    <View aria-hidden style={styles.outside}>
      <Capturable ref={poster} style={styles.poster}>
        <PosterGround />
        <View style={styles.avatar}>
          {user.avatarUrl ? (
            <PlatformImage
              src={user.avatarUrl}
              style={StyleSheet.absoluteFill}
              onLoad={() => setHasAvatar(true)}
              onError={failOnPicture}
            />
          ) : (
            <Bust />
          )}
        </View>
        <Text color="black" weight="700" numberOfLines={3} style={styles.title}>
          {`${shortened(user.nickName, LONGEST_NAME)}邀请您加入`}
        </Text>
        {!!codeUrl && (
          <PlatformImage
            src={codeUrl}
            fit="fill"
            style={styles.code}
            onLoad={() => setHasCode(true)}
            onError={failOnPicture}
          />
        )}
      </Capturable>
    </View>
  );
}

/**
 * The poster's right edge lies at -500 + 333 = -167, well off the screen. The title's three lines
 * of 21 run from 52 to 115, just above the tagline at 116.
 */
const styles = createStyles({
  outside: { position: 'absolute', left: -500, top: -500 },
  poster: { width: 333, height: 292, backgroundColor: color.white },
  avatar: {
    position: 'absolute',
    left: 31,
    top: 40,
    width: 44,
    height: 44,
    borderRadius: 22,
    overflow: 'hidden',
  },
  title: { position: 'absolute', left: 92, top: 52, maxWidth: 215, lineHeight: 21 },
  code: { position: 'absolute', right: 31, bottom: 32, width: 69, height: 66.5 },
});
