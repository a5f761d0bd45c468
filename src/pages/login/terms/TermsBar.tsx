import { NavigationBar } from '@/components/NavigationBar';
import { host, type HostedScreenName } from '@/platform/host';
import { back, useQuery } from '@/platform/navigation';

/** Whoever opens the terms as a page passes `main`; without it they count as the host's `screen`. */
export function TermsBar({ title, screen }: { title: string; screen: HostedScreenName }) {
  const { main } = useQuery<'/pages/login/agreement' | '/pages/login/private'>();
  return <NavigationBar title={title} handleBack={() => (main ? back() : host.closeModal(screen))} />;
}
