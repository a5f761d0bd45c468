/*
 * Shows the permission overlay, the camera or the crop view, depending on two states. The camera
 * sets `photo`, which replaces it with the crop view; closing that clears `photo` and brings the
 * camera back.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { color } from '@/base/tokens';
import { useOpen } from '@/platform/navigation';
import { requestCameraPermission } from '@/platform/scanner';
import { lockPortrait } from '@/platform/screen';
import { createStyles } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';

import { CameraPermissionOverlay } from './camera/CameraPermissionOverlay';
import { QuestionCamera } from './camera/QuestionCamera';
import { type Photo, QuestionCropModal } from './crop/QuestionCropModal';

/** Photographs a printed question, or takes its picture from the album, and has the member mark it. */
export default function PhotoSearchPage() {
  // False until the request is answered, so the overlay also shows while it is pending.
  const [mayUseCamera, setMayUseCamera] = useState(false);
  // Its address is the key of the crop view, so another photo mounts that view anew, with nothing
  // left of the last frame.
  const [photo, setPhoto] = useState<Photo>();

  useLightStatusBar();
  useOpen(async () => {
    lockPortrait();
    setMayUseCamera(await requestCameraPermission({ explains: false }));
  });

  return (
    <View style={styles.page}>
      {!mayUseCamera && <CameraPermissionOverlay />}
      {mayUseCamera && !photo && <QuestionCamera onPhoto={setPhoto} />}
      {photo && <QuestionCropModal key={photo.uri} photo={photo} onToggleModal={() => setPhoto(undefined)} />}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, overflow: 'hidden', backgroundColor: color.black },
});
