/*
 * Offers two buttons for a project: one opens its web page inside the app, the other a dialog for
 * sharing it. Both use the same `webpageUrl`, so the preview shows the very address that is
 * shared.
 */
import { useState } from 'react';

import { settings } from '@/base/settings';
import MoreShareButsModel from '@/components/MoreShareButsModel';
import type { RecruitProject } from '@/models/RecruitProject';
import { useCurrentUser } from '@/models/User';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';

import { shareDescription } from './markup';

/** Previews and shares the project's web page. Its address names the signed-in doctor as the one who recruits. */
export function ShareBar({ project }: { project: RecruitProject }) {
  const [isSharing, setIsSharing] = useState(false);
  const doctorId = useCurrentUser()?.id ?? '';
  // The query stands behind the `#` and so belongs to the fragment, which a browser does not send
  // to the server; the page's own script has to read it. Without a signed-in user `doctor_id` is
  // there but empty.
  const webpageUrl = `${settings.siteHost}/#/recruit/detail/${project.id}?doctor_id=${doctorId}`;

  // The dialog is mounted only while `isSharing` is true, so each tap on the share button starts
  // it anew, and `onClose` has to reset the flag to remove it.
  return (
    <BottomBar kind="buttons">
      <Button
        kind="quiet"
        icon="eye"
        title="预览"
        onPress={() => open('/pages/advanced-web-view/index', { url: webpageUrl })}
        style={styles.button}
      />
      <Button icon="share-fat" title="分享给患者" onPress={() => setIsSharing(true)} style={styles.button} />
      {isSharing && (
        <MoreShareButsModel
          showTimeline="1"
          options={{
            type: '1',
            title: project.name,
            description: shareDescription(project.introduction),
            webpageUrl,
            thumbImageUrl: settings.recruitment.shareThumb,
          }}
          onClose={() => setIsSharing(false)}
        />
      )}
    </BottomBar>
  );
}

const styles = createStyles({
  button: { flex: 1 },
});
