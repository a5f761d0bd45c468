import { usePostAudio } from './usePostAudio';

/** Keeps a card's play state. No card offers a control for it, so it draws nothing. */
export function PostAudio({ address }: { address: string }) {
  usePostAudio(address);
  return null;
}
