import type { Album, ChatReply } from './types';

// The host may hand over any reply or payload as JSON text. These readers take either form.

export function decoded(reply: unknown): unknown {
  if (typeof reply !== 'string') return reply;
  try {
    return JSON.parse(reply);
  } catch {
    return reply;
  }
}

/** Only a quoted text is decoded: the version "2.10" is valid JSON too, for the number 2.1. */
export function asText(reply: unknown) {
  if (typeof reply === 'number') return String(reply);
  if (typeof reply !== 'string') return '';
  return reply.startsWith('"') ? String(decoded(reply)) : reply;
}

/** NaN when there is no number, since 0 has a meaning in most of the host's replies. */
export const asNumber = (reply: unknown) => Number.parseFloat(asText(reply));

export function asRecord(reply: unknown): Record<string, unknown> {
  const value = decoded(reply);
  return typeof value === 'object' && value !== null ? { ...value } : {};
}

/** Takes the host's word for a record's fields, but not that it sends them all. */
export const asFields = <T>(reply: unknown) => asRecord(reply) as Partial<T>;

function asList(reply: unknown): unknown[] {
  const value = decoded(reply);
  return Array.isArray(value) ? value : [];
}

export const asTexts = (reply: unknown) => asList(reply).map(asText);

export const asAlbums = (reply: unknown): Album[] =>
  asList(reply)
    .map(asRecord)
    .map((album) => ({ albumId: asText(album.albumId), albumName: asText(album.albumName) }));

export function asChatReply(reply: unknown): ChatReply {
  const chatReply = asFields<ChatReply>(reply);
  return { ...chatReply, code: asNumber(chatReply.code) };
}
