import type { Gate } from '@/components/CardGuide/useCardGuide';

export const HOME_GATE: Gate = { guide: 'modal', guidelMessage: '开始使用', passesWithoutUser: true };
