import { isWebAddress } from '@/base/webAddress';
import { isLocalFile, localPath } from '@/platform/files/paths';
import { useQuery } from '@/platform/navigation';
import { WebFrame } from '@/platform/WebFrame';
import { Api } from '@/services/api';

const STEP_UP = /(\.|%(25)*2e){2}/i;

/** The address can come from a QR code or a push, so of the phone's files only the network log is shown. */
function isLogFile(address: string) {
  // A web view drops tabs and line breaks from an address before it reads it.
  const stepsUp = STEP_UP.test(address.replace(/\s/g, ''));
  return isLocalFile(address) && localPath(address).startsWith(localPath(Api.logDir())) && !stepsUp;
}

export default function WebViewPage() {
  const { url = '' } = useQuery<'/pages/web-view/index'>();
  return (isWebAddress(url) || isLogFile(url)) && <WebFrame address={url} />;
}
