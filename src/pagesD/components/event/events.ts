/** Events that residents sign up for: what a sign-up is called, and the kind of the action that is reported with it. */
export const events = {
  free_design: { act: 'freedesignbm', type: 1 },
  kanfangtuan: { act: 'kanfangtuanbm', type: undefined },
  kangongdi: { act: 'kangongdibm', type: 3 },
  zhicaihui: { act: 'zhicaihuibm', type: 3 },
} as const

export type EventName = keyof typeof events

/** What every event's record tells of those who have signed up. How many they are is empty until that is known. */
export const signedUp = { bmCount: '', baoming: [{ username: '', phone: '' }], share: shareData }
