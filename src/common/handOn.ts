/**
 * The helpers that write something take a function for the reply and also give a promise of it. Neither sees a failed
 * request: the function isn't called, the promise gives undefined.
 */
export async function handOn<T>(asked: Promise<T | undefined>, onReply?: (reply: T) => void) {
  const reply = await asked
  if (reply) onReply?.(reply)
  return reply
}
