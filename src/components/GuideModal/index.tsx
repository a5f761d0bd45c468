import { AnonymousNameCard } from './AnonymousNameCard';
import { CertificationCard } from './CertificationCard';

interface GuideModalProps {
  /** What certification unlocks. */
  guidelMessage?: string;
  /** Asks for an anonymous name instead of a certification. */
  modalType?: boolean;
  /** Once the name is saved, 0 goes on to writing an anonymous post and 1 only closes. */
  urlType?: 0 | 1;
  onClose: () => void;
}

/** A card over the page that asks for what the member lacks to go on. */
export function GuideModal({ guidelMessage, modalType, urlType, onClose }: GuideModalProps) {
  return modalType ? (
    <AnonymousNameCard leadsToWriting={urlType === 0} onClose={onClose} />
  ) : (
    <CertificationCard unlocks={guidelMessage || '开始打卡'} onClose={onClose} />
  );
}
