import { ANSWERING_GATE } from '@/components/CardGuide/gates';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';

/** The certification gate of the lists of documents, guidelines and pathways. */
export const useLibraryGate = () => useCardGuide(ANSWERING_GATE);
