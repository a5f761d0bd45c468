import { useCardGuide } from '@/components/CardGuide/useCardGuide';

/** The certification gate of the lists of documents, guidelines and pathways. */
export const useLibraryGate = () => useCardGuide({ guide: 'modal', guidelMessage: '开始答题' });
