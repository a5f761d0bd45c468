import type { Album, ChatReply } from './types';

// The host may hand over any answer or payload as JSON text. These readers take either form.

export function decoded(answer: unknown): unknown {
  if (typeof answer !== 'string') return answer;
  try {
    return JSON.parse(answer);
  } catch {
    return answer;
  }
}

/** Only a quoted text is decoded: the version "2.10" is valid JSON too, for the number 2.1. */
export function asText(answer: unknown) {
  if (typeof answer === 'number') return String(answer);
  if (typeof answer !== 'string') return '';
  return answer.startsWith('"') ? String(decoded(answer)) : answer;
}

/** NaN when there is no number, since 0 has a meaning in most of the host's answers. */
export const asNumber = (answer: unknown) => Number.parseFloat(asText(answer));

export function asRecord(answer: unknown): Record<string, unknown> {
  const value = decoded(answer);
  return typeof value === 'object' && value !== null ? { ...value } : {};
}

/** Takes the host's word for a record's fields, but not that it sends them all. */
export const asFields = <T>(answer: unknown) => asRecord(answer) as Partial<T>;

function asList(answer: unknown): unknown[] {
  const value = decoded(answer);
  return Array.isArray(value) ? value : [];
}

export const asTexts = (answer: unknown) => asList(answer).map(asText);

export const asAlbums = (answer: unknown): Album[] =>
  asList(answer)
    .map(asRecord)
    .map((album) => ({ albumId: asText(album.albumId), albumName: asText(album.albumName) }));

export function asChatReply(answer: unknown): ChatReply {
  const reply = asFields<ChatReply>(answer);
  return { ...reply, code: asNumber(reply.code) };
}
