/*
 * Shows the first broadcast of the server's list as a picture, and lets the member watch it if it
 * has started or book it if it has not. The list is asked for at every show of the page. Booking
 * goes through a request for push permission and then a submit that is guarded against repeats.
 */
import { fields } from '@/base/fields';
import { settings } from '@/base/settings';
import { radius } from '@/base/tokens';
import { toast } from '@/platform/dialogs';
import { asAddress, open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { accepted, attempt, rowsIn } from '@/services/response';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { useLoaded } from '@/utils/loading/useLoaded';
import { usePushRequest } from '@/utils/notifications/usePushRequest';

const PROMISE_SHOWS_MS = 3000;

function readFirstRoom(data: unknown) {
  // An empty list gives a missing record and so undefined, which draws nothing. Only a start of 1
  // counts as running; 0 or 2 would offer the booking.
  const room = fields(rowsIn(data)[0]);
  if (room.isMissing) return undefined;
  return { id: room.text('roomid'), image: room.text('show_img'), hasStarted: room.count('start') === 1 };
}

/** The next or the running broadcast. Once there, it stays. */
export function LiveRoomEntry() {
  const { value: room } = useLoaded(Api.liveRoomList, readFirstRoom, { everyShow: true });
  const afterAskingLeave = usePushRequest({ templateIds: [] });

  // Speaks up only on acceptance. After a refusal this function adds no words of its own.
  const [subscribe] = useSubmitOnce(async () => {
    if (accepted(await attempt(Api.liveSubscribe()))) {
      toast('预约成功，直播开始前会提前给您发消息通知', { duration: PROMISE_SHOWS_MS });
    }
  });

  if (!room) return null;
  const { livePlayerPage } = settings;
  // The player page is a setting and may be empty; the member then gets a notice and stays here.
  const watch = () =>
    livePlayerPage ? open(asAddress(livePlayerPage), { room_id: room.id }) : toast('该直播暂不支持在此观看');
  return (
    <Tap
      label={room.hasStarted ? '进入直播' : '预约直播'}
      onPress={room.hasStarted ? watch : afterAskingLeave(() => subscribe())}
      style={styles.entry}
    >
      <Picture src={room.image} style={styles.picture} />
    </Tap>
  );
}

const styles = createStyles({
  entry: { marginRight: 2.5, marginBottom: 14 },
  picture: { width: 106.5, height: 142, borderRadius: radius.box },
});
