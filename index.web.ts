// Expo's runtime loads the chunks of the pages; the stand-in must be there before the app first asks the host.
import 'expo';
import '@preview/host/browser/install';
import '@preview/host/browser/typeface';
import { registerRoots } from '@/app/roots';
import { settings } from '@/base/settings';
import { runRoot } from '@preview/host/browser/runRoot';

registerRoots();
runRoot(settings.rootName, { rootTag: document.getElementById('root') });
