import { User } from '@/models/User';
import { host } from '@/platform/host';

/**
 * Restarts the layer once the session is stored. False, and no restart, when it could not be written:
 * the new run would read the former member's.
 */
export async function relaunchOnceSaved() {
  try {
    await User.saved();
  } catch {
    return false;
  }
  host.relaunch();
  return true;
}
