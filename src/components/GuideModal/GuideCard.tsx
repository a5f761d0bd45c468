/*
 * Frames the guide cards: a popup with a close icon, a large icon on top and the card's own
 * content below.
 */
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { contentOf, type OverlayContent } from '@/ui/Overlay';
import { Popup } from '@/ui/Popup';

interface GuideCardProps {
  icon: IconName;
  onClose: () => void;
  children: OverlayContent;
}

/**
 * `children` may be plain nodes, as in the card for a name, or a function that gets `leave`, as in
 * the card for certification.
 */
export function GuideCard({ icon, onClose, children }: GuideCardProps) {
  return (
    <Popup closeIcon shade={0.65} onClose={onClose} style={styles.card}>
      {(leave) => (
        <>
          <Icon name={icon} size={48} />
          {contentOf(children, leave)}
        </>
      )}
    </Popup>
  );
}

/**
 * Shared by the cards, so that their lines and buttons keep the same measures.
 */
export const guideStyles = createStyles({
  line: { fontWeight: '600', lineHeight: 33.5, textAlign: 'center' },
  button: { width: 177, height: 33, marginTop: 16.5 },
});

const styles = createStyles({
  card: { width: 273, minHeight: 223, alignItems: 'center', paddingTop: 25, borderRadius: 15 },
});
