import type { SentMessage } from '../gateway/messages'

/** Sent long ago and never delivered: the keys shared with that phone no longer fit. */
export const isStuck = (
  { status, delivery_status, sent_at }: Pick<SentMessage, 'status' | 'delivery_status' | 'sent_at'>,
  now = Date.now(),
): boolean =>
  status === 'sent' && delivery_status === 'sent' && Boolean(sent_at) && now - Date.parse(sent_at!) >= 15 * 60_000
